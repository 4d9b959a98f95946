namespace CornerOffice.Playtest;

/// <summary>Walks over a floor that is seen from above, in the eight directions that can be pressed on keys.</summary>
internal sealed class TopDownFeet(Seat seat)
{
    /// <summary>
    /// The limit for a direction's component along an axis. Above it, the key for that axis is held. The limit is the sine of 22.5 degrees,
    /// half the angle between two neighbouring directions.
    /// </summary>
    private const float Slant = 0.38f;
    private const float StuckSeconds = 0.8f, StuckDistance = 0.3f;
    private const float DetourSeconds = 0.5f;

    private readonly List<Vector3> _corners = [];
    private Vector3 _lastPlace;
    private float _movedAt = Time.Now;
    private float _detourUntil;
    private Vector3 _detour;

    public void Hold(Vector3 direction)
    {
        var way = direction.WithY(0).Normalized;
        if (MathF.Abs(way.X) > Slant) seat.Controller.HoldSide(way.X);
        if (MathF.Abs(way.Z) > Slant) seat.Controller.Hold(way.Z > 0 ? EControl.Up : EControl.Down);
    }

    /// <summary>Walks to a place, around known obstacles. If something else blocks the way, it hits that, and steps aside.</summary>
    public void WalkTo(Vector3 here, Vector3 goal)
    {
        if (Vector3.Distance(here, _lastPlace) > StuckDistance) (_lastPlace, _movedAt) = (here, Time.Now);
        if (Time.Now - _movedAt > StuckSeconds)
        {
            seat.Controller.Tap(EControl.Primary);
            _detour = Quaternion.Euler(0, seat.Between(-120, 120), 0) * (goal - here);
            (_movedAt, _detourUntil) = (Time.Now, Time.Now + DetourSeconds);
        }
        Hold(Time.Now < _detourUntil ? _detour : NextCorner(here, goal) - here);
    }

    private Vector3 NextCorner(Vector3 here, Vector3 goal)
    {
        if (!LevelGeneratorXZ.HasInstance || !LevelGeneratorXZ.Instance.LevelNavigation.CalculatePath(here, goal, _corners)) return goal;
        var next = _corners.FindIndex(1, corner => Vector3.Distance(corner, here) > StuckDistance);
        return next < 0 || next == _corners.Count - 1 ? goal : _corners[next];
    }
}
