namespace CornerOffice.States;

/// <summary>Reaches for a character, takes hold of it, and bites.</summary>
public sealed class BiteMovementState : CharacterMovementState
{
    private const float AimTime = 0.2f;
    private const float ChewTime = 0.2f;
    private const float SwallowTime = 0.3f;
    private const float JawReach = 0.5f;

    /// <summary>The health that each bite gives to the biter.</summary>
    public int healAmount = 1;

    public EffectSoundBank? biteSound;

    /// <summary>The force that draws arms and head toward the victim.</summary>
    public float pullForce = 7;

    /// <summary>Whether the victim panics and lets go of everything.</summary>
    public bool causePanic;

    public bool aimAssist;

    /// <summary>Whether the character bites. If not, it only hugs.</summary>
    public bool willBiteOnceGrabbed = true;

    private Unit? _targetUnit;
    private Unit? _bittenUnit;
    private bool _hasGrabbed;
    private bool _hasBitten;
    private float _grabTime;
    private float _biteTime;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        if (!aimAssist || !UnitManager.HasInstance) return;
        _targetUnit = UnitManager.Instance.FindClosestEnemyInSight(character.Unit, maxAngle: 75, maxDistance: 5, includeDead: false);
        if (_targetUnit == null)
        {
            Log.Info("Found no target unit ", this);
            return;
        }
        Log.Info($"Found target unit {_targetUnit.Name}", this);
        input.ForcePlayerInputXZDirection(character.Unit.FlatDirectionTo(_targetUnit), AimTime);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (_hasBitten)
        {
            if (character.IsHero && PullsAway(character, input)) LetGo(character);
            if (time - _biteTime > SwallowTime) ExitState(character, input, physics, time);
            return;
        }
        if (!_hasGrabbed && _targetUnit != null) ReachOut(character, input, physics, _targetUnit, time);
        if (!_hasGrabbed && (character.LeftHandIsGrabbing || character.RightHandIsGrabbing)) TakeHold(character, physics, time);
        if (character.GrabbedUnit != null) PullHead(character.Head, character.GrabbedUnit.Head);
        if (!_hasGrabbed) return;

