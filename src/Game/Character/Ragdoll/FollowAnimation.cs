namespace CornerOffice.Character;

/// <summary>Makes the joint of a body pull it into the pose of the animated bone with the same name.</summary>
public sealed class FollowAnimation : Behaviour
{
    // A limb follows its target with a delay of damper / spring seconds. So the target is moved ahead by that time, but by FarthestLead
    // degrees at most. A target that turns by more than Jump degrees in one step, as in a punch, is not moved ahead, because that would
    // make the punch land later, not earlier.
    private const float FarthestLead = 45;
    private const float Jump = 25;

    private Animator _skeleton = null!;
    private ConfigurableJoint _joint = null!;
    private int _bone;
    private Quaternion _rest;
    private Quaternion _lastTurn;

    private Transform Parent => _joint.ConnectedBody!.Transform;

    protected override void OnCreate()
    {
        _skeleton = RequireComponentInParent<CharacterPhysics>().animator;
        _joint = RequireComponent<ConfigurableJoint>();
        _bone = Animator.FindBone(GameObject.Name);
        _rest = Quaternion.Inverse(Parent.Rotation) * Transform.Rotation;
        _lastTurn = _skeleton.GetBoneTurn(_bone);
    }

    protected override void OnPhysicsStep()
    {
        var turn = _skeleton.GetBoneTurn(_bone);
        _joint.TargetRotation = Quaternion.Inverse(Lead(turn) * turn);
        _lastTurn = turn;
    }

    /// <summary>Puts the body into the animated pose at once.</summary>
    public void SnapToRotation()
    {
        _lastTurn = _skeleton.GetBoneTurn(_bone);
        _joint.TargetRotation = Quaternion.Inverse(_lastTurn);
        Transform.Rotation = Parent.Rotation * _rest * _lastTurn;
        Transform.Position += Parent.TransformPoint(_joint.ConnectedAnchor) - Transform.TransformPoint(_joint.Anchor);
    }

    private Quaternion Lead(Quaternion turn)
    {
        var drive = _joint.AngularXDrive;
        (turn * Quaternion.Inverse(_lastTurn)).ToAngleAxis(out var degrees, out var axis);
        if (degrees > 180) (degrees, axis) = (360 - degrees, -axis);
        if (degrees > Jump || drive.spring <= 0) return Quaternion.Identity;
        return Quaternion.AngleAxis(MathF.Min(degrees * drive.damper / drive.spring / Time.Delta, FarthestLead), axis);
    }
}
