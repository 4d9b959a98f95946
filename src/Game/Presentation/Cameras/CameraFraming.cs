namespace CornerOffice.Presentation;

/// <summary>
/// Moves the camera back, sideways and up until all heroes and a nearby boss are in view. The rig alone only follows the first player's
/// hero sideways, and the highest hero up the tower. While the rig is locked or follows another object, the heroes needn't be in view. The
/// camera also stays high enough to show little of what is below the lowest floor. Only the camera moves, inside the rig, so the rig can
/// still move and shake. This component runs before those that place something on screen.
/// </summary>
[ExecutionOrder(-1)]
public sealed class CameraFraming : Behaviour
{
    /// <summary>The maximum distance from a visible hero at which a boss is shown. It is the length of a floor.</summary>
    private const float BossRange = 32;

    private const float BlendSeconds = 0.6f;

    /// <summary>The distance from the floor of a storey to a point above the head of a standing hero.</summary>
    private const float HeadRoom = 3.2f;

    /// <summary>The fraction of the view's height that lies below the lowest floor, behind the HUD.</summary>
    private const float HudShare = 0.18f;

    /// <summary>
    /// The minimum distance between a boss and the edges of the view. It is smaller than for heroes, because there is nothing to watch
    /// for behind a boss.
    /// </summary>
    private const float BossMargin = 2;

    /// <summary>The minimum distance between heroes and the edges of the view.</summary>
    [Authored] private float _margin = 3.5f;

    /// <summary>
    /// The minimum distance that is visible ahead of the foremost hero, in a level that leads to the right. 0 in all other levels. It
    /// doesn't count during a fight with a boss.
    /// </summary>
    [Authored] private float _sightAhead;

    /// <summary>Half the width of the building. There is nothing to see outside it.</summary>
    [Authored] private float _buildingHalfWidth = 16.8f;

    /// <summary>The camera's maximum distance from the heroes. From farther away, players would not find their own hero.</summary>
    [Authored] private float _farthest = 46;

    /// <summary>
    /// Half the width that is always in view. In a narrow window, the camera moves back to show it, because the hero whom the rig follows
    /// could leave the view otherwise.
    /// </summary>
    [Authored] private float _minHalfWidth;

    /// <summary>
    /// How far the camera moves down for each unit that it moves back, so that the HUD doesn't cover the floor. A negative value moves it
    /// up.
    /// </summary>
    [Authored] private float _dropPerDistance;

    /// <summary>The left and the right end of the area that must be shown.</summary>
    [Authored] private Spring2 _span = new(12, 1, false);

    /// <summary>The height of the lowest floor that must be shown, and a height above the highest head.</summary>
    [Authored] private Spring2 _heights = new(6, 1, false);

    /// <summary>
    /// The camera's distance from the heroes. It changes slowly, because quick changes during a fight would make players feel sick.
    /// </summary>
    [Authored] private Spring _distance = new(4, 1, false);

    private Camera _camera = null!;
    private CameraFloorMovement _rig = null!;
    private Vector3 _restPosition;

    /// <summary>How much the camera is shifted toward the area that must be shown, from 0 (not at all) to 1.</summary>
    private float _share;

    private float HalfHeightPerDistance => MathF.Tan(_camera.FieldOfView * Mathf.DegToRad / 2);
    private float HalfWidthPerDistance => HalfHeightPerDistance * _camera.Aspect;
    private float RestDistance => MathF.Max(-_restPosition.Z, _minHalfWidth / HalfWidthPerDistance);

    protected override void OnBegin()
    {
        _camera = RequireComponent<Camera>();
        _rig = RequireComponentInParent<CameraFloorMovement>();
        _restPosition = Transform.LocalPosition;
        _distance.CurrentValue = RestDistance;
    }

    protected override void OnLateFrame()
    {
        var isNeeded = FindSpan(out var span, out var heights) && _rig.IsFollowingHeroes;
        if (isNeeded) (_span.Target, _heights.Target) = (span, heights);
        if (_share == 0) (_span.CurrentValue, _heights.CurrentValue) = (_span.Target, _heights.Target);
        _share = Mathf.MoveTowards(_share, isNeeded ? 1 : 0, Time.Delta / BlendSeconds);

        var distance = _distance.Update(MathF.Max(RestDistance, isNeeded ? FindNeededDistance(span, heights) : 0));
        var share = Easing.Functions.QuadraticInOut(_share);
        var halfHeight = distance * HalfHeightPerDistance;
        var shift = ShiftToShow(_span.Update(), distance * HalfWidthPerDistance) * share;
        var drop = (distance + _restPosition.Z) * _dropPerDistance;
        var rigY = _rig.Transform.Position.Y;
        var lift = MathF.Max(0, _rig.GetLowestHeight(halfHeight) - rigY) - drop;
        var rise = RiseToShow(_heights.Update(), rigY + lift, halfHeight) * share;
        RenderSettings.ClearDistance = distance - RestDistance;
        Transform.LocalPosition = new(_restPosition.X + shift, _restPosition.Y + lift + rise, -distance);
    }

