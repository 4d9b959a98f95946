namespace CornerOffice.Playtest;

/// <summary>
/// Plays the facility and the yard: attacks the nearest opponent, collects presents and meals, and takes the exit. A careful tester first
/// gets out of the way of blows, charges, shots and falling things.
/// </summary>
internal sealed class RoomMind(Seat seat) : IMind
{
    private const float StrikingDistance = 1.7f;
    private const float LineWidth = 0.8f, StampedeWidth = 1.8f, LineLength = 12;
    private const float MarkRadius = 2.2f;
    private const float CalmDistance = 4;
    private const float IntoExit = 2;

    /// <summary>A fleeing hero who is further than this from the middle of the room, on x or on z, turns back towards the middle.</summary>
    private static readonly Vector2 _roomyHalfSize = new(10, 5.6f);

    private readonly TopDownFeet _feet = new(seat);

    public void Act(Sight sight)
    {
        if (seat.LivingHero is not { } hero) return;
        var room = sight.Room;
        var here = hero.Position.WithY(0);
        var nearest = room.Opponents.MinBy(opponent => Vector3.Distance(opponent.Position, here));
        var distance = nearest is null ? float.MaxValue : Vector3.Distance(nearest.Position, here);
        var escape = seat.Options.Temper == Temper.Careful ? FindEscape(room, here) : Vector3.Zero;

        if (escape != Vector3.Zero) _feet.Hold(escape);
        else if (distance < StrikingDistance) Strike(nearest!.Position - here);
        else if (room.OpenExits.Length > 0) Leave(here, Nearest(room.OpenExits, here));
        else if (distance > CalmDistance && room.Pickups.Length > 0) Fetch(here, Nearest(room.Pickups, here), nearest, distance);
        else if (nearest is not null) _feet.WalkTo(here, nearest.Position);
        else if (here.Magnitude > CalmDistance) _feet.WalkTo(here, Vector3.Zero);
        else seat.Controller.Tap(EControl.Primary);
    }

    private static Vector3 Nearest(Vector3[] places, Vector3 here) => places.MinBy(place => Vector3.Distance(place, here));

    private void Strike(Vector3 way)
    {
        _feet.Hold(way);
        seat.Controller.Tap(EControl.Primary);
        seat.Controller.Tap(EControl.Secondary);
    }

    private void Fetch(Vector3 here, Vector3 pickup, Opponent? nearest, float distance) =>
        _feet.WalkTo(here, Vector3.Distance(pickup, here) < distance ? pickup : nearest!.Position);

    private void Leave(Vector3 here, Vector3 exit) =>
        _feet.WalkTo(here, Vector3.Distance(here, exit) < StrikingDistance ? exit.PlusZ(IntoExit) : exit.PlusZ(-1));

    private static Vector3 FindEscape(RoomSight room, Vector3 here)
    {
        var escape = Vector3.Zero;
        foreach (var opponent in room.Opponents)
            escape += opponent.Charge is { } charge
                ? OutOfLine(new(opponent.Position, charge), StampedeWidth, here) * 2
                : OutOfCircle(opponent.Position, opponent.Reach, here);
        foreach (var line in room.LinesOfFire) escape += OutOfLine(line, LineWidth, here);
        foreach (var mark in room.Marks) escape += OutOfCircle(mark, MarkRadius, here);

        var isCornered = MathF.Abs(here.X) > _roomyHalfSize.X || MathF.Abs(here.Z) > _roomyHalfSize.Y;
        return escape != Vector3.Zero && isCornered ? escape.Normalized - here.Normalized * 0.8f : escape;
    }

    private static Vector3 OutOfCircle(Vector3 center, float radius, Vector3 here) =>
        Vector3.Distance(center, here) < radius ? (here - center).PlusX(0.01f).Normalized : Vector3.Zero;

    private static Vector3 OutOfLine(Ray line, float width, Vector3 here)
    {
        var along = Vector3.Dot(here - line.Origin, line.Direction);
        if (along is < 0 or > LineLength) return Vector3.Zero;
        var side = Vector3.Cross(Vector3.Up, line.Direction);
        var offset = Vector3.Dot(here - line.Origin, side);
        return MathF.Abs(offset) < width ? side * Mathf.Sign(offset) : Vector3.Zero;
    }
}
