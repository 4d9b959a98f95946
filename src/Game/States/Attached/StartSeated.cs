namespace CornerOffice.States;

/// <summary>Puts a character onto its chair when the scene starts.</summary>
public sealed class StartSeated : Behaviour
{
    /// <summary>Whether the character sits before its first frame. This needs <see cref="_chair"/>.</summary>
    [Authored] private bool _seatImmediately;

    /// <summary>The chair, or null for the one right behind the character.</summary>
    [Authored] private OfficeChair? _chair;

    [Authored] private CharacterMovementState _seatedState = null!;

    /// <summary>Whether to wait a frame, for a chair that is created in the same frame.</summary>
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
