namespace CornerOffice.Meta;

/// <summary>
/// A window in the review's model of the tower. The floors of the model fall into place one by one, and the window may break when its floor
/// lands.
/// </summary>
public sealed class MenuWindowBreaking : Behaviour
{
    [Authored] private Material _foregroundWindowMaterial = null!;
    [Authored] private Material _backgroundWindowMaterial = null!;
    [Authored] private bool _isBackgroundWindow;
    [Authored] private GameObject _pristineWindow = null!;
    [Authored] private GameObject[] _brokenWindows = [];
    [Authored] private EffectSoundBank? _smashSound;

    protected override void OnBegin()
    {
        foreach (var model in GetComponentsInChildren<Model>(true))
            model.SharedMaterial = _isBackgroundWindow ? _backgroundWindowMaterial : _foregroundWindowMaterial;
    }

    public void Smash()
    {
        if (!_pristineWindow.ActiveSelf) return;
        _pristineWindow.SetActive(false);
        var broken = _brokenWindows.ChooseRandom();
        broken.SetActive(true);
        broken.Transform.LocalRotation = Quaternion.Euler(0, RandomUtils.ChooseOne(0, 180), RandomUtils.ChooseOne(0, 180));
        EffectsController.MakeGlassChips(Random.Range(5, 9), Transform.Position, Transform.Forward * 4, explosionForce: 0);
        _smashSound.Play();
    }
}
