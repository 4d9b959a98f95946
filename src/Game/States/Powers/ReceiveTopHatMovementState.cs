/*
 * Runs a character through three phases, tracked by _hasAscended and _hasReceivedHat. Ascend lifts
 * the body until it is high enough and creates the hat, Hover keeps it there while LowerHat brings
 * the hat to the head, and BecomeEnemy then changes the faction and lets the body sink until it is
 * near the ground. DrawToMiddle pulls the head towards x = 0 in all three phases, because the hat
 * appears there. Whichever way the state ends, a hat that has not reached the head is destroyed.
 */
namespace CornerOffice.States;

/// <summary>Floats up in the middle of the floor, receives a hat, and comes down as an enemy with full health.</summary>
public sealed class ReceiveTopHatMovementState : CharacterMovementState
{
    private const float BrakeSeconds = 0.3f;
    private const float SinkSpeed = 4;
    private const float HatStartHeight = 2.8f;
    private const float SeatedDistance = 0.03f;
    private const float EnemySeconds = 100;

    [Template] public GameObject topHatPrefab = null!;

    /// <summary>Seconds after which the whole state ends, even if the hat hasn't arrived.</summary>
    public float maxAscendTime = 14;
    public float slowAmount = 20;

    /// <summary>The character's height above the ground at which the hat appears.</summary>
    public float ascendHeight = 3.5f;

    /// <summary>The height above the ground at which the character waits for the hat.</summary>
    public float hoverHeight = 2.5f;

    /// <summary>The position of the hat relative to the head.</summary>
    public Vector3 headHatOffset = Vector3.Up;

    public string hoverfullBodyAnimationState = "Idle";
    public string dropDownfullBodyAnimationState = "JumpDownCentered";
    public float topHatMovementDelay = 0.6f;

    private Transform? _topHat;
    /// <summary>
    /// Nothing in this class sets the progress fields back, and topHatMovementDelay is used up too,
    /// so each run needs a fresh instance.
    /// </summary>
    private bool _hasAscended;
    private bool _hasReceivedHat;
    /// <summary>
    /// The share of the remaining distance that the hat covers per second. It grows while the hat
    /// approaches.
    /// </summary>
    private float _topHatSpeed;
    private float _ascendExtraForce;

    protected override IEnumerable<string> ClipNames =>
        [fullBodyAnimationState, hoverfullBodyAnimationState, dropDownfullBodyAnimationState];

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        // The turning force stays weak during the ascent. AwaitHat restores it, and BecomeEnemy
        // raises it to 1.5 times the usual value.
        physics.SetFacingForceM(facingDirectionM * 0.1f);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (time < BrakeSeconds) character.Torso.Brake(slowAmount);
        // Takes the smallest of three heights, measured below the character and half a unit to
        // each side, so that the highest ground nearby counts at an edge.
        var height = MathF.Min(HeightAt(0), MathF.Min(HeightAt(0.5f), HeightAt(-0.5f)));
        // Landing ends the state only once the hat is on, since the character also starts near the
        // ground. Death counts only after the first 0.1 s.
        if (time > maxAscendTime || (time > 0.1f && !character.Health.IsAlive) || (_hasReceivedHat && height < 1))
        {
            character.ExitState();
            return;
        }
        // These are separate checks, not an else chain: in the step in which Ascend creates the
        // hat, Hover and LowerHat already run.
        if (!_hasAscended) Ascend(character, height, time);
        if (_hasAscended && !_hasReceivedHat) Hover(character, height, time);
        if (_hasReceivedHat && character.Torso.Velocity.Y < -SinkSpeed) character.Torso.EaseY(-SinkSpeed, 12);
        DrawToMiddle(character);
        if (_topHat != null && !_hasReceivedHat) LowerHat(character, _topHat);

