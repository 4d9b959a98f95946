namespace CornerOffice.States;

/// <summary>Has a character of a scene begin the day on its chair.</summary>
public sealed class StartSeated : Behaviour
{
    /// <summary>Without one, the nearest chair.</summary>
    [Authored] private OfficeChair? _chair;

    [Authored] private CharacterMovementState _seatedState = null!;

    private bool _hasSeated;

    protected override void OnFrame()
    {
        if (_hasSeated) return;
        if (_chair == null) _chair = OfficeChair.FindBehind(Transform);
        if (_chair == null) return;

        var character = RequireComponent<CharacterMovement>();
        character.SittingOnChair = _chair;
        character.PlayMovementState(_seatedState, true);
        _hasSeated = true;
    }
}
