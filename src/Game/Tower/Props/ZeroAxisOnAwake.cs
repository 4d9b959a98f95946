namespace CornerOffice.Tower;

/// <summary>Moves a new object to a fixed coordinate on one axis, such as into the lane or down to the floor.</summary>
public sealed class ZeroAxisOnAwake : Behaviour
{
    [Authored] private Axis _axis = Axis.Z;

    /// <summary>The coordinate on that axis.</summary>
    [Authored] private float _zeroValue;

    /// <summary>
    /// Whether y is a world coordinate only in levels that are seen from above. In levels that are seen from the side, floors are at any
    /// height, so y is then measured from the floor below the object.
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
