namespace CornerOffice.States;

/// <summary>An enemy's charge along the floor. It can run over the units in its way, and may end head first in a wall.</summary>
public sealed class ChargeForwardLoopMovementState : ChargingMovementState
{
    private const float WallSight = 1.1f;
    private const float KnockRangeX = 1.2f;
    private const float KnockRangeY = 0.75f;

    /// <summary>
    /// The torso height above which a unit counts as jumping. It is so low that a unit counts even if it has just taken off or is about to
    /// land.
    /// </summary>
    private const float LowestJump = 0.8f;

    /// <summary>The state that is played at a wall.</summary>
    public CharacterMovementState? failToStopState;

    public bool makeHeadFragileOnFail;

    /// <summary>Whether the enemy runs over the units in its way, friends included, each of them once.</summary>
    public bool knockOverCharactersInFront;
    public DamageData? knockOverDamage;

    /// <summary>Whether the enemy spares units who are off the floor as it passes, however low they jump.</summary>
    public bool sparesWhoeverJumps;

    private readonly List<Health> _alreadyKnockedHealths = [];

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        TargetX = character.Position.X + maxDistance * Direction;
        character.Health.SetInvulnerable(SafeStartSeconds);
        if (character.TryGetComponent<ReachGround>(out var reach)) reach.BeginLunge();
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        ConsiderAttacking(character, time);
        if (knockOverCharactersInFront) KnockOverUnitInFront(character);
        if (IsAtWall(character)) FailToStop(character);
        Drive(character, time);
    }

    protected override IEnumerable<string> FindFaults() => knockOverCharactersInFront && knockOverDamage == null
        ? base.FindFaults().Append($"{Name} knocks others over, and has no knockOverDamage")
        : base.FindFaults();

    private void ConsiderAttacking(CharacterMovement character, float time)
    {
        var hasGrabbed = character.LeftHandIsGrabbing || character.RightHandIsGrabbing;
        if (attackState == null || !(hasGrabbed || HasArrived(character, time))) return;
        Attack(character);
        if (!hasGrabbed) return;

        character.GrabWithBothHands(1);
        if (character.GrabbedUnit is { } grabbed) grabbed.TumbleOutOfAir();
    }

    private void KnockOverUnitInFront(CharacterMovement character)
    {
        var unit = UnitManager.Instance.GetClosestUnitOnFloor(character.Unit, KnockRangeX, KnockRangeY, Direction);
        if (unit == null || _alreadyKnockedHealths.Contains(unit.Health)) return;
        if (sparesWhoeverJumps && unit.HasBody && unit.Movement.IsInAir(LowestJump)) return;

        _alreadyKnockedHealths.Add(unit.Health);
        var underfoot = new Vector3(-0.3f * Direction, -0.1f) * chargeSpeed;
        unit.Health.TakeDamage(knockOverDamage!.GetDamageObject(hero: null, character.Torso.WorldCenterOfMass, underfoot, unit.Health));
        character.AddVelocityToAllBodies(Vector3.Up * (0.2f * chargeSpeed));
    }

    private bool IsAtWall(CharacterMovement character) =>
        Physics.SphereCast(character.Head.WorldCenterOfMass, 0.2f, Vector3.Right * Direction, out _, WallSight, LayerMasks.Ground);

    private void FailToStop(CharacterMovement character)
    {
        Log.Info("Fail to stop");
        character.PlayMovementState(failToStopState, forceInterrupt: true, MoveObject);
        if (!makeHeadFragileOnFail) return;
        character.HeadBecomeFragile(isFragile: true);
        character.AddVelocityToAllBodies(new(Direction, 1));
    }
}
