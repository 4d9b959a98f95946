namespace CornerOffice.Character;

/// <summary>Increases the upward spring of a joint from almost nothing, so that what hangs on it rises softly.</summary>
public sealed class IncreaseJointDrive : Behaviour
{
    [Authored] private float _targetForce = 300;
    [Authored] private float _increaseSpeed = 50;

    private ConfigurableJoint _joint = null!;

    protected override void OnBegin()
    {
        _joint = RequireComponent<ConfigurableJoint>();
        _joint.YDrive = _joint.YDrive with { spring = 1 };
    }

    protected override void OnFrame()
    {
        var step = _increaseSpeed * Time.CappedDelta;
        _joint.YDrive = _joint.YDrive with { spring = Mathf.MoveTowards(_joint.YDrive.spring, _targetForce, step) };
    }
}
