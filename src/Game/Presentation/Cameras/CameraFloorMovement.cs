namespace CornerOffice.Presentation;

/// <summary>
/// Moves the camera's rig through the tower: up and down with the heroes, floor by floor, and sideways with the first of
/// them, within limits.
/// </summary>
public sealed partial class CameraFloorMovement : SingletonBehaviour<CameraFloorMovement>
{
    [Authored] private float _speed = 1.5f;

    /// <summary>From the camera's middle to where it looks, when the floor lies at the lower edge of the picture.</summary>
    [Authored] private float _cameraOffset = -2.25f;

    /// <summary>Otherwise it never rises above its first height.</summary>
    [Authored] private bool _canMoveUp = true;

    /// <summary>Rises and sinks with the heroes; otherwise only <see cref="GoUpOneFloor"/> lifts it.</summary>
    [Authored] private bool _canFollowHero;
    [Authored] private bool _canFollowHeroX;

    /// <summary>Keeps to the hero itself, whatever storey that is.</summary>
    [Authored] private bool _canFollowYWithoutFloorHeight;
    [Authored] private bool _followExactFloorY;

    /// <summary>How much of the hero's way to the side it goes along.</summary>
    [Authored] private float _heroXFollowM = 0.8f;
    [Authored] private float _maxHeroX = 2;
    [Authored] private float _minHeroX = -15;

    /// <summary>So near to the middle, the hero leaves it there.</summary>
    [Authored] private float _heroXCenterZone = 3;
    [Authored] private float _xFollowSpeed = 7;

    /// <summary>Never goes back to the left.</summary>
    [Authored] private bool _lockXBehindHero;

    private Vector3 _startPosition;
    private Vector3 _targetPosition;
    private Transform? _forceFollowTransform;
    private bool _gifMode;
    private bool _lockPosition;
    private float _lockedXPosition;

    /// <summary>Not while it is locked, follows something else, films, or was switched off.</summary>
    public bool IsFollowingHeroes => Enabled && !_lockPosition && !_gifMode && _forceFollowTransform == null;

    /// <summary>Rather than staying on one storey.</summary>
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

    /// <summary>Where it stands on the ground floor.</summary>
    public void IntialiseCameraBaseHeight(float y)
    {
        Transform.Position = Transform.Position.WithY(y);
        _startPosition = _targetPosition = Transform.Position;
    }

    public void GoUpOneFloor()
    {
        if (_canMoveUp) _targetPosition += Vector3.Up * StoreyHeight;
    }

    /// <summary>Follows something instead of the heroes, or them again.</summary>
    public void SetForceFollowTransform(Transform? followTransform) => _forceFollowTransform = followTransform;

    /// <summary>Holds it at one place between left and right.</summary>
    public void SetLockX(float lockedXPosition, bool isLocked) => (_lockedXPosition, _lockPosition) = (lockedXPosition, isLocked);

    /// <summary>For filming: the first hero stays exactly in the middle.</summary>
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
