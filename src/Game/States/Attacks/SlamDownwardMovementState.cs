namespace CornerOffice.States;

/// <summary>Slams the ground with the butt or with both arms. Messages of the clip make enemies fall, and hurt them.</summary>
public sealed class SlamDownwardMovementState : RepeatedBlowMovementState
{
    private const float TouchMemory = 0.1f;

    /// <summary>
    /// The acceleration toward the ground, from the clip's call for the slam until the ground is hit. If the last slam doesn't end the
    /// state, the acceleration goes on until the state ends.
    /// </summary>
    public Vector3 slamForce = Vector3.Down;

    /// <summary>The speed of the rebound.</summary>
    public Vector3 bounceForce = Vector3.One;

    /// <summary>Has no effect: the explosion is requested, but never created.</summary>
    public Explosion? explosion;

    /// <summary>Has no effect: the blast is requested, but never created.</summary>
    public DirectionalBlast? directionalBlast;
    public int slamCount = 1;
    public bool triggerWithLegsToo;
    public bool isButtSlam;
    public bool isArmSlam;

    private readonly GroundTouchWatch _touches = new();

    /// <summary>Begins to watch for the ground.</summary>
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        base.PerformAction(character, physics, data);
        ClearTouchTrackers();
        if (isButtSlam) _touches.Track(character.Torso);
        else _touches.Track(character.LeftHand, character.RightHand);
        if (triggerWithLegsToo) _touches.Track(character.LeftLeg, character.RightLeg);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.ExitState(character, input, physics, time);
        ClearTouchTrackers();
    }

    public void ClearTouchTrackers() => _touches.Clear();

    protected override void Strike(CharacterMovement character, CharacterPhysics physics, float time)
    {
        Push(character, slamForce * Time.Delta, new(0, -0.3f, -0.1f));
        if (!_touches.HasTouchedWithin(TouchMemory) || !FindGround(character, out var ground)) return;

        StopSideways(character.Torso);
        Push(character, bounceForce, new(0, 0.6f, -0.1f));
        MakeImpact(character, ground);
        if (--slamCount > 0)
        {
            ClearTouchTrackers();
            WindUpAgain(physics, time);
        }
        else if (exitStateImmediately)
        {
            character.ExitState();
        }
        else
        {
            ClearTouchTrackers();
        }
    }

    private void Push(CharacterMovement character, Vector3 push, Vector3 seat)
    {
        if (isButtSlam) character.Torso.PushAt(seat, push, ForceMode.VelocityChange);
        if (!isArmSlam) return;
        var chest = character.Torso.Transform.TransformPoint(new(0, 0.3f));
        character.LeftHand.AddForceAtPosition(push, chest, ForceMode.VelocityChange);
        character.RightHand.AddForceAtPosition(push, chest, ForceMode.VelocityChange);
    }

    private bool FindGround(CharacterMovement character, out RaycastHit ground)
    {
        var from = isArmSlam ? character.BetweenHandsPosition + Vector3.Up * 0.5f : character.Torso.WorldCenterOfMass;
        return Physics.SphereCast(from, 0.1f, Vector3.Down, out ground, 1.5f, LayerMasks.Footing);
    }

    private void MakeImpact(CharacterMovement character, RaycastHit ground)
    {
        var point = ground.Point.PlusY(0.05f);
        MakeRing(point);
        if (explosion != null) EffectsController.SpawnExplosion(explosion, point, character);
        if (directionalBlast != null)
            EffectsController.MakeDirectionalBlast(character, directionalBlast, point, character.XZFacingDirection);
    }
}
