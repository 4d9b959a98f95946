namespace CornerOffice.States;

/// <summary>
/// The character hangs from a <see cref="HangableObject"/> while the player holds up, and can swing on it. If the player lets go far out
/// in a swing, and holds left or right in the same direction, the character jumps off that way.
/// </summary>
public sealed class HangFromPointMovementState : HangingMovementState
{
    private const float SecondHandSeconds = 0.54f;

    private HangableObject? _hangableObject;

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        var isSticking = character.HandsAreSticking();
        if (time < ReachSeconds && !isSticking) ReachUp(character);
        else if (input.HoldingDown() || (time > CatchSeconds && !input.HoldingUp()))
        {
            LetGo(character);
            if (!input.HoldingDown()) JumpOff(character, input);
            return;
        }
        else if (time > GiveUpSeconds && !isSticking)
        {
            LetGo(character);
            return;
        }
        else if (time > SecondHandSeconds) GropeWithFreeHand(character);

        EaseLegs(physics, legJointFollowForceM, rate: 1);
        EaseSpine(physics, 0);
        TireArms(character, physics, time);
        if (HandleButtons(character, input)) return;

        if (_hangableObject == null) _hangableObject = character.GetLastCalculatedHangableObject();
        Catch(character, input, _hangableObject == null ? null : _hangableObject.Collider, time);
        if (time > CatchSeconds && isSticking && input.HoldsSideways()) Swing(character, input);
    }

    private static void JumpOff(CharacterMovement character, CharacterInput input)
    {
        var up = character.Torso.Transform.Up;
        var isUpsideDown = up.Y < -0.5f;
        Log.Info($"Jump ? x {up.X}");
        if (input.HoldingLeft() && (up.X > 0.4f || isUpsideDown))
        {
            Log.Info("Jump Left");
            character.AddVelocityToAllBodies(new(-1, 5));
        }
        if (input.HoldingRight() && (up.X < -0.4f || isUpsideDown))
        {
            Log.Info("Jump right");
            character.AddVelocityToAllBodies(new(1, 5));
        }
    }

    private void GropeWithFreeHand(CharacterMovement character)
    {
        if (_hangableObject == null || (character.LeftHandIsSticking() && character.RightHandIsSticking())) return;
        var arm = character.LeftHandIsSticking() ? character.RightHand : character.LeftHand;
        var way = (_hangableObject.Transform.Position - arm.WorldCenterOfMass).Normalized;
        arm.AddForce(way * ((MathF.Sin(20 * Time.Now) + 1) * 30 * Time.Delta), ForceMode.Impulse);
    }

    private void Swing(CharacterMovement character, CharacterInput input)
    {
        var strength = character.Torso.Transform.Up.Y > -0.3f ? 1 : 0.5f;
        var swing = strength * HoldDirection * (input.HoldingRight() ? 1 : -1);
        Pitch(character.Torso, -swing);
        Pitch(character.LeftLeg, 0.3f * swing);
        Pitch(character.RightLeg, 0.3f * swing);
    }
}
