namespace CornerOffice.Tower;

/// <summary>Moves a new object to a fixed coordinate on one axis, such as into the lane or down to the floor.</summary>
public sealed class ZeroAxisOnAwake : Behaviour
{
    [Authored] private Axis _axis = Axis.Z;

    /// <summary>The coordinate on <c>_axis</c>.</summary>
    [Authored] private float _zeroValue;

    /// <summary>
    /// Whether y is measured from the floor below the object in levels that are seen from the side. Floors can be at any height there.
    /// </summary>
    [Authored] private bool _onlyZeroYInXZ = true;

    protected override void OnCreate()
    {
        if (_axis == Axis.X) Transform.SetX(_zeroValue);
        else if (_axis == Axis.Z) Transform.SetZ(_zeroValue);
        else if (!_onlyZeroYInXZ || LevelManager.MovingOnXZ) Transform.SetY(_zeroValue);
        else StandOnFloor();
    }

    private void StandOnFloor()
    {
        const int floors = 1 << LayerNumbers.Ground | 1 << LayerNumbers.OneWayPlatform;
        if (Physics.SphereCast(Transform.Position.PlusY(0.4f), 0.2f, Vector3.Down, out var hit, 0.7f, floors))
            Transform.Position = hit.Point.PlusY(_zeroValue);
    }
}
