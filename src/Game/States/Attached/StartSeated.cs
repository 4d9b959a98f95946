namespace CornerOffice.States;

/// <summary>Has a character of a scene begin the day on its chair.</summary>
public sealed class StartSeated : Behaviour
{
    /// <summary>Before its first frame, if it names its chair.</summary>
    [Authored] private bool _seatImmediately;

    /// <summary>Without one, the chair right behind it.</summary>
    [Authored] private OfficeChair? _chair;

    [Authored] private CharacterMovementState _seatedState = null!;

    /// <summary>For a chair that is made in the same frame.</summary>
    [Authored] private bool _waitOneFrame;

    private bool _hasSeated;

    protected override void OnBegin()
    {
        if (_seatImmediately && _chair != null) Sit(_chair);
    }

    protected override void OnFrame()
    {
        if (_waitOneFrame) _waitOneFrame = false;
        else if (!_hasSeated) Sit(_chair == null ? OfficeChair.FindBehind(Transform) : _chair);
    }

    private void Sit(OfficeChair? chair)
    {
        if (chair == null) return;
        var character = RequireComponent<CharacterMovement>();
        character.SittingOnChair = chair;
        character.PlayMovementState(_seatedState, forceInterrupt: true);
        _hasSeated = true;
    }
}
