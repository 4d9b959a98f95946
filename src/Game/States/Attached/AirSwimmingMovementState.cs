namespace CornerOffice.States;

/// <summary>Moves a weightless hero through the air, head first and stroke by stroke.</summary>
public sealed class AirSwimmingMovementState : CharacterMovementState
{
    private const float MinSteering = 0.2f;
    private const float FirstStrokeSeconds = 0.4f;

    /// <summary>The fraction of the clip in which the arms pull.</summary>
    private const float StrokeShare = 0.15f;

    private const float WaterDrag = 5;

    public float swimSpeed = 2;
    public float facingForce = 4;

    private float _swimAnimationSpeed;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        Log.Info("Air swimming now!!");
        base.EnterState(character, input, physics);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        var direction = FindDirection(input);
        var swims = direction.Magnitude > MinSteering;
        _swimAnimationSpeed = Mathf.Clamp01(_swimAnimationSpeed + (swims ? 3 : -3) * Time.Delta);
        physics.animator.Speed = Mathf.Clamp01(_swimAnimationSpeed + (swims ? 0.01f : 0.1f));
        physics.SetArmsJointForces(0.6f * _swimAnimationSpeed + 0.2f);
        BrakeSpin(character, rate: swims ? 25 : 12);

        if (swims) Swim(character, direction, isStroke: time > FirstStrokeSeconds && IsAtStroke(physics.animator));
        else character.BrakeTrunk(WaterDrag, WaterDrag);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        physics.animator.Speed = 1;
        base.ExitState(character, input, physics, time);
    }

    private static Vector3 FindDirection(CharacterInput input)
    {
        if (LevelManager.MovingOnXZ) return input.CameraNormalisedXZDirection;
        var x = (input.HoldingRight() ? 1 : 0) - (input.HoldingLeft() ? 1 : 0);
        var y = (input.HoldingUp() ? 1 : 0) - (input.HoldingDown() ? 1 : 0);
        return new Vector3(x, y).Normalized;
    }

    private static bool IsAtStroke(Animator animator)
    {
        var clip = animator.GetCurrentState();
        return clip.NormalizedTime % clip.Length < StrokeShare;
    }

    private static void BrakeSpin(CharacterMovement character, float rate)
    {
        var m = 1 - rate * Time.Delta;
        character.Torso.AngularVelocity *= m;
        character.Spine1.AngularVelocity *= m;
        character.Spine2.AngularVelocity *= m;
    }

    private void Swim(CharacterMovement character, Vector3 direction, bool isStroke)
    {
        if (isStroke)
        {
            character.Spine1.Ease(direction * swimSpeed, 22);
            character.Spine2.Ease(direction * swimSpeed, 22);
        }
        else
        {
            character.Torso.Brake(WaterDrag);
            character.Spine1.Brake(WaterDrag);
        }
        var sideways = MathF.Abs(direction.X);
        var chest = LevelManager.MovingOnXZ ? Vector3.Down : new(0, -sideways, 0.5f * sideways - direction.Y);
        character.Spine2.AddCouple(direction * facingForce, Vector3.Up);
        character.Spine2.AddCouple(chest * facingForce, Vector3.Forward);
    }
}
