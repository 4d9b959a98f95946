namespace CornerOffice.Character;

/// <summary>
/// Keeps an object's depth, height or rotation while its parent moves, for example for a shadow, or a sign on an elevator.
/// </summary>
public sealed class HoldInZPositionAndRotation : Behaviour
{
    [Authored] private Vector3 _localPosition;

    /// <summary>
    /// Whether the object stays between two storeys, at a fixed height relative to the floor of the storey that its parent is on.
    /// </summary>
    [Authored] private bool _holdPositionBetweenFloors;
    [Authored] private float _belowFloorYHeight = -0.6f;

    /// <summary>
    /// Whether the object moves to the authored <see cref="_localPosition"/>, instead of keeping the position that it has in its parent.
    /// </summary>
    [Authored] private bool _assignLocalPositionAtStart;
    [Authored] private bool _holdZ = true;
    [Authored] private bool _holdY;
    [Authored] private bool _holdRotation = true;

    private Vector3 _startPosition;
    private Quaternion _startRotation;

    protected override void OnCreate()
    {
        (_startPosition, _startRotation) = (Transform.Position, Transform.Rotation);
        if (!_assignLocalPositionAtStart) _localPosition = Transform.LocalPosition;
    }

    protected override void OnLateFrame()
    {
        var above = Transform.Parent!;
        var position = above.TransformPoint(_localPosition);
        var rotation = _holdRotation ? _startRotation : Transform.Rotation;
        if (_holdZ) position.Z = _startPosition.Z;
        if (_holdPositionBetweenFloors)
        {
            position.Y = _belowFloorYHeight + MathF.Floor(above.Position.Y / FloorHolder.StoreyHeight) * FloorHolder.StoreyHeight;
            rotation = Quaternion.Identity;
        }
        else if (_holdY) position.Y = _startPosition.Y;
        Transform.SetPositionAndRotation(position, rotation);
    }
}
