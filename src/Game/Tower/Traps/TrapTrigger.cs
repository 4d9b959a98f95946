namespace CornerOffice.Tower;

/// <summary>The switch of a trap. A single hero can use it, although its prompt is shown only when all heroes are there.</summary>
public sealed class TrapTrigger : GatheringSpot
{
    /// <summary>
    /// Seconds without a call of <see cref="Collect"/> after which the next call counts as a new press. While the Use key is held, there
    /// is a call in every frame.
    /// </summary>
    private const float SecondsBetweenPresses = 0.15f;

    [Authored] private Traps _assignedTrap = null!;

    /// <summary>The movement state of a hero who uses the switch.</summary>
    [Authored] private CharacterMovementState? _movementState;
    [Authored] private bool _forceInterrupt = true;
    [Authored] private Rigidbody? _rigidbody;

    /// <summary>The sign that is visible while the trap is on.</summary>
    [Authored] private GameObject? _onSign;
    [Authored] private EffectSoundBank? _sound;

    private float _lastUseTime = float.NegativeInfinity;

    public Rigidbody? Body => _rigidbody;

    protected override void OnBegin()
    {
        // The switch must not be a child of the trap. A trap with blades disables the sphere colliders of its children while it is off, so
        // the switch could not be used again. The switch stays in the room, so that it is removed with the room.
        Transform.SetParent(_assignedTrap.Transform.Parent);
        RequireComponentInChildren<SphereCollider>().Enabled = true;
    }

    public override float CollectRange() => 1;
    public override bool ReadyForCollection() => true;

    public override void Collect(CharacterMovement character)
    {
        var isNewPress = Time.Now - _lastUseTime > SecondsBetweenPresses;
        _lastUseTime = Time.Now;
        if (!isNewPress || (_movementState != null && !character.PlayMovementState(_movementState, _forceInterrupt))) return;
        _assignedTrap.ToggleTrapOnOff();
        _sound.Play(Transform.Position);
        if (_onSign != null) _onSign.SetActive(_assignedTrap.IsTurnedOn);
    }
}
