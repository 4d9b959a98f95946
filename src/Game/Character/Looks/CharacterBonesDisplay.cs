namespace CornerOffice.Character;

/// <summary>
/// The skeleton that is seen through the body during an electric shock. It is created at the first shock, because most characters never
/// get one.
/// </summary>
public sealed class CharacterBonesDisplay : Behaviour
{
    /// <summary>The template of a bone. It is one unit long, and each copy is stretched to the size of its limb.</summary>
    [Authored, Template] private GameObject _bone = null!;

    [Authored] private List<Model> _limbs = [];

    private readonly List<GameObject> _bones = [];
    private float _flashTime;

    protected override void OnBegin() => Enabled = _flashTime > 0;

    protected override void OnFrame()
    {
        _flashTime -= Time.Delta;
        if (_flashTime <= 0) Show(false);
    }

    public void FlashBones(float time)
    {
        _flashTime = time;
        if (_bones.Count == 0) _limbs.ForEach(GrowBone);
        Show(true);
    }

    private void GrowBone(Model limb)
    {
        var size = limb.LocalBounds.Size;
        var middle = limb.LocalBounds.Center;
        var bone = Instantiate(_bone, limb.Transform);
        bone.Transform.LocalPosition = middle;
        bone.Transform.LocalScale = new(size.X, size.Y, size.X);
        _bones.Add(bone);
    }

    private void Show(bool visible)
    {
        foreach (var bone in _bones) bone.SetActive(visible);
        Enabled = visible;
    }
}
