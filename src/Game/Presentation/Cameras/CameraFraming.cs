namespace CornerOffice.Presentation;

/// <summary>
/// The rig follows the first hero, and in the tower the highest. Where several play or a boss fights, this steps back and aside
/// just as far as it takes to show all who are not away, and the boss, unless the rig is locked or follows something else.
/// It also never looks below the lowest floor, from which the rig has to climb to its place as a run begins.
/// Sits on the camera, so it adds to what moves and shakes the rig. What hangs in the picture comes after it.
/// </summary>
[ExecutionOrder(-1)]
public sealed class CameraFraming : Behaviour
{
    /// <summary>From one end of a floor to the other.</summary>
    private const float BossRange = 32;

    private const float BlendSeconds = 0.6f;

    /// <summary>From a storey's floor to above the head of a hero who stands there.</summary>
    private const float HeadRoom = 3.2f;

    /// <summary>The part of the picture's height that lies under the lowest floor, behind the HUD.</summary>
    private const float HudShare = 0.18f;

    /// <summary>Less than for heroes: players who see all of the boss need to see nothing beyond him.</summary>
    private const float BossMargin = 2;

    /// <summary>How far from the outermost heroes the edges of the picture stay.</summary>
    [Authored] private float _margin = 3.5f;

    /// <summary>How far ahead of the foremost hero the picture reaches at least, in a level that leads to the right.</summary>
    [Authored] private float _sightAhead;

    /// <summary>Beyond this, to either side, there is nothing to see.</summary>
    [Authored] private float _buildingHalfWidth = 16.8f;

    /// <summary>Farther away, nobody would find their own hero.</summary>
    [Authored] private float _farthest = 46;

    /// <summary>A narrow window steps back until it shows so much to either side, or the rig would lose its own hero.</summary>
    [Authored] private float _leastHalfWidth;

    /// <summary>How far it sinks for each unit that it steps back, so that the floor stays clear of the HUD.</summary>
    [Authored] private float _dropPerDistance;

    /// <summary>The left and the right end of what must be seen.</summary>
    [Authored] private Spring2 _span = new(12, 1, false);

    /// <summary>The lowest floor that must be seen, and above the highest head.</summary>
    [Authored] private Spring2 _heights = new(6, 1, false);

    /// <summary>Slower, so that a fight that goes to and fro makes nobody seasick.</summary>
    [Authored] private Spring _distance = new(4, 1, false);

    private Camera _camera = null!;
    private CameraFloorMovement _rig = null!;
    private Vector3 _restPosition;

    /// <summary>From 0, where the rig decides alone, to 1.</summary>
    private float _share;

    private float HalfHeightPerDistance => MathF.Tan(_camera.FieldOfView * Mathf.DegToRad / 2);
    private float HalfWidthPerDistance => HalfHeightPerDistance * _camera.Aspect;
    private float RestDistance => MathF.Max(-_restPosition.Z, _leastHalfWidth / HalfWidthPerDistance);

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

    /// <summary>False where there is only one hero to be seen.</summary>
    private bool FindSpan(out Vector2 span, out Vector2 heights)
    {
        var (left, right, low, high) = (float.MaxValue, float.MinValue, int.MaxValue, int.MinValue);
        (span, heights) = (default, default);
        if (!UnitManager.HasInstance || UnitManager.Instance.LivingHeroes.Count == 0) return false;
        var heroes = UnitManager.Instance.FindWatchedHeroes();
        foreach (var hero in heroes) right = MathF.Max(right, hero.Movement.Torso.Transform.Position.X + MathF.Max(_margin, _sightAhead));
        // In a level that leads to the right, a hero who is too far behind to be shown must not make all others tiny.
        var leftEnd = MathF.Min(right, _buildingHalfWidth) - 2 * _farthest * HalfWidthPerDistance;
        foreach (var hero in heroes)
        {
            var x = hero.Movement.Torso.Transform.Position.X;
            if (_sightAhead > 0 && x - _margin < leftEnd) continue;
            left = MathF.Min(left, x - _margin);
            // Until the level has started, heroes know no storey of their own.
            var storey = FloorHolder.StoreyAt(hero.Position.Y);
            (low, high) = (Math.Min(low, storey), Math.Max(high, storey));
        }
        if (FindBoss(heroes[0], low, high) is { } boss)
        {
            var x = boss.Movement.Torso.Transform.Position.X;
            (left, right) = (MathF.Min(left, x - BossMargin), MathF.Max(right, x + BossMargin));
        }
        else if (UnitManager.Instance.LivingHeroes.Count < 2) return false;
        span = new(MathF.Max(left, -_buildingHalfWidth), MathF.Min(right, _buildingHalfWidth));
        heights = new(low * FloorHolder.StoreyHeight, high * FloorHolder.StoreyHeight + HeadRoom);
        return true;
    }

    /// <summary>While he fights, he may rise above the heroes for a moment. One who is alone sees no more than usual until then.</summary>
    private static Unit? FindBoss(Unit hero, int low, int high)
    {
        if (UnitManager.Instance.FindNearestBoss(hero, BossRange) is not { } boss) return null;
        var isFighting = boss.AI is { TargetUnit: not null };
        if (!isFighting && UnitManager.Instance.LivingHeroes.Count < 2) return null;
        return boss.Floor >= low && boss.Floor <= (isFighting ? high + 1 : high) ? boss : null;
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

    /// <summary>Where not all of them fit, the limits have changed places, and it shows those who are ahead.</summary>
    private static float Clamp(float at, float showsForemost, float showsLast) => MathF.Max(MathF.Min(at, showsLast), showsForemost);
}
