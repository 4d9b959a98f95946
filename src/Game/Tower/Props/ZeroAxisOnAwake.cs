namespace CornerOffice.Tower;

/// <summary>Puts a new object on a line: into the lane, or down on the floor.</summary>
public sealed class ZeroAxisOnAwake : Behaviour
{
    [Authored] private Axis _axis = Axis.Z;
    [Authored] private float _zeroValue;

    /// <summary>Seen from the side, floors are at any height: there, y is measured from the floor below the object.</summary>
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
