namespace CornerOffice.States;

/// <summary>
/// Moves the character to the left or right, as in a run, a limp or a steered jump. The torso is moved directly, and the legs only look
/// as if they walked.
/// </summary>
public class MobileMovementState : CharacterMovementState
{
    public const float StopRate = 24;

    private const float FeelerRadius = 0.12f;
    private const float FeelerLength = 1.5f;
    private const float Slope = 0.1f;

    /// <summary>How fast the speed approaches the wanted one.</summary>
    public float lerpSpeedStrength = 12;
    public float runSpeedM = 1;
    public bool tryRunUpSlopes = true;

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (WantsToMove(character, input)) Run(character, input);
        else character.Torso.EaseX(0, StopRate);
        if (takeFullControl && input.PressPrimaryFixedUpdate()) Attack(character);
    }

    public void LerpToVelocity(CharacterMovement character, Vector3 velocity) => character.Torso.Ease(velocity, lerpSpeedStrength);
    public void LerpToVelocity(CharacterMovement character, float velocityX) => character.Torso.EaseX(velocityX, lerpSpeedStrength);

    private static bool WantsToMove(CharacterMovement character, CharacterInput input) =>
        input.HoldsSideways() ||
        (character.IsWalkingOnXZPlane && input.CameraNormalisedXZDirection != Vector3.Zero);

    private void Run(CharacterMovement character, CharacterInput input)
    {
        character.CalculateFacingDirection();
        var speed = character.RunSpeed * runSpeedM;
        var direction = DirectionOf(character, input);
        var slope = tryRunUpSlopes ? FindSlope(character.Torso) : 0;
        if (slope * direction > Slope) LerpToVelocity(character, new Vector3(0.7f * speed * direction, MathF.Abs(slope) * speed, 0));
        else LerpToVelocity(character, speed * direction);
    }

    /// <summary>
    /// Returns the direction to run in, along x. In levels that are seen from above it can be 0, because a hero who moves away from the
    /// viewer holds neither left nor right.
    /// </summary>
    private static float DirectionOf(CharacterMovement character, CharacterInput input)
    {
        if (character.IsWalkingOnXZPlane) return input.CameraNormalisedXZDirection.X;
        if (!input.HoldingLeft()) return 1;
        return input.HoldingRight() ? character.FacingDirection : -1;
    }

    /// <summary>Returns how steeply the fixed ground rises to the right.</summary>
    private static float FindSlope(Rigidbody torso)
    {
        var middle = torso.Transform.TransformPoint(torso.CenterOfMass + Vector3.Down * 0.1f);
        if (!FeelGround(middle + Vector3.Left * 0.25f, out var left) || !FeelGround(middle + Vector3.Right * 0.25f, out var right))
            return 0;
        var way = left.Point.To(right.Point);
        return way == Vector3.Zero ? 0 : way.Normalized.Y;
    }

    private static bool FeelGround(Vector3 from, out RaycastHit ground) =>
        Physics.SphereCast(from, FeelerRadius, Vector3.Down, out ground, FeelerLength, LayerMasks.Footing) && ground.Rigidbody == null;

    private void Attack(CharacterMovement character)
    {
        ReleaseControl();
        character.TryAttack(0, true);
    }
}
