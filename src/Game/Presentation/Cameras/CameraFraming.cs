namespace CornerOffice.Presentation;

/// <summary>
/// The rig follows the first hero. Where several play, this steps back and aside just as far as it takes to show the others
/// too, unless the rig is locked or follows something else. Sits on the camera, so it adds to what moves and shakes the rig.
/// </summary>
public sealed class CameraFraming : Behaviour
{
    private const float BlendSeconds = 0.6f;

    /// <summary>How far from the outermost heroes the edges of the picture stay.</summary>
    [Authored] private float _margin = 3.5f;

    /// <summary>Beyond this, to either side, there is nothing to see.</summary>
    [Authored] private float _buildingHalfWidth = 16.8f;

    /// <summary>A narrow window steps back until it shows so much to either side, or the rig would lose its own hero.</summary>
    [Authored] private float _leastHalfWidth;

    /// <summary>How far it sinks for each unit that it steps back, so that the floor stays clear of the HUD.</summary>
    [Authored] private float _dropPerDistance;

    /// <summary>The left and the right end of what must be seen.</summary>
    [Authored] private Spring2 _span = new(12, 1, false);

    /// <summary>Slower, so that a fight that goes to and fro makes nobody seasick.</summary>
    [Authored] private Spring _distance = new(4, 1, false);

    private Camera _camera = null!;
    private CameraFloorMovement _rig = null!;
    private Vector3 _restPosition;

    /// <summary>From 0, where the rig decides alone, to 1.</summary>
    private float _share;

    private float HalfWidthPerDistance => MathF.Tan(_camera.FieldOfView * Mathf.DegToRad / 2) * _camera.Aspect;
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
        var isNeeded = FindSpan(out var span) && _rig.IsFollowingHeroes;
        if (isNeeded) _span.Target = span;
        if (_share == 0) _span.CurrentValue = _span.Target;
        _share = Mathf.MoveTowards(_share, isNeeded ? 1 : 0, Time.Delta / BlendSeconds);

        var neededDistance = isNeeded ? (span.Y - span.X) / 2 / HalfWidthPerDistance : 0;
        var distance = _distance.Update(MathF.Max(RestDistance, neededDistance));
        var shift = ShiftToShow(_span.Update(), distance * HalfWidthPerDistance) * Easing.Functions.QuadraticInOut(_share);
        var drop = (distance + _restPosition.Z) * _dropPerDistance;
        Transform.LocalPosition = new(_restPosition.X + shift, _restPosition.Y - drop, -distance);
    }

    /// <summary>False where fewer than two heroes live.</summary>
    private bool FindSpan(out Vector2 span)
    {
        var (left, right, count) = (float.MaxValue, float.MinValue, 0);
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (!player.HasLivingHero) continue;
            var x = player.VontelHero!.Movement.Torso.Transform.Position.X;
            (left, right) = (MathF.Min(left, x), MathF.Max(right, x));
            count++;
        }
        span = new(MathF.Max(left - _margin, -_buildingHalfWidth), MathF.Min(right + _margin, _buildingHalfWidth));
        return count > 1;
    }

    private float ShiftToShow(Vector2 span, float halfWidth)
    {
        var rigX = _rig.Transform.Position.X;
        var fits = span.Y - span.X < halfWidth * 2;
        return (fits ? Mathf.Clamp(rigX, span.Y - halfWidth, span.X + halfWidth) : (span.X + span.Y) / 2) - rigX;
    }
}
