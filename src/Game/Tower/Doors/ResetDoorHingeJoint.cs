namespace CornerOffice.Tower;

/// <summary>Turns a hinged door back to its first angle whenever the door is enabled. At that angle, the door's joint is at rest.</summary>
public sealed class ResetDoorHingeJoint : Behaviour
{
    private Quaternion _localRotation;

    protected override void OnCreate() => _localRotation = Transform.LocalRotation;
    protected override void OnEnable() => Transform.LocalRotation = _localRotation;
}
