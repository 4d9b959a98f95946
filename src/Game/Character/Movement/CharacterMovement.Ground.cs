namespace CornerOffice.Character;

/// <content>Checks for ground and walls around the character.</content>
public sealed partial class CharacterMovement
{
    private const float NothingBelow = 10000;
    private const float TimeToLeaveGround = 0.12f;

    /// <summary>
    /// The distance at which a wall counts as touched in a jump. It is that long because the limbs keep the torso away from the wall.
    /// </summary>
    private const float WallSlideReach = 0.75f;

    /// <summary>The <see cref="ExtraHeight"/> of a body that is twice as large as a hero's.</summary>
    private const float ExtraHeightAtDoubleSize = 1.2f;

    /// <summary>
    /// How much higher the torso of a tall body is above the ground. <see cref="IsInAir"/>, <see cref="IsNearGround"/> and
    /// <see cref="IsNearGroundStrict"/> add it to their distances.
    /// </summary>
    private float _extraHeight;

    public float ExtraHeight => _extraHeight;

    /// <summary>
    /// Returns whether the ground is farther below the centre of the torso than <paramref name="torsoHeightFromGround"/>,
    /// <see cref="ExtraHeight"/> and 0.2 units added together. A platform doesn't count while the character passes through it, or wants to
    /// go up or down.
    /// </summary>
    public bool IsInAir(float torsoHeightFromGround, float xOffset = 0)
    {
        var from = Center + new Vector3(xOffset, 0.2f);
        var way = _extraHeight + torsoHeightFromGround + 0.2f;
        var mask = GetFloorMask(excludeEnemies: false);
        if (!Physics.SphereCast(from, 0.2f, Vector3.Down, out var hit, way, mask)) return true;
        return IsPassingThrough(hit) && !Physics.SphereCast(from, 0.2f, Vector3.Down, out _, way, mask & ~LayerMasks.OneWayPlatform);
    }

    public float GetHeightOffGround(float xOffset, bool excludeEnemies)
    {
        var from = Center.WithZ(0) + new Vector3(xOffset, 0.2f);
        return Physics.SphereCast(from, 0.6f, Vector3.Down, out var hit, 100, GetFloorMask(excludeEnemies)) ? hit.Distance : NothingBelow;
    }

    public bool IsNearGround() => IsNearGround(0.7f);

    public bool IsNearGround(float distance) =>
        HasGroundBelow(Center, 0.01f, _extraHeight + distance) || HasGroundBelow(Center, 0.5f, _extraHeight + distance);

    public bool IsNearGroundStrict(float xOffset) => HasGroundBelow(Center + Vector3.Right * xOffset, 0.1f, _extraHeight + 0.7f);
    public bool IsAnyFootTouchingGround() => IsOnFloor(_leftFootEnd) || IsOnFloor(_rightFootEnd);
    public bool HasUpwardVelocity(float amount) => _torso.Velocity.Y >= amount;

    public bool HasTouchedGroundSinceLastJump() => HaveFeetTouchedHorizontalSurfaceSinceLastJump();

    public bool HaveFeetTouchedHorizontalSurfaceSinceLastJump()
    {
        var hasLeft = _lastJumpTimeFromGround + TimeToLeaveGround;
        foreach (var foot in _feetGroundCollisionTrackers)
            if (foot.HasTouchedHorizontalSurfaceMoreRecentlyThan(hasLeft) && foot.HasTouchedHorizontalSurfaceRecently(0.3f)) return true;
        return false;
    }

    public bool HasTouchedWallSinceLastJump() => HasTouchedVerticalSurfaceSinceLastJump();

    public bool HasTouchedVerticalSurfaceSinceLastJump() =>
        HaveTouchedWall(_feetGroundCollisionTrackers) || HaveTouchedWall(_handGroundCollisionTrackers);

