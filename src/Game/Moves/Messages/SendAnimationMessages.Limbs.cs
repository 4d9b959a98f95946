namespace CornerOffice.Moves;

/// <content>Messages that push arms, legs and head. The joints only follow the pose of the clip. These pushes make hits fast.</content>
public sealed partial class SendAnimationMessages
{
    // Points at which a lower leg or arm is pushed, in its own space.
    private static readonly Vector3 _ankle = new(0, 0.3f, 0);
    private static readonly Vector3 _aboveKnee = new(0, -0.3f, 0);
    private static readonly Vector3 _wrist = _ankle;

    public void KickLeftLegForward() => Kick(_movement.LeftLeg, Forward * 45, 0.14f);
    public void KickRightLegForward() => Kick(_movement.RightLeg, Forward * 45, 0.14f);
    public void KickLeftLegForwardAndUp() => Kick(_movement.LeftLeg, (Forward + Vector3.Up) * 40, 0.16f);
    public void KickRightLegForwardAndUp() => Kick(_movement.RightLeg, (Forward + Vector3.Up) * 40, 0.16f);
    public void KickLeftLegBack() => Kick(_movement.LeftLeg, Forward * -45, 0.14f);
    public void KickRightLegBack() => Kick(_movement.RightLeg, Forward * -45, 0.14f);
    public void KickLeftLegUp() => KickUp(_movement.LeftLeg);
    public void KickRightLegUp() => KickUp(_movement.RightLeg);

    /// <summary>Lifts the front leg: the left one if the character faces right, and the right one if not.</summary>
    public void FrontFootForward()
    {
        if (_movement.FacingDirection > 0) KickLeftLegUp();
        else KickRightLegUp();
    }

    /// <summary>Pulls the body after its left foot.</summary>
    public void PullLeftLegForward()
    {
        _movement.AddVelocityToAllBodies(Forward * 6);
        Push(_movement.Torso, Vector3.Up * 25, 0.44f, Vector3.Zero);
        Push(_movement.LeftLeg, Forward * 45, 0.44f, new(0, 0.5f, 0));
        Push(_movement.LeftLeg, Forward * -13, 0.44f, new(0, -0.5f, 0));
    }

    public void PowerKickLeftLegForward()
    {
        _movement.AddVelocityToAllBodies((Ahead + Vector3.Up) * 4);
        Push(_movement.LeftLeg, Ahead * 15, 0.44f, new(0, 0.5f, 0));
    }

    public void PowerKickRightLegForward()
    {
        _movement.AddVelocityToAllBodies(Ahead * 4);
        Push(_movement.RightLeg, Ahead * 25, 0.24f, new(0, 0.5f, 0));
    }

    public void StepLeftLegSlow() => Step(_movement.LeftLeg, time: 0.3f, torque: -12, torqueTime: 0.2f);
    public void StepRightLegSlow() => Step(_movement.RightLeg, time: 0.3f, torque: -12, torqueTime: 0.2f);
    public void StepLeftLeg(float forceDuration) => Step(_movement.LeftLeg, forceDuration, -17, forceDuration * 0.66f);
    public void StepRightLeg(float forceDuration) => Step(_movement.RightLeg, forceDuration, -17, forceDuration * 0.66f);
    public void PushLeftLeg(AnimationMessageData data) => PushLeg(_movement.LeftThigh, _movement.LeftLeg, data);
    public void PushRightLeg(AnimationMessageData data) => PushLeg(_movement.RightThigh, _movement.RightLeg, data);

    public void PunchLeftHand(AnimationMessageData data) => Punch(_movement.LeftHand, data);
    public void PunchRightHand(AnimationMessageData data) => Punch(_movement.RightHand, data);
    public void PushLeftHandUp(AnimationMessageData? data) => PushHandUp(_movement.LeftHand, data);

    public void PushRightHandUp(AnimationMessageData? data)
    {
        if (data is null) Log.Error($" PushRightHandUp, null data {_movement.CurrentMovementState?.fullBodyAnimationState}", this);
        PushHandUp(_movement.RightHand, data);
    }

    /// <summary>Pushes the left hand, and the whole body after it.</summary>
    public void HaymakerLeftHand()
    {
        _movement.AddVelocityToAllBodies(Vector3.Up * 3 + Ahead * 2);
        Push(_movement.LeftHand, Ahead * 50, 0.2f, _wrist);
    }

    public void PushHandsDown() => PushBothHands(Vector3.Down * 100 + Ahead * 40, 0.2f);
    public void PushHandsForward() => PushBothHands(Ahead * 90, 0.15f);
    public void PushHands(AnimationMessageData data) => PushBothHands(Vector3.Up * data.force.Y + Ahead * data.force.X, data.time);

    public void PushHeadForward(AnimationMessageData? data)
    {
        if (data is null)
        {
            Log.Info($"Push head forward  .... no data{StateName}");
            Accelerate(_movement.Head, Ahead * 100, 0.15f);
            return;
        }
        if (data.time > 0) Accelerate(_movement.Head, Along(data.force) / data.time, data.time);
        _movement.Head.AddForce(Along(data.instantForce), ForceMode.VelocityChange);
    }

    private void Kick(Rigidbody leg, Vector3 force, float time) => Push(leg, force * _walkForcesM, time, _ankle);

    private void KickUp(Rigidbody leg)
    {
        AddTorqueForTime.AddTorque(leg.GameObject, Axis.X, -17, 0.14f);
        Push(leg, Vector3.Up * (30 * _walkForcesM), 0.14f, _aboveKnee);
    }

    private void Step(Rigidbody leg, float time, float torque, float torqueTime)
    {
        Push(leg, Ahead * (45 * _walkForcesM), time, _ankle);
        AddTorqueForTime.AddTorque(leg.GameObject, Axis.X, torque, torqueTime);
        Push(leg, Vector3.Up * (30 * _walkForcesM), time, _aboveKnee);
    }

    private void PushLeg(Rigidbody thigh, Rigidbody leg, AnimationMessageData data)
    {
        if (data.speed != 0) AddTorqueForTime.AddRelativeTorque(thigh.GameObject, Axis.X, data.speed, data.time);
        Push(leg, Turned(data.force) * _walkForcesM, data.time, _ankle);
        var shin = leg.Transform.TransformPoint(new(0, 0.4f, 0.2f));
        leg.AddForceAtPosition(Turned(data.instantForce), shin, ForceMode.VelocityChange);
    }

    private void Punch(Rigidbody arm, AnimationMessageData data)
    {
        arm.Velocity += Along(data.instantForce);
        Push(arm, Forward * data.force.X, 0.2f, _wrist);
        Push(_movement.Torso, Vector3.Up * data.force.Y, 0.12f, new(0, 0.3f, 0));
    }

    private void PushHandUp(Rigidbody arm, AnimationMessageData? data)
    {
        if (data is null)
        {
            Push(arm, Vector3.Up * 150, 0.2f, _wrist);
            return;
        }
        arm.AddForce(Along(data.instantForce), ForceMode.VelocityChange);
        if (data.time > 0) AddForceForTime.AddForce(arm.GameObject, Along(data.force), _wrist, data.time, true);
    }

    private void PushBothHands(Vector3 force, float time)
    {
        Push(_movement.LeftHand, force, time, _wrist);
        Push(_movement.RightHand, force, time, _wrist);
    }
}