        float HeightAt(float xOffset) => character.GetHeightOffGround(xOffset, excludeEnemies: true);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        RemoveHatInFlight();
        character.ApplyGravityToAllBodies(gravityOn: true);
        character.SetStunTime(0.6f);
        base.ExitState(character, input, physics, time);
    }

    public override void Abandon(CharacterMovement character) => RemoveHatInFlight();

    private void RemoveHatInFlight()
    {
        // A hat that has been received is attached to the character and must outlive the state, so
        // only one still on its way is destroyed.
        if (_topHat != null && !_hasReceivedHat) Destroy(_topHat.GameObject);
    }

    private static void Lift(Rigidbody body, float rate, Vector3 at) =>
        body.AddForceAtPosition(Vector3.Up * (rate * Time.Delta), at, ForceMode.VelocityChange);

    private static Vector3 Above(Rigidbody body) => body.Transform.TransformPoint(Vector3.Up);

    private static void DrawToMiddle(CharacterMovement character)
    {
        var head = character.Head;
        var x = head.WorldCenterOfMass.X;
        var speed = head.Velocity.X;
        // Close to the middle, the head is only slowed down. Without this zone, the pull below
        // would keep driving it from side to side.
        if (MathF.Abs(x) <= 0.6f)
        {
            head.EaseX(0, 3);
            head.EaseX(0, 6);
            return;
        }
        if (speed * Mathf.Sign(x) > 3) head.EaseX(0, 10);
        // The target speed points back to the middle and grows with the distance up to 2 units. At
        // x = 1 it is -3 times RunSpeed, at x = 5 it is -6 times.
        head.EaseX(-3 * character.RunSpeed * Mathf.Clamp(x, -2, 2), 25);
    }

    private void Ascend(CharacterMovement character, float height, float time)
    {
        if (height > ascendHeight)
        {
            _hasAscended = true;
            _topHat = Instantiate(topHatPrefab, Vector3.Up * (character.Head.Position.Y + HatStartHeight), Quaternion.Identity).Transform;
            IgnoreColliderGroups.IgnoreColliders(_topHat.GameObject, character.Head.GameObject, ignore: true);
            return;
        }
        // The lift grows for as long as the ascent lasts, so a body that is held back gets an ever
        // stronger push. After 2 s at a height of 0.5, the rate is 10 + 18 + 12 = 40.
        _ascendExtraForce += 5 * Time.Delta;
        var offTheGround = time > 1 && height < 1 ? 12 : 0;
        character.AddVelocityToAllBodies(Vector3.Up * ((_ascendExtraForce + 18 + offTheGround) * Time.Delta));
        // The pushes act above the bodies, not at their centres, so they also pull the character
        // upright. Hover pushes at the centres of mass and only lifts.
        Lift(character.LeftLeg, 1, Above(character.Spine1));
        Lift(character.RightLeg, 1, Above(character.Spine1));
        Lift(character.Spine1, 15, Above(character.Spine1));
        Lift(character.Spine2, 25, Above(character.Spine2));
        Lift(character.Head, 40, Above(character.Head));
    }

    private void Hover(CharacterMovement character, float height, float time)
    {
        character.AddVelocityToAllBodies(Vector3.Up * (20 * Time.Delta));
        Lift(character.Spine1, 15, character.Spine1.WorldCenterOfMass);
        Lift(character.Spine2, 30, character.Spine2.WorldCenterOfMass);
        Lift(character.Head, 40, character.Head.WorldCenterOfMass);

        var torso = character.Torso;
        // With a hoverHeight of 2.5, the torso is driven up below 1.5 and down above 3.5. In
        // between it drifts gently upwards and all velocities are damped. A torso above 3.5 that
        // already falls faster than 5 also lands in the last branch, which brakes it.
        if (height < hoverHeight - 1) torso.EaseY(8, 9);
        else if (height > hoverHeight + 1 && torso.Velocity.Y > -5) torso.EaseY(-8, 10);
        else
        {
            if (time > 1 && height < hoverHeight) torso.EaseY(4, 10);
            else torso.EaseY(1.5f, 6);
            character.MultiplyVelocities(1 - Time.Delta);
        }
    }

    private void LowerHat(CharacterMovement character, Transform hat)
    {
        if (topHatMovementDelay > 0)
        {
            topHatMovementDelay -= Time.Delta;
            // Reached once, when the delay runs out. If the delay is zero or less from the start,
            // the hat moves at once and AwaitHat is not called.
            if (topHatMovementDelay <= 0) AwaitHat(character.CharacterPhysics);
            return;
        }
        // The speed feeds its own growth: about 0.9 after one second and 2.4 after two. The hat
        // first seems to hang still and then closes in faster and faster.
        _topHatSpeed += Time.Delta * (_topHatSpeed * 0.5f + 0.7f);
        var seat = character.Head.Transform.TransformPoint(headHatOffset);
        hat.Position = Vector3.Lerp(hat.Position, seat, Mathf.Clamp01(Time.Delta * _topHatSpeed));
        hat.Rotation = Quaternion.Lerp(hat.Rotation, character.Head.Rotation, Time.Delta * (_topHatSpeed + 4));
        // Each step covers only a part of the remaining distance, so the hat might never arrive
        // exactly. Within SeatedDistance it is put in place.
        if (Vector3.Distance(hat.Position, seat) >= SeatedDistance) return;

        hat.Position = seat;
        hat.SetParent(character.TalkingHead?.TopHalfTransform ?? character.Head.Transform);
        hat.LocalRotation = Quaternion.Identity;
        if (hat.TryGetComponent<BounceIn>(out var bounce)) Destroy(bounce);
        BecomeEnemy(character);
    }

    private void AwaitHat(CharacterPhysics physics)
    {
        physics.animator.Play(hoverfullBodyAnimationState, layer: 0, normalizedTime: 0);
        physics.SetLegJointForces(1);
        physics.SetSpineJointForces(1);
        physics.SetArmsJointForces(armsJointFollowForceM * 0.4f);
        physics.SetFacingForceM(facingDirectionM);
    }

    private void BecomeEnemy(CharacterMovement character)
    {
        var physics = character.CharacterPhysics;
        var health = character.Health;
        // From the next step on, this stops Hover and LowerHat, turns on the limit on the falling
        // speed, and lets the landing end the state.
        _hasReceivedHat = true;
        physics.SetArmsJointForces(0.2f);
        physics.SetSpineJointForces(2);
        physics.SetFacingForceM(facingDirectionM * 1.5f);
        physics.animator.Play(dropDownfullBodyAnimationState, layer: 0, normalizedTime: 0);
        character.Unit.AssignNewFaction(FactionType.Enemy, EnemySeconds);
        health.ReceiveHealing(health.MaxHealth - health.CurrentHealth, showDamageNumber: false);
    }
}
