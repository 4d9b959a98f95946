/*
 * Waits for a dive to end and then hands over to the landing. Each step of RunState asks the touch
 * watch, which EnterState has filled with body parts, and the speed of the fall. Either can
 * trigger the landing, and a time limit ends a dive that never lands.
 */
namespace CornerOffice.States;

/// <summary>
/// The character dives to the ground. When its hands touch the ground, or it stops falling, <see cref="landState"/> follows.
/// </summary>
public sealed class DiveTowardsGroundMovementState : SlowMovementMovementState
{
    private const float TouchMemorySeconds = 0.05f;
    /// <summary>
    /// The vertical speed may still be near 0 when the dive begins, so a slow torso only counts as
    /// landed after this time.
    /// </summary>
    private const float ShortestFallSeconds = 0.2f;
    private const float RestSpeed = 1.5f;

    public bool triggerWithLegsToo;
    public float maxTime = 4;
    public CharacterMovementState? landState;

    /// <summary>Has no effect: the explosion is requested, but never created.</summary>
    public Explosion? spawnExplosionOnLand;

    private readonly GroundTouchWatch _touches = new();

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        _touches.Track(character.LeftHand, character.RightHand);
        if (triggerWithLegsToo) _touches.Track(character.LeftLeg, character.RightLeg);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        // The landing is tested first, so it wins even when the time is up. Running out of time
        // ends the state without landState.
        if (_touches.HasTouchedWithin(TouchMemorySeconds) || HasComeToRest(character, time)) Land(character);
        else if (time > maxTime) character.ExitState();
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.ExitState(character, input, physics, time);
        ClearTouchTrackers();
    }

    public void ClearTouchTrackers() => _touches.Clear();

    /// <summary>
    /// With a vertical speed of -1, this is false at 0.1 s and true at 0.3 s. The sign doesn't
    /// matter, so a slow rise counts too.
    /// </summary>
    private static bool HasComeToRest(CharacterMovement character, float time) =>
        time > ShortestFallSeconds && MathF.Abs(character.Torso.Velocity.Y) < RestSpeed;

    private void Land(CharacterMovement character)
    {
        if (spawnExplosionOnLand != null) EffectsController.SpawnExplosion(spawnExplosionOnLand, character.BetweenHandsPosition, character);
        // Without a landState the dive still has to end here, or it would go on until maxTime.
        if (landState != null) character.PlayMovementState(landState, forceInterrupt: true, MoveObject);
        else character.ExitState();
    }
}
