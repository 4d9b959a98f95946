/*
 * Drives a grab-and-bite attack as a sequence of phases that RunState picks through _hasGrabbed
 * and _hasBitten. Until a hand holds something, Approach steers the body and both arms towards the
 * target, if aim assist found one in EnterState. Grab then loosens the body and notes the time,
 * and the head is pulled to the held unit until Bite looks for victims around it. After a short
 * rest RunState ends the state, and ExitState gives the skeleton its normal speed back.
 */
namespace CornerOffice.States;

/// <summary>Grabs somebody, pulls the head there and bites, which heals.</summary>
public sealed class BiteMovementState : CharacterMovementState
{
    /// <summary>
    /// SteerTime counts from the start of the state, HoldTime from the grab and RestTime from the
    /// bite. A grab at 0.5 s thus bites in the first step after 0.7 s and exits in the first step
    /// after 1.0 s.
    /// </summary>
    private const float SteerTime = 0.2f;
    private const float HoldTime = 0.2f;
    private const float RestTime = 0.3f;
    private const float Reach = 0.5f;

    public int healAmount = 1;
    public EffectSoundBank? biteSound;
    public float pullForce = 7;

    /// <summary>Whoever is grabbed panics and lets go.</summary>
    public bool causePanic;

    /// <summary>Goes for somebody in sight.</summary>
    public bool aimAssist;

    /// <summary>
    /// If false, the bite phase still runs and ends the state after the rest, but nobody is hurt
    /// and nothing is healed.
    /// </summary>
    public bool willBiteOnceGrabbed = true;

    /// <summary>
    /// Stays null without aim assist or without an enemy in sight. Approach and ReachOut are then
    /// skipped, and the grab depends on what the hands catch by themselves.
    /// </summary>
    private Unit? _targetUnit;
    private bool _hasGrabbed;
    private bool _hasBitten;
    private float _grabTime;
    private float _biteTime;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        if (!aimAssist) return;
        _targetUnit = UnitManager.Instance.FindClosestEnemyInSight(character.Unit, 75, 5, false);
        Log.Info(_targetUnit == null ? "Found no target unit " : "Found target unit " + _targetUnit.Name, this);
        if (_targetUnit != null) input.ForcePlayerInputXZDirection(WayTo(character, _targetUnit), SteerTime);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        // Checked first, so that nothing pulls or bites any more during the rest.
        if (_hasBitten)
        {
            if (time - _biteTime > RestTime) ExitState(character, input, physics, time);
            return;
        }
        if (!_hasGrabbed && _targetUnit != null) Approach(character, input, physics, time, WayTo(character, _targetUnit));
        if (!_hasGrabbed && (character.LeftHandIsGrabbing || character.RightHandIsGrabbing)) Grab(character, physics, time);
        // GrabbedUnit may be null although a hand is grabbing, and may differ from _targetUnit.
        // The head follows whoever is really held, while the hold time runs in either case.
        if (character.GrabbedUnit is { } held) PullHead(character.Head, held.Head);
        if (!_hasGrabbed) return;

