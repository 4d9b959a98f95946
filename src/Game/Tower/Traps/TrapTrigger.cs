namespace CornerOffice.Tower;

/// <summary>The switch of a trap. One hero can work it, though its prompt shows only when all are there.</summary>
public sealed class TrapTrigger : GatheringSpot
{
    /// <summary>Use counts in every frame in which it is held. A longer gap than this makes it a new press.</summary>
    private const float SecondsBetweenPresses = 0.15f;

    [Authored] private Traps _assignedTrap = null!;

    /// <summary>What the hero does who works it.</summary>
    [Authored] private CharacterMovementState? _movementState;
    [Authored] private bool _forceInterrupt = true;
    [Authored] private Rigidbody? _rigidbody;

    /// <summary>Shown while the trap is on.</summary>
    [Authored] private GameObject? _onSign;
    [Authored] private EffectSoundBank? _sound;

    private float _lastUseTime = float.NegativeInfinity;

    public Rigidbody? Body => _rigidbody;

    protected override void OnBegin()
    {
        // Out of the trap, which switches the colliders below it; but not out of the room, with which it must go.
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
