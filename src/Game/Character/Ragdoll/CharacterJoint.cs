namespace CornerOffice.Character;

/// <summary>A driven joint of a figure, and the groups that its name puts it in.</summary>
public sealed class CharacterJoint
{
    public readonly ConfigurableJoint joint;
    public readonly Rigidbody rigidbody;
    public readonly bool isArm, isLeg, isLeft, isRight, isSpine, isHead;

    /// <summary>The joint that carries this one, if any.</summary>
    public readonly ConfigurableJoint? previousJoint;

    /// <summary>A joint that this one carries.</summary>
    public ConfigurableJoint? nextJoint;

    /// <summary>As authored: what every later drive is a multiple of.</summary>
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
