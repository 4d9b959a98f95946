namespace CornerOffice.Character;

/// <summary>A joint of a character's body. Its name decides to which groups it belongs, such as the arms or the left side.</summary>
public sealed class CharacterJoint
{
    public readonly ConfigurableJoint joint;
    public readonly Rigidbody rigidbody;
    public readonly bool isArm, isLeg, isLeft, isRight, isSpine, isHead;

    /// <summary>The next joint towards the torso, or null.</summary>
    public readonly ConfigurableJoint? previousJoint;

    /// <summary>The next joint away from the torso, or null. If there are several, it is one of them.</summary>
    public ConfigurableJoint? nextJoint;

    /// <summary>The drive that <see cref="SetStrength"/> multiplies. It begins as authored, and can be weakened for good.</summary>
    public JointDrive drive;

    public CharacterJoint(ConfigurableJoint joint)
    {
        this.joint = joint;
        rigidbody = joint.RequireComponent<Rigidbody>();
        drive = joint.AngularXDrive;
        previousJoint = joint.ConnectedBody!.GetComponent<ConfigurableJoint>();
        isArm = IsCalled("arm", "shoulder");
        isLeg = IsCalled("leg", "foot", "thigh");
        isLeft = IsCalled("left");
        isRight = IsCalled("right");
        isSpine = IsCalled("spine");
        isHead = IsCalled("head");
    }

    public void SetStrength(float m) =>
        joint.AngularXDrive = joint.AngularYZDrive = new(drive.spring * m, drive.damper * m, drive.maxForce * m);

    private bool IsCalled(params ReadOnlySpan<string> words)
    {
        foreach (var word in words)
            if (joint.Name.Contains(word, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }
}
