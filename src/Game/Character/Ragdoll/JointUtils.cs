namespace CornerOffice.Character;

/// <summary>Creates joints during the game, such as those for grabs and held weapons.</summary>
public static class JointUtils
{
    private const float UsualMass = 0.35f;

    /// <summary>
    /// Creates a joint between the origin of an object and a point of another body, or a point of the world if that body is null.
    /// </summary>
    public static ConfigurableJoint CreateJoint(GameObject thisObject, Rigidbody? connectedBody, Vector3 connectedAnchor,
        bool freezeMotion, float motionDrive, float angularDrive) =>
        CreateJoint(thisObject, connectedBody, Vector3.Zero, connectedAnchor, freezeMotion, false, motionDrive, angularDrive);

    /// <summary>
    /// Creates a joint between a point of an object and a point of another body, or a point of the world if that body is null. The object
    /// gets a body if it has none. Axes that are not frozen are pulled by springs. <paramref name="freezeAngle"/> has no effect without
    /// <paramref name="freezeMotion"/>.
    /// </summary>
    public static ConfigurableJoint CreateJoint(GameObject thisObject, Rigidbody? connectedBody, Vector3 anchor, Vector3 connectedAnchor,
        bool freezeMotion, bool freezeAngle, float motionDrive, float angularDrive)
    {
        if (thisObject.GetComponent<Rigidbody>() == null) thisObject.AddComponent<Rigidbody>().Mass = UsualMass;

        var joint = thisObject.AddComponent<ConfigurableJoint>();
        joint.AngularXDrive = joint.AngularYZDrive = new(angularDrive, angularDrive / 100);
        if (freezeMotion) LockMotion(joint);
        else joint.XDrive = joint.YDrive = joint.ZDrive = new(motionDrive, motionDrive / 100);
        if (freezeMotion && freezeAngle) joint.AngularXMotion = joint.AngularYMotion = joint.AngularZMotion = JointMotion.Locked;
        joint.ConnectedBody = connectedBody;
        joint.Anchor = anchor;
        joint.ConnectedAnchor = connectedAnchor;
        return joint;
    }

    /// <summary>Creates an invisible handle at a point of a body. Springs pull the body to it until the handle is destroyed.</summary>
    public static GameObject CreateHold(Rigidbody held, Vector3 localOffset, float force)
    {
        var hold = new GameObject("ForcePush");
        hold.Transform.SetPositionAndRotation(held.Transform.TransformPoint(localOffset), held.Rotation);
        hold.AddComponent<Rigidbody>().IsKinematic = true;
        CreateJoint(hold, held, localOffset, freezeMotion: false, motionDrive: force, angularDrive: force);
        return hold;
    }

    /// <summary>Changes the linear springs of a joint over some seconds, and can lock the joint at the end.</summary>
    public static IEnumerator EditJointMotionDriveOverTime(ConfigurableJoint joint, float targetValue, float duration, bool freezeAtEnd)
    {
        var start = Time.Now;
        var startValue = joint.XDrive.spring;
        while (joint != null && Time.Now - start < duration)
        {
            SetSprings(joint, Mathf.Lerp(startValue, targetValue, (Time.Now - start) / duration));
            yield return Wait.PhysicsStep;
        }
        if (joint == null) yield break;
        SetSprings(joint, targetValue);
        if (freezeAtEnd) LockMotion(joint);
    }

    private static void SetSprings(ConfigurableJoint joint, float spring)
    {
        joint.XDrive = joint.XDrive with { spring = spring };
        joint.YDrive = joint.YDrive with { spring = spring };
        joint.ZDrive = joint.ZDrive with { spring = spring };
    }

    private static void LockMotion(ConfigurableJoint joint) => joint.XMotion = joint.YMotion = joint.ZMotion = JointMotion.Locked;
}