        if (_targetUnit != null) ReachOut(character, _targetUnit);
        if (time - _grabTime > HoldTime) Bite(character, time);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.ExitState(character, input, physics, time);
        // Undoes the slowdown to 0.2 from Grab, which has not happened if no hand caught anything.
        if (_hasGrabbed) physics.skeleton.Speed = 1;
    }

    private static Vector3 WayTo(CharacterMovement character, Unit target) => character.Head.WorldCenterOfMass.To(target.Position).Normalized;

    private void Approach(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time, Vector3 way)
    {
        // Renews the forced input briefly in each early step, so the steering follows a moving
        // target and fades soon after SteerTime.
        if (time < SteerTime) input.ForcePlayerInputXZDirection(way, 0.1f);
        PullArm(character.LeftHand, way);
        PullArm(character.RightHand, way);
        physics.SetFacingForceM(2);

        var torso = character.Torso;
        torso.Brake(3);
        // Keeps the present speed and mainly changes its direction. RotateTowards limits the turn
        // to 22 radians per second, about 25 degrees in a step of 0.02 s, so the torso curves
        // towards the target instead of snapping round.
        var wanted = way * torso.Velocity.WithY(0).Magnitude + Vector3.Up * torso.Velocity.Y;
        torso.Velocity = Vector3.RotateTowards(torso.Velocity, wanted, 22 * Time.Delta, Time.Delta);
    }

    private void PullArm(Rigidbody arm, Vector3 way)
    {
        arm.Brake(3);
        arm.Velocity += way * (1.5f * pullForce * Time.Delta);
    }

    private void Grab(CharacterMovement character, CharacterPhysics physics, float time)
    {
        (_hasGrabbed, _grabTime) = (true, time);
        physics.SetArmsJointForces(armsJointFollowForceM * 0.15f);
        physics.SetFacingForceM(facingDirectionM * 0.2f);
        physics.skeleton.Speed = 0.2f;
        // Panic needs a living unit in the hands; an object or a corpse leaves the grab as it is.
        if (!causePanic || character.GrabbedUnit is not { } held || !held.Health.IsAlive) return;
        held.StartPanicking(true, 2);
        held.ReleaseGrab(true);
    }

    private void PullHead(Rigidbody own, Rigidbody held) =>
        own.Velocity += own.WorldCenterOfMass.To(held.WorldCenterOfMass).Normalized * (2 * pullForce * Time.Delta);

    /// <summary>A hand that holds nothing yet goes for the head.</summary>
    private void ReachOut(CharacterMovement character, Unit target)
    {
        // Once one hand holds on, the other still strives for the target's head, aimed a little
        // upwards along the torso.
        if (!character.LeftHandIsGrabbing) ReachOut(character.LeftHand, character.LeftHandEnd);
        if (!character.RightHandIsGrabbing) ReachOut(character.RightHand, character.RightHandEnd);

        void ReachOut(Rigidbody arm, Transform fist)
        {
            arm.Brake(2);
            var way = fist.Position.To(target.HeadPosition).Normalized + character.Torso.Transform.Up * 0.3f;
            arm.PushAt(new(0, 0.5f, 0), way * (pullForce * Time.Delta), ForceMode.VelocityChange);
        }
    }

    private void Bite(CharacterMovement character, float time)
    {
        (_hasBitten, _biteTime) = (true, time);
        // The flags are set before this return, since RunState relies on them to reach the rest
        // and the exit.
        if (!willBiteOnceGrabbed) return;
        var victims = character.IsHero ? LayerMasks.Enemy : LayerMasks.Player;
        // Takes in whoever is within Reach of the biter's head, held or not, so one bite can hurt
        // several units.
        foreach (var (health, collider) in Surroundings.FindUnits(character.Head.WorldCenterOfMass, Reach, victims)) Bite(character, health, collider);
    }

    private void Bite(CharacterMovement character, Health victim, Collider bitten)
    {
        if (damageData == null) return;
        var head = character.Head;
        var point = (head.Position + bitten.Transform.Position) / 2;
        victim.TakeDamage(new(character.Unit, damageData.baseDamage, damageData.damageType, bitten.Rigidbody, point,
            head.Transform.Forward, head, damageData.explosionForce, damageData, false));
        // Runs per victim: with healAmount 1, two victims bring two delayed heals of 1.
        if (healAmount > 0) character.Health.DelayedHealing(healAmount, 0.4f);
        if (character.TalkingHead != null) character.TalkingHead.Talk(0.6f);
        if (character.IsHero) victim.RequireComponent<CharacterMovement>().HeadBecomeFragile(true);
        AddForceForTime.AddForce(head.GameObject, Vector3.Back * 5, Vector3.Back, 0.5f, true);
        biteSound.Play(head.WorldCenterOfMass);
    }
}