    protected override void OnDisable() => RenderSettings.ClearDistance = 0;

    /// <summary>
    /// Finds the area that must be shown. Returns false if the rig is enough, because there is at most one hero and no boss.
    /// </summary>
    private bool FindSpan(out Vector2 span, out Vector2 heights)
    {
        var (left, right, low, high) = (float.MaxValue, float.MinValue, int.MaxValue, int.MinValue);
        (span, heights) = (default, default);
        if (!UnitManager.HasInstance || UnitManager.Instance.LivingHeroes is not { Count: > 0 } heroes) return false;
        foreach (var hero in heroes) right = MathF.Max(right, hero.Movement.Torso.Transform.Position.X + MathF.Max(_margin, _sightAhead));
        // In a level that leads to the right, heroes who are too far behind are left out, because showing them would make everybody tiny.
        var leftEnd = MathF.Min(right, _buildingHalfWidth) - 2 * _farthest * HalfWidthPerDistance;
        foreach (var hero in heroes)
        {
            if (IsTooFarBehind(hero, leftEnd)) continue;
            left = MathF.Min(left, hero.Movement.Torso.Transform.Position.X - _margin);
            // Heroes don't know their storey until the level has started, so it is calculated here.
            var storey = FloorHolder.StoreyAt(hero.Position.Y);
            (low, high) = (Math.Min(low, storey), Math.Max(high, storey));
        }
        Unit? boss = null;
        foreach (var hero in heroes)
            if (!IsTooFarBehind(hero, leftEnd)) boss ??= FindBoss(hero, low, high);
        if (boss is not null)
        {
            // In a fight with a boss, a hero who is thrown back matters more than what is ahead.
            right -= MathF.Max(0, _sightAhead - _margin);
            var x = boss.Movement.Torso.Transform.Position.X;
            (left, right) = (MathF.Min(left, x - BossMargin), MathF.Max(right, x + BossMargin));
        }
        else if (UnitManager.Instance.LivingHeroes.Count < 2) return false;
        span = new(MathF.Max(left, -_buildingHalfWidth), MathF.Min(right, _buildingHalfWidth));
        heights = new(low * FloorHolder.StoreyHeight, high * FloorHolder.StoreyHeight + HeadRoom);
        return true;
    }

    private bool IsTooFarBehind(Unit hero, float leftEnd) =>
        _sightAhead > 0 && hero.Movement.Torso.Transform.Position.X - _margin < leftEnd;

    /// <summary>
    /// Returns the boss near a hero that must be shown, or null. A boss who is fighting is also shown one storey above the heroes, where
    /// he may be for a moment. A single hero sees a boss only during their fight. So do all heroes in a level that leads to the right,
    /// because a boss who waits there is in the next room.
    /// </summary>
    private Unit? FindBoss(Unit hero, int low, int high)
    {
        if (UnitManager.Instance.FindNearestBoss(hero, BossRange) is not { } boss) return null;
        var isFighting = boss.AI is { TargetUnit: not null };
        if (!isFighting && (UnitManager.Instance.LivingHeroes.Count < 2 || _sightAhead > 0)) return null;
        var highest = isFighting ? high + 1 : high;
        return boss.Floor >= low && boss.Floor <= highest ? boss : null;
    }

    private float FindNeededDistance(Vector2 span, Vector2 heights)
    {
        var forWidth = (span.Y - span.X) / 2 / HalfWidthPerDistance;
        var forHeight = _rig.ClimbsWithHeroes ? (heights.Y - heights.X) / (1 - HudShare) / 2 / HalfHeightPerDistance : 0;
        return MathF.Min(MathF.Max(forWidth, forHeight), _farthest);
    }

    private float ShiftToShow(Vector2 span, float halfWidth)
    {
        var rigX = _rig.Transform.Position.X;
        return Clamp(rigX, span.Y - halfWidth, span.X + halfWidth) - rigX;
    }

    private float RiseToShow(Vector2 heights, float cameraY, float halfHeight)
    {
        if (!_rig.ClimbsWithHeroes) return 0;
        return Clamp(cameraY, heights.Y - halfHeight, heights.X + halfHeight * (1 - 2 * HudShare)) - cameraY;
    }

    /// <summary>
    /// Returns the camera's x or y position that shows everybody, as near as possible to the current one. If not everybody fits, the
    /// heroes who are farthest right, or highest, stay in view.
    /// </summary>
    private static float Clamp(float at, float showsForemost, float showsLast) => MathF.Max(MathF.Min(at, showsLast), showsForemost);
}
