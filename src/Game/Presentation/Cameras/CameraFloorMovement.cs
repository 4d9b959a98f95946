namespace CornerOffice.Presentation;

/// <summary>
/// Moves the camera's rig through the tower. It follows the highest hero from floor to floor. Within limits, it also follows the first
/// player's hero sideways, or the next player's if that hero has fallen.
/// </summary>
public sealed partial class CameraFloorMovement : SingletonBehaviour<CameraFloorMovement>
{
    /// <summary>The speed up and down, in units per second. The camera is faster while it is far away from the hero.</summary>
    [Authored] private float _speed = 1.5f;

    /// <summary>How far the lower edge of the view lies above the floor. A negative value puts it below the floor.</summary>
    [Authored] private float _cameraOffset = -2.25f;

    /// <summary>Whether the camera can move higher than where it started.</summary>
    [Authored] private bool _canMoveUp = true;

    /// <summary>
    /// Whether the camera moves up and down with the heroes' storeys. If neither this nor <see cref="_canFollowYWithoutFloorHeight"/> is
    /// true, the camera only moves up, one storey for each call of <see cref="GoUpOneFloor"/>.
    /// </summary>
    [Authored] private bool _canFollowHero;
    [Authored] private bool _canFollowHeroX;

    /// <summary>Whether the camera follows the exact position of the hero instead of the storey.</summary>
    [Authored] private bool _canFollowYWithoutFloorHeight;

    /// <summary>Whether the camera stays at a fixed height above the highest hero's storey, even on a floor with several storeys.</summary>
    [Authored] private bool _followExactFloorY;

    /// <summary>The camera's distance from the middle, as a fraction of the hero's distance, from 0 to 1.</summary>
    [Authored] private float _heroXFollowM = 0.8f;

    /// <summary>The highest x position to which the camera follows a hero.</summary>
    [Authored] private float _maxHeroX = 2;

    /// <summary>The lowest x position to which the camera follows a hero.</summary>
    [Authored] private float _minHeroX = -15;

    /// <summary>The distance from the middle within which a hero can move without moving the camera.</summary>
    [Authored] private float _heroXCenterZone = 3;

    /// <summary>The speed to the left and right, in units per second.</summary>
    [Authored] private float _xFollowSpeed = 7;

    /// <summary>Whether the left limit follows the hero, so that the camera can't go far back to the left.</summary>
    [Authored] private bool _lockXBehindHero;

    private Vector3 _startPosition;
    private Vector3 _targetPosition;
    private Transform? _forceFollowTransform;
    private bool _gifMode;
    private bool _lockPosition;
    private float _lockedXPosition;

    /// <summary>
    /// Whether the camera follows the heroes. It doesn't while it is disabled, locked or used for filming, or while it follows another
    /// object.
    /// </summary>
    public bool IsFollowingHeroes => Enabled && !_lockPosition && !_gifMode && _forceFollowTransform == null;

    /// <summary>Whether the camera moves up and down with the heroes.</summary>
    public bool ClimbsWithHeroes => _canFollowHero;

    private static Unit? MainHero => UnitManager.HasInstance ? UnitManager.Instance.GetLeadingHero() : null;

    protected override void OnBegin() => _startPosition = _targetPosition = Transform.Position;

    protected override void OnFrame()
    {
        if (PlayerManager.PlayerCount == 0) return;
        if (_lockPosition) MoveX(_lockedXPosition, _xFollowSpeed);
        else if (_gifMode) FollowExactly();
        else
        {
            if (_canFollowHero) FollowFloors();
            else ClimbToTarget();
            if (_canFollowHeroX) FollowSideways();
        }
    }

    /// <summary>Moves the camera to a height at once. Later calls of <see cref="GoUpOneFloor"/> start from this height.</summary>
    public void IntialiseCameraBaseHeight(float y)
    {
        Transform.Position = Transform.Position.WithY(y);
        _startPosition = _targetPosition = Transform.Position;
    }

    public void GoUpOneFloor()
    {
        if (_canMoveUp) _targetPosition += Vector3.Up * StoreyHeight;
    }

    /// <summary>Makes the camera follow an object instead of the heroes. With null, the camera follows the heroes again.</summary>
    public void SetForceFollowTransform(Transform? followTransform) => _forceFollowTransform = followTransform;

    /// <summary>Moves the camera to an x position and keeps it there, or releases it.</summary>
    public void SetLockX(float lockedXPosition, bool isLocked) => (_lockedXPosition, _lockPosition) = (lockedXPosition, isLocked);

    /// <summary>
    /// Sets whether the first player's hero always stays in the middle between the left and right edges of the view, for filming.
    /// </summary>
    public void SetGifMode(bool shouldSet) => _gifMode = shouldSet;

    public void SetFollowExactFloorY(bool shouldSet) => _followExactFloorY = shouldSet;

    private void ClimbToTarget()
    {
        if (!ExperienceUI.HasInstance || ExperienceUI.Instance.AnyPromotionDoorsActive || ExperienceUI.Instance.IsLevelExitActive) return;
        if (Transform.Position.Y >= _targetPosition.Y) return;
        MoveY(_targetPosition.Y, _speed);
        Transform.Position = new(_startPosition.X, Transform.Position.Y, _startPosition.Z);
    }

    private void FollowSideways()
    {
        if (MainHero is not { } hero) return;
        var x = _forceFollowTransform == null ? hero.SeenPosition.X : _forceFollowTransform.Position.X;
        if (_canFollowYWithoutFloorHeight) FollowFreely(x);
        else MoveX(MathF.Abs(x) < _heroXCenterZone ? 0 : Mathf.Clamp(x * _heroXFollowM, _minHeroX, _maxHeroX), _xFollowSpeed);
        if (_lockXBehindHero) _minHeroX = MathF.Max(_minHeroX, x - BehindHero);
    }

    private void FollowFreely(float x)
    {
        if (FindFollowed(out var y, out _)) MoveY(y, _speed / 2);
        Transform.Position = new(x, Transform.Position.Y, 0);
    }

    private void MoveX(float x, float speed) =>
        Transform.Position = Transform.Position.WithX(Mathf.MoveTowards(Transform.Position.X, x, speed * Time.Delta));

    private void MoveY(float y, float speed) =>
        Transform.Position = Transform.Position.WithY(Mathf.MoveTowards(Transform.Position.Y, y, speed * Time.Delta));
}
