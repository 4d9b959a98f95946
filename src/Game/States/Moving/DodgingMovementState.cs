/*
 * Rolls the character forward for a fixed time, during which it counts as dodging and cannot be
 * hurt. EnterState switches on the dodging layers, the invulnerability and, for a hero, slow
 * motion. RunState spins and drives the body, knocks enemies away shortly before the end and once
 * more at the end, and exits early at a ladder. ExitState takes back the layers and the slow
 * motion, and Abandon the slow motion alone.
 */
namespace CornerOffice.States;

/// <summary>Rolls through other characters, and pushes away enemies at the end.</summary>
public sealed class DodgingMovementState : CharacterMovementState
{
    /// <summary>
    /// Seconds before the end at which the first shove comes: with a forceDodgeTime of 1, in the
    /// first step after 0.89 s.
    /// </summary>
    private const float ShoveLead = 0.11f;
    private const float SlowTime = 0.66f;
    private const float RollRate = 42;

    /// <summary>Seconds for which the roll lasts.</summary>
    public float forceDodgeTime = 1;
    public float spinForce = 22;
    public float rollSpeed = 6;
    public bool canChangeDirection;

    private bool _hasShovedEnemies;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        // Has no time limit of its own, so it lasts until ExitState calls StopDodging.
        character.RequireComponent<AssignCharacterLayers>().StartDodging(float.PositiveInfinity);
        // Outlasts the roll slightly, so the last step is still covered.
        character.Health.SetInvulnerable(forceDodgeTime + 0.05f);
        SlowTimeForHero(character, SlowTime);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (canChangeDirection && WantsBack(character, input)) character.CalculateFacingDirection();
        if (!_hasShovedEnemies && time > forceDodgeTime - ShoveLead)
        {
            // Keeps the first shove from repeating in each of the remaining steps.
            _hasShovedEnemies = true;
            KnockAwayAhead(character, distance: 0.8f, range: 0.6f);
        }
        Spin(character.Torso);
        Spin(character.Head);

        if (time > forceDodgeTime)
        {
            StopRolling(character.Torso);
            // A second, smaller shove close to the body, for enemies the character has rolled up
            // against.
            KnockAwayAhead(character, distance: 0.2f, range: 0.25f);
            character.ExitState();
        }
        else if (HasReachedLadder(character))
        {
            StopRolling(character.Torso);
            character.ExitState();
        }
        else
        {
            // Eases towards the rolling speed instead of setting it. Depth is driven only for a
            // character that walks on the XZ plane.
            character.Torso.EaseX(rollSpeed * character.Forward.X, RollRate);
            if (character.IsWalkingOnXZPlane) character.Torso.EaseZ(rollSpeed * character.Forward.Z, RollRate);
        }
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        character.RequireComponent<AssignCharacterLayers>().StopDodging();
        SlowTimeForHero(character, 1);
        base.ExitState(character, input, physics, time);
    }

    /// <summary>
    /// The time scale belongs to TimeManager and would stay slow for the whole game otherwise.
    /// </summary>
    public override void Abandon(CharacterMovement character) => SlowTimeForHero(character, 1);

    public override bool IsDodging() => true;

    /// <summary>Throws every enemy near a point away from it, without hurting them.</summary>
    public static void KnockAwayEnemies(CharacterMovement character, Vector3 worldDodgePoint, float range)
    {
        foreach (var (health, _) in Surroundings.FindUnits(worldDodgePoint, range, LayerMasks.Enemy))
        {
            var way = health.Unit.Position.X - worldDodgePoint.X;
            // The extra 1.5 gives even a very near enemy a clear push: one 0.4 to the right flies
            // off at 1.9 sideways and 2.5 upwards, one 0.4 to the left at -1.9. Depth plays no
            // part.
            var velocity = new Vector3(way + 1.5f * Mathf.Sign(way), 2.5f);
            health.TakeDamage(new(character.Unit, 0, DamageType.Force, worldDodgePoint, velocity, null) { explosionForce = 3 });
        }
    }

    private static void KnockAwayAhead(CharacterMovement character, float distance, float range) =>
        KnockAwayEnemies(character, character.Torso.WorldCenterOfMass + character.Forward * distance, range);

    private static bool WantsBack(CharacterMovement character, CharacterInput input) =>
        character.FacingDirection > 0 ? input.HoldingLeft() : input.HoldingRight();

    /// <summary>
    /// The axis is the body's own, so the roll follows the way the body is turned.
    /// </summary>
    private void Spin(Rigidbody body) => body.AddRelativeTorque(Vector3.Right * (spinForce * Time.Delta), ForceMode.Impulse);

    private static bool HasReachedLadder(CharacterMovement character) =>
        character.IsInAir(1.2f) && Surroundings.HasAny(character.Torso.WorldCenterOfMass, 0.4f, LayerMasks.Ladder);

    private static void StopRolling(Rigidbody torso)
    {
        // Leaves a fifth of the horizontal speed, 6 becoming 1.2, and does not touch the fall.
        torso.Velocity = torso.Velocity.MultiplyComponentWise(0.2f, 1, 0.2f);
        torso.AngularVelocity *= 0.2f;
    }

    private static void SlowTimeForHero(CharacterMovement character, float scale)
    {
        // Other characters dodge without changing the time scale, which everybody shares.
        if (character.IsHero) TimeManager.TrySnapTimeScaleTo(scale, character);
    }
}
