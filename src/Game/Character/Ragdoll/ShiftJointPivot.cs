namespace CornerOffice.Character;

/// <summary>Switches a joint between two anchor points on the connected body, and moves smoothly from one to the other.</summary>
public sealed class ShiftJointPivot : Behaviour
{
    [Authored] private Vector3 _targetConnectedAnchor;
    [Authored] private float _shiftSpeed;

    private ConfigurableJoint _joint = null!;
    private Vector3 _startingConnectedAnchor;
    private float _shift;
    private bool _shifted;

    protected override void OnBegin()
    {
        _joint = RequireComponent<ConfigurableJoint>();
        _startingConnectedAnchor = _joint.ConnectedAnchor;
    }

    protected override void OnFrame()
    {
        var goal = _shifted ? 1 : 0;
        if (_shift == goal) return;
        _shift = Mathf.MoveTowards(_shift, goal, _shiftSpeed * Time.Delta);
        _joint.ConnectedAnchor = Vector3.Lerp(_startingConnectedAnchor, _targetConnectedAnchor, _shift);
    }

    public void ShiftToAlternatePivot() => _shifted = true;
    public void ShiftToOriginalPivot() => _shifted = false;
}
