namespace CornerOffice.States;

/// <summary>Rolls through its enemies like a ball, untouchable, and shoves away those it comes out between.</summary>
public sealed class DodgingMovementState : CharacterMovementState
{
    private const float RollRate = 42;
    private const float SlowMotion = 0.66f;

    public float forceDodgeTime = 1;
    public float spinForce = 22;
    public float rollSpeed = 6;
    public bool canChangeDirection;

    private bool _hasShovedEnemies;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        character.RequireComponent<AssignCharacterLayers>().StartDodging(float.PositiveInfinity);
        character.Health.SetInvulnerable(forceDodgeTime + 0.05f);
        if (character.IsHero) TimeManager.TrySnapTimeScaleTo(SlowMotion);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (canChangeDirection && IsHeldBack(character, input)) character.CalculateFacingDirection();
        if (!_hasShovedEnemies && time > forceDodgeTime - 0.11f)
        {
            _hasShovedEnemies = true;
            KnockAwayEnemies(character, PointAhead(character, 0.8f), 0.6f);
        }
        Spin(character.Torso);
        Spin(character.Head);
        if (time > forceDodgeTime) ComeOut(character);
        else if (IsAtLadder(character)) Stop(character);
        else character.Torso.EaseX(rollSpeed * character.FacingDirection, RollRate);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        character.RequireComponent<AssignCharacterLayers>().StopDodging();
        if (character.IsHero) TimeManager.TrySnapTimeScaleTo(1);
        base.ExitState(character, input, physics, time);
    }

    public override bool IsDodging() => true;

    /// <summary>Shoves all enemies around a point away from it, without harm.</summary>
    public static void KnockAwayEnemies(CharacterMovement character, Vector3 worldDodgePoint, float range)
    {
        foreach (var (health, _) in Surroundings.FindUnits(worldDodgePoint, range, LayerMasks.Enemy))
        {
            var away = health.RequireComponent<CharacterMovement>().Torso.WorldCenterOfMass.X - worldDodgePoint.X;
            var push = new Vector3(away + 1.5f * Mathf.Sign(away), 2.5f, 0);
            health.TakeDamage(new(character.Unit, 0, DamageType.Force, null, worldDodgePoint, push, null, 3, null, false));
        }
    }

    private static Vector3 PointAhead(CharacterMovement character, float distance) =>
        character.Torso.WorldCenterOfMass + Vector3.Right * (distance * character.FacingDirection);

    private static bool IsHeldBack(CharacterMovement character, CharacterInput input) =>
        character.FacingDirection > 0 ? input.HoldingLeft() : input.HoldingRight();

    private static bool IsAtLadder(CharacterMovement character)
    {
        _around.Clear();
        Physics.OverlapSphere(character.Torso.WorldCenterOfMass, 0.4f, _around, LayerMasks.Ladder);
        return _around.Count > 0 && character.IsInAir(1.2f, 0);
    }

    private void Spin(Rigidbody body) => body.AddRelativeTorque(Vector3.Right * (spinForce * Time.Delta), ForceMode.Impulse);

    private static void ComeOut(CharacterMovement character)
    {
        KnockAwayEnemies(character, PointAhead(character, 0.2f), 0.25f);
        Stop(character);
    }

    private static void Stop(CharacterMovement character)
    {
        character.Torso.Velocity = character.Torso.Velocity.MultiplyX(0.2f);
        character.Torso.AngularVelocity *= 0.2f;
        character.ExitState();
    }
}
