namespace CornerOffice.Character;

/// <summary>The skeleton that shines through during a shock.</summary>
public sealed class CharacterBonesDisplay : Behaviour
{
    [Authored] private List<GameObject> _bones = [];

    private float _flashTime;

    protected override void OnFrame()
    {
        _flashTime -= Time.Delta;
        if (_flashTime <= 0) Show(false);
    }

    /// <summary>Shows the bones for some seconds.</summary>
    public void FlashBones(float time)
    {
        _flashTime = time;
        Show(true);
    }

    private void Show(bool visible)
    {
        foreach (var bone in _bones) bone.SetActive(visible);
        Enabled = visible;
    }
}
