namespace CornerOffice.Presentation;

/// <summary>Shows one player's keys in the pause menu, but only for what is possible in this level.</summary>
public sealed class ControlGuide : Behaviour
{
    [Authored] private GameObject _jump = null!;
    [Authored] private GameObject _special = null!;

    /// <summary>The line for gadgets. They are the laboratory's secondary moves.</summary>
    [Authored] private GameObject _gadget = null!;

    protected override void OnEnable()
    {
        _jump.SetActive(LevelManager.Level is not { usesJumpButton: false });
        _special.SetActive(SpecialAbilities.IsOn);
        _gadget.SetActive(LevelManager.Level is { hasSecondaryMoveButton: true });
    }
}
