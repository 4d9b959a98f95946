namespace CornerOffice.Tower;

/// <summary>Turns a hinged door back to its first angle whenever it is enabled, so that its joint is at rest there.</summary>
public sealed class ResetDoorHingeJoint : Behaviour
{
    private Quaternion _localRotation;

    protected override void OnCreate() => _localRotation = Transform.LocalRotation;
    protected override void OnEnable() => Transform.LocalRotation = _localRotation;
}
