namespace CornerOffice.Tower;

/// <summary>A cage that breaks as soon as its prisoner is awake and moves.</summary>
public sealed class PrisonerCage : Behaviour
{
    [Authored] private CharacterMovement _prisoner = null!;
    [Authored] private GameObject _pristineCage = null!;
    [Authored] private GameObject _brokenCage = null!;

    protected override void OnFrame()
    {
        if (_prisoner == null || _prisoner.Unit.AI is not { Enabled: true } || _prisoner.IsIdle()) return;
        _pristineCage.SetActive(false);
        _brokenCage.SetActive(true);
        Enabled = false;
    }
}
