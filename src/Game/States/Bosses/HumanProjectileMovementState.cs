namespace CornerOffice.States;

/// <summary>
/// The state of a character whom a boss has called with <see cref="AscendMovementState"/>. The character rises behind the floor, floats
/// forward into the plane of the fight, and is thrown at the nearest hero.
/// </summary>
public sealed class HumanProjectileMovementState : CharacterMovementState
{
    private const float LongestSeconds = 13;
    private const float TakeOffSeconds = 0.3f;
    private const float SpinBrake = 8;

    /// <summary>
    /// The speed that the throw would give to the chest alone, in units per second. The chest pulls the rest of the body along, so the
    /// character flies much more slowly.
    /// </summary>
    public float humanProjectileSpeed = 15;

    /// <summary>The height above the ground at which the character stops rising and takes aim.</summary>
    public float startAdjustingHeight = 3;

    public float facingForce = 0.3f;
    public float riseSpeed = 5;
    public CharacterMovementState diveState = null!;

    private bool _hasRisen;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        Log.Info("EnterState human projectile");
        base.EnterState(character, input, physics);
        character.ApplyGravityToAllBodies(gravityOn: false);
        character.Torso.Velocity = character.Torso.Velocity.WithY(riseSpeed);
        character.Torso.Constraints = RigidbodyConstraints.FreezePositionZ;
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (time > LongestSeconds)
        {
            Log.Info("force Exit projectile state");
            character.ExitState();
            return;
        }
        Rise(character, physics, time);
        character.Torso.EaseX(0, rate: 22);
        if (!_hasRisen) return;

        var place = character.Unit.Position;
        var aim = UnitManager.Instance.GetNearestHero(place) is { } hero ? (hero.Position - place).WithZ(0).Normalized : Vector3.Zero;
        TurnTo(character, aim);
        if (FloatIntoPlane(character.Torso)) Fling(character, aim);
    }

    /// <summary>However the state ends, the body gets its weight back.</summary>
    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        character.ApplyGravityToAllBodies(gravityOn: true);
        base.ExitState(character, input, physics, time);
    }

    private void Rise(CharacterMovement character, CharacterPhysics physics, float time)
    {
        var torso = character.Torso;
        if (time < TakeOffSeconds && torso.Velocity.Y < riseSpeed) torso.Velocity = torso.Velocity.WithY(riseSpeed);
        if (character.GetHeightOffGround(0, excludeEnemies: false) > startAdjustingHeight)
        {
            if (!_hasRisen) EndRise(torso, physics);
            torso.EaseY(0, rate: 9);
        }
        else if (!_hasRisen && torso.Velocity.Y < riseSpeed) torso.EaseY(riseSpeed, rate: 9);
    }

    private void EndRise(Rigidbody torso, CharacterPhysics physics)
    {
        _hasRisen = true;
        physics.HoldFloatingPose(armsM: 0.5f);
        torso.Constraints = RigidbodyConstraints.None;
        Log.Info("_hasRisen human projectile");
    }

    private void TurnTo(CharacterMovement character, Vector3 aim)
    {
        character.Torso.BrakeSpin(SpinBrake);
        character.Spine1.BrakeSpin(SpinBrake);
        character.Spine2.BrakeSpin(SpinBrake);
        character.Spine2.AddCouple(facingForce * aim, Vector3.Up);

        var level = MathF.Abs(aim.X);
        character.Spine2.AddCouple(0.6f * facingForce * new Vector3(0, -level, 0.5f * level - aim.Y), Vector3.Forward);
    }

    /// <summary>Moves the body into the plane of the fight. Returns true when it rests there.</summary>
    private static bool FloatIntoPlane(Rigidbody torso)
    {
        var way = -torso.Position.Z;
        var distance = MathF.Abs(way);
        if (distance > 1) torso.EaseZ(4 * Mathf.Sign(way), rate: 12);
        else torso.EaseZ(4 * way + 0.3f * Mathf.Sign(way), rate: 24);
        if (distance < 0.2f) torso.Brake(12);
        return distance < 0.1f && MathF.Abs(torso.Velocity.Z) < 0.5f;
    }

    private void Fling(CharacterMovement character, Vector3 aim)
    {
        Log.Info("Fling human");
        character.CharacterPhysics.TeleportPosition(Vector3.Back * character.Torso.Position.Z, stopMotion: false);
        character.Torso.Constraints = RigidbodyConstraints.FreezePositionZ;
        AddForceForTime.AddForce(character.Spine2.GameObject, (2 * humanProjectileSpeed * aim).PlusY(9), 0.5f, useVelocityChange: true);
        if (character.AI != null) character.AI.Enabled = true;
        cannotEverBeInterruptedWhileAlive = false;
        character.PlayMovementState(diveState, forceInterrupt: true);
    }
}
