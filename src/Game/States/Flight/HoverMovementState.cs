namespace CornerOffice.States;

/// <summary>The character hangs in the air until the clip or another state ends this state.</summary>
public sealed class HoverMovementState : SlowMovementMovementState
{
    private const float SideX = 3;

    /// <summary>
    /// The height above the ground is also measured this far to either side, and the greatest height counts. So a desk below doesn't lift
    /// the character.
    /// </summary>
    private const float FeelerX = 1.5f;

    /// <summary>A push on the whole body at the start: x forward, y up.</summary>
    public Vector3 addInstantForce;

    public float hoverHeight = 3;
    public bool holdInXPosition = true;

    /// <summary>Whether the character floats to a place near the middle of the floor, on the side where it took off.</summary>
    public bool centerCharacter;

    /// <summary>A factor for the distance from the middle of the floor, if <see cref="centerCharacter"/> is set.</summary>
    public float centerSideM = 1;

    public float extraUpwardForce;
    public CharacterMovementState? exitToState;

    private float _originalXPosition;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        character.PushAlongFacing(addInstantForce);
        _originalXPosition = character.Position.X;
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        FaceTarget(character);
        character.MultiplyVelocities(1 - 2 * Time.Delta);
        character.AddVelocityToAllBodies(Vector3.Up * ((19 + extraUpwardForce) * Time.Delta));

        var height = MathF.Max(HeightAt(0), MathF.Max(HeightAt(FeelerX), HeightAt(-FeelerX)));
        var pull = new Vector3(20 * (GetTargetX(character) - character.Position.X), 13 + 40 * MathF.Max(0, hoverHeight - height));
        character.Torso.PushAt(Vector3.Up, pull * Time.Delta, ForceMode.VelocityChange);

        float HeightAt(float xOffset) => character.GetHeightOffGround(xOffset, excludeEnemies: false);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        character.QueueMovementState(exitToState);
        base.ExitState(character, input, physics, time);
    }

    private float GetTargetX(CharacterMovement character)
    {
        if (centerCharacter) return centerSideM * SideX * Mathf.Sign(_originalXPosition);
        return holdInXPosition ? _originalXPosition : character.Position.X;
    }

    private static void FaceTarget(CharacterMovement character)
    {
        if (character.AI is not { TargetUnit: not null } ai) return;
        if (character.WeaponVisibility.CurrentWeapon is not { IsTargetting: false }) character.ForceFacingDirection(ai.TargetUnitDirection);
    }
}
