namespace CornerOffice.Presentation;

/// <summary>One player's keys in the pause menu: only for what can be done in this level.</summary>
public sealed class ControlGuide : Behaviour
{
    [Authored] private GameObject _special = null!;
    [Authored] private GameObject _gadget = null!;

    /// <summary>At each pause.</summary>
    protected override void OnEnable()
    {
        _special.SetActive(SpecialAbilities.IsOn);
        _gadget.SetActive(LevelManager.Level is { hasSecondaryMoveButton: true });
    }
}