        // The clip is slow while the hands hold the victim. If something keeps the head away, no bite comes, so the clip must go on at
        // its usual speed once the hands have let go.
        if (character.GrabbedUnit == null) physics.animator.Speed = 1;
        if (_targetUnit != null) ReachWithFreeHands(character, _targetUnit);
        if (time - _grabTime > ChewTime) BiteAround(character, time);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.ExitState(character, input, physics, time);
        if (_hasGrabbed) physics.animator.Speed = 1;
    }

    private static Vector3 WayToTarget(CharacterMovement character, Unit target) =>
        (target.Position - character.Head.WorldCenterOfMass).Normalized;

    /// <summary>Returns the change of velocity that pulls a body from one point toward another during one physics step.</summary>
    private Vector3 Pull(Vector3 from, Vector3 to) => (to - from).Normalized * (pullForce * Time.Delta);

    private void PullHead(Rigidbody head, Rigidbody other) =>
        head.AddForce(Pull(head.WorldCenterOfMass, other.WorldCenterOfMass) * 2, ForceMode.VelocityChange);

    private void ReachOut(CharacterMovement character, CharacterInput input, CharacterPhysics physics, Unit target, float time)
    {
        var way = WayToTarget(character, target);
        if (time < AimTime) input.ForcePlayerInputXZDirection(character.Unit.FlatDirectionTo(target), 0.1f);
        ReachWith(character.LeftHand);
        ReachWith(character.RightHand);
        physics.SetFacingForceM(2);
        TurnSpeed(character.Torso, way);

        void ReachWith(Rigidbody arm)
        {
            arm.Brake(3);
            arm.AddForce(way * (1.5f * pullForce * Time.Delta), ForceMode.VelocityChange);
        }
    }

    private static void TurnSpeed(Rigidbody torso, Vector3 way)
    {
        torso.Brake(3);
        var speed = torso.Velocity;
        var wanted = way * speed.WithY(0).Magnitude + Vector3.Up * speed.Y;
        torso.Velocity = Vector3.RotateTowards(speed, wanted, 22 * Time.Delta, Time.Delta);
    }

    private void TakeHold(CharacterMovement character, CharacterPhysics physics, float time)
    {
        (_hasGrabbed, _grabTime) = (true, time);
        physics.SetArmsJointForces(armsJointFollowForceM * 0.15f);
        physics.SetFacingForceM(facingDirectionM * 0.2f);
        physics.animator.Speed = 0.2f;

        var held = character.GrabbedUnit;
        if (!causePanic || held == null || !held.Health.IsAlive) return;
        held.StartPanicking(true, 2);
        held.ReleaseGrab(true);
    }

    private void ReachWithFreeHands(CharacterMovement character, Unit target)
    {
        if (!character.LeftHandIsGrabbing) Reach(character.LeftHand, character.LeftHandEnd);
        if (!character.RightHandIsGrabbing) Reach(character.RightHand, character.RightHandEnd);

        void Reach(Rigidbody arm, Transform fist)
        {
            arm.Brake(2);
            var lift = character.Torso.Transform.Up * (0.3f * pullForce * Time.Delta);
            arm.PushAt(new(0, 0.5f), Pull(fist.Position, target.HeadPosition) + lift, ForceMode.VelocityChange);
        }
    }

    /// <summary>Bites everybody whom the teeth reach. Friends are spared, unless friendly fire is on.</summary>
    private void BiteAround(CharacterMovement character, float time)
    {
        var food = character.IsHero && !LevelManager.FriendlyFire ? LayerMasks.Enemy : LayerMasks.Characters;
        foreach (var (victim, part) in Surroundings.FindUnits(character.Head.WorldCenterOfMass, JawReach, food))
        {
            if (victim.Unit.Faction == character.Unit.Faction && (victim.Unit == character.Unit || !LevelManager.FriendlyFire)) continue;
            if (willBiteOnceGrabbed && damageData != null) Bite(character, victim, part, damageData);
            (_hasBitten, _biteTime, _bittenUnit) = (true, time, victim.Unit);
        }
    }

    private bool PullsAway(CharacterMovement character, CharacterInput input)
    {
        if (_bittenUnit == null) return false;
        var way = _bittenUnit.Position - character.Position;
        if (LevelManager.MovingOnXZ) return Vector3.Dot(input.CameraNormalisedXZDirection, way) < 0;
        return way.X > 0 ? input.HoldingLeft() : input.HoldingRight();
    }

    /// <summary>Lets go of the victim, so that a hero can do something else right after the bite.</summary>
    private void LetGo(CharacterMovement character)
    {
        character.ReleaseGrab(forced: true);
        ReleaseControl();
    }

    private void Bite(CharacterMovement character, Health victim, Collider part, DamageData bite)
    {
        var head = character.Head;
        var teeth = (head.Position + part.Transform.Position) / 2;
        victim.TakeDamage(new(character.Unit, bite.baseDamage, bite.damageType, teeth, head.Transform.Forward, bite)
        {
            damagedRigidbody = part.AttachedBody,
            damagingRigidbody = head,
            explosionForce = bite.explosionForce,
        });
        character.HasDealtDamageTo(victim);
        if (healAmount > 0) character.Health.DelayedHealing(healAmount, 0.4f);
        if (character.TalkingHead != null) character.TalkingHead.Talk(0.6f);
        if (character.IsHero) victim.Unit.Movement.HeadBecomeFragile(true);
        AddForceForTime.AddForce(head.GameObject, new(0, 0, -5), new(0, 0, -1), 0.5f, true);
        biteSound.Play(head.WorldCenterOfMass);
    }
}
