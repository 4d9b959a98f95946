namespace CornerOffice.Moves;

/// <summary>Something that a hero can use once. It may play a state, give the hero a move, and switch objects on and off.</summary>
public sealed class BonusUsable : Behaviour, IUsable
{
    [Authored] private CharacterMovementState? _playMovementState;

    // Moves that are added to the hero's list, as the next ones to be played. The "temporary" move stays in the list as long as any other
    // move. Only the colour of its card is different.
    [Authored] private CharacterMovementState? _addMovementState;
    [Authored] private CharacterMovementState? _addTemporaryMovementState;

    /// <summary>Seconds until <see cref="_activateAfterDelay"/> is switched on. The time stops when a hero uses this object.</summary>
    [Authored] private float _delay = 0.25f;

    [Authored] private GameObject? _activateAfterDelay;
    [Authored] private GameObject? _deactivateObject;

    protected override void OnFrame()
    {
        if (_activateAfterDelay == null || _activateAfterDelay.ActiveSelf) return;
        _delay -= Time.Delta;
        if (_delay <= 0) _activateAfterDelay.SetActive(true);
    }

    public bool CanUse() => GameObject.ActiveSelf;

    public void Use(CharacterMovement character)
    {
        GameObject.SetActive(false);
        if (_playMovementState != null) character.PlayMovementState(_playMovementState, forceInterrupt: true);
        Give(character, _addMovementState, isTemporary: false);
        Give(character, _addTemporaryMovementState, isTemporary: true);
        if (_delay <= 0 && _activateAfterDelay != null) _activateAfterDelay.SetActive(true);
        if (_deactivateObject != null) _deactivateObject.SetActive(false);
    }

    private static void Give(CharacterMovement character, CharacterMovementState? move, bool isTemporary)
    {
        if (move != null && character.Unit.ControllingPlayer?.Abilities is { } loadout)
            loadout.AddMoveToPrimaryMoveListAtIndex(move, loadout.CurrentPrimaryMoveIndex, isTemporary);
    }
}
