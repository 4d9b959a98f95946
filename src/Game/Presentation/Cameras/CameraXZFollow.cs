namespace CornerOffice.Presentation;

/// <summary>The camera of levels that are seen from above. It stays over the middle of the heroes, within the walls of the room.</summary>
public sealed class CameraXZFollow : SingletonBehaviour<CameraXZFollow>
{
    /// <summary>
    /// Whether the camera follows the heroes. Otherwise it stands still, except that it moves to the right while the tracked object is
    /// far away.
    /// </summary>
    [Authored] private bool _followXZ = true;
    [Authored] private Transform? _trackingTransform;

    /// <summary>The distance from the camera above which the tracked object counts as far away.</summary>
    [Authored] private float _triggerDistanceMax = 6;

    /// <summary>How far the camera moves to the right while the tracked object is far away.</summary>
    [Authored] private float _shiftX = 12;
    [Authored] private float _followSpeed = 8;
    [Authored] private float _minX = float.NegativeInfinity;
    [Authored] private float _maxX = float.PositiveInfinity;
    [Authored] private float _minZ = float.NegativeInfinity;
    [Authored] private float _maxZ = float.PositiveInfinity;

    private Vector3? _originPosition;
    private Vector3 _targetPosition;

    /// <summary>Where the camera was placed. Other code may move it before its first frame, so this is stored on first use.</summary>
    private Vector3 Origin => _originPosition ??= Transform.Position;

    protected override void OnBegin()
    {
        if (_originPosition is null) _targetPosition = Origin;
    }

    protected override void OnFrame()
    {
        if (_followXZ) AimAtHeroes();
        else if (_trackingTransform != null) AimBeside(_trackingTransform);
        Transform.Position = Vector3.MoveTowards(Transform.Position, Clamp(_targetPosition), _followSpeed * Time.Delta);
    }

    /// <summary>Moves the camera over a position at once. It keeps the height and the z offset at which it was placed.</summary>
    public void SnapCamera(Vector3 pos)
    {
        Log.Info($"Snap camera  ??? {pos}");
        Transform.Position = _targetPosition = new(pos.X, Origin.Y, pos.Z + Origin.Z);
        Log.Info($"Snap camera {pos}");
    }

    /// <summary>Moves the camera over the heroes at once.</summary>
    public void SnapCamera()
    {
        AimAtHeroes();
        Transform.Position = _targetPosition;
    }

    private Vector3 Clamp(Vector3 pos) => new(Mathf.Clamp(pos.X, _minX, _maxX), pos.Y, Mathf.Clamp(pos.Z, _minZ, _maxZ));

    private void AimAtHeroes()
    {
        if (UnitManager.HasInstance && UnitManager.Instance.LivingHeroes.Count > 0)
            _targetPosition = UnitManager.Instance.GetHeroCenter().WithY(Origin.Y);
    }

    private void AimBeside(Transform tracked)
    {
        var isFar = Vector3.Distance(Transform.Position, tracked.Position) > _triggerDistanceMax;
        _targetPosition = isFar ? Origin + Vector3.Right * _shiftX : Origin;
    }
}