    public GroundTouchTracker GetLeftLegGroundTracker() => _feetGroundCollisionTrackers[0];
    public GroundTouchTracker GetRightLegGroundTracker() => _feetGroundCollisionTrackers[1];
    public void SetExtraHeight(float extraHeight) => _extraHeight = extraHeight;

    public bool IsNearWall(Vector3 direction, float verticalOffset, float distance, float sphereRadius) =>
        Physics.SphereCast(Center + Vector3.Up * verticalOffset, sphereRadius, direction, out _, distance, LayerMasks.Ground);

    public bool IsNearWallRayCast(Vector3 direction, float verticalOffset, float distance) =>
        Physics.Raycast(Center + Vector3.Up * verticalOffset, direction, distance, LayerMasks.Ground);

    /// <summary>Returns whether there is something nearby that can be pushed.</summary>
    public bool IsNearMovableGround(Vector3 direction, float verticalOffset, float distance, float sphereRadius) =>
        Physics.SphereCast(Center + Vector3.Up * verticalOffset, sphereRadius, direction, out var hit, distance, LayerMasks.Ground)
        && hit.Rigidbody is { IsKinematic: false };

    /// <summary>Returns whether the character touches a wall behind it. Always false unless a direction is held.</summary>
    public bool IsTouchingBackWall(float distance) =>
        _input.HoldsSideways() && IsTouchingWall(-FacingVector, distance);

    public bool IsTouchingAnyWall(float distance, out bool frontWall, out bool backWall)
    {
        frontWall = IsTouchingWall(FacingVector, distance);
        backWall = IsTouchingWall(-FacingVector, distance);
        return frontWall || backWall;
    }

    // Whether the left foot is checked, too, when the character looks for ground under its feet. In a fast fall, only the right foot is
    // checked.
    private bool LeftFootCounts => _torso.Velocity.Y > -4;

    /// <summary>Returns the layers that count as ground. Heroes can also stand on their enemies.</summary>
    private int GetFloorMask(bool excludeEnemies)
    {
        var mask = LayerMasks.Ground;
        if (IsHero && !excludeEnemies) mask |= LayerMasks.Enemy;
        if (!_input.HoldingDown() && !_input.HoldingJump() && !_input.HoldingUp()) mask |= LayerMasks.OneWayPlatform;
        return mask;
    }

    /// <summary>
    /// Returns whether the character is passing through a platform, because its feet are still below it. In a fast rise, one foot below
    /// is enough.
    /// </summary>
    private bool IsPassingThrough(in RaycastHit platform)
    {
        var (left, right) = (_leftFootEnd.Position.Y, _rightFootEnd.Position.Y);
        var foot = HasUpwardVelocity(3) ? MathF.Min(left, right) : MathF.Max(left, right);
        return platform.Collider.GameObject.Layer == LayerNumbers.OneWayPlatform && foot < platform.Point.Y - 0.1f;
    }

    private static bool HasGroundBelow(Vector3 point, float radius, float distance) =>
        Physics.SphereCast(point, radius, Vector3.Down, out _, distance, LayerMasks.Footing);

    private static bool IsOnFloor(Transform sole) =>
        Physics.Raycast(sole.Position, Vector3.Down, out var hit, 0.12f, LayerMasks.Footing) && hit.Normal.Y > 0.5f;

    private bool IsWall(Vector3 side, float height) => IsNearWall(side, height, WallSlideReach, 0.12f);

    private bool IsTouchingWall(Vector3 side, float distance) =>
        IsNearWall(side, verticalOffset: -0.15f, distance, sphereRadius: 0.1f)
        || IsNearWall(side, verticalOffset: 0.1f, distance, sphereRadius: 0.15f);

    private bool HaveTouchedWall(GroundTouchTracker[] limbs)
    {
        var hasLeft = _lastJumpTimeFromGround + TimeToLeaveGround;
        foreach (var limb in limbs)
            if (limb.HasTouchedVericalSurfaceMoreRecentlyThan(hasLeft) && limb.HasTouchedVericalSurfaceRecently(0.4f)) return true;
        return false;
    }
}
