namespace CornerOffice.Tests;

/// <summary>
/// Controls a hero on the way up the tower as a player would. The hero goes to the nearest staff, then to an open promotion door, and
/// then to the ladder or the elevator. Staff within reach die at once, and no promotion card is chosen.
/// </summary>
internal sealed class Climber : Behaviour
{
    private const float Reach = 1.7f;

    private CharacterMovement _hero = null!;
    private Puppet _hands = null!;

    /// <summary>Controls every hero that has no climber yet.</summary>
    public static void LeadAll()
    {
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        foreach (var hero in PlayerManager.GetAllPlayerHeros())
            if (hero.GetComponent<Climber>() == null) hero.GameObject.AddComponent<Climber>();
    }

    protected override void OnCreate()
    {
        _hero = RequireComponent<CharacterMovement>();
        _hands = GameObject.AddComponent<Puppet>();
        _hero.InitialiseWithInput(_hands);
    }

    protected override void OnFrame()
    {
        (_hands.Way, _hands.Up, _hands.Down, _hands.Use, _hands.Jump) = (0, false, false, false, false);
        if (UpgradeMenuContoller.IsOpen) PassOnPromotion();
        if (_hero.IsInAnElevator || LevelGenerator.Instance.GetFloor(_hero.Floor) is not { } floor) return;
        if (_hero.SittingOnChair != null) _hands.Use = Time.Now % 0.4f < 0.2f;
        else if (_hero.IsCurrentlyPlaying(_hero.hangLedgeState)) _hands.Down = true;
        else if (FindMeetingExit(floor) is { } spot) _hands.Use = GoTo(spot.Transform.Position, floor, within: 2);
        else if (TowerRun.StaffOn(floor).MinBy(DistanceTo) is { } target) Hunt(target, floor);
        else if (FindOpenDoor(floor) is { } door) GoTo(door.Transform.Position + Vector3.Up, floor, within: 0.3f);
        else if (floor is { HasElevatorUp: true, HighestElevator: { } exit })
            _hands.Use = GoTo(exit.FloorPosition + Vector3.Up, floor, within: 0.5f) && !exit.IsClosed;
        else GoTo(Vector3.Up * (floor.Bottom + floor.height + 1), floor, within: 1);
    }

    /// <summary>
    /// Returns the spot beside the left door of a shut meeting room, where heroes can open the room. Null if no room is shut. Heroes who
    /// were shut out stand left of that door, and can reach only this spot.
    /// </summary>
    private static FloorEnterTrigger? FindMeetingExit(FloorHolder floor) => CameraFloorMovement.Instance.IsFollowingHeroes
        ? null
        : floor.GetComponentsInChildren<FloorEnterTrigger>().MinBy(static spot => spot.Transform.Position.X);

    private static PromotionDoor? FindOpenDoor(FloorHolder floor) => ExperienceUI.Instance.AnyPromotionDoorsActive
        ? floor.GetComponentsInChildren<PromotionDoor>().FirstOrDefault(static door => door.IsOpen)
        : null;

    private void PassOnPromotion()
    {
        var player = _hero.Unit.ControllingPlayer!;
        if (RunProgress.Current.IsAwaiting(player)) RunProgress.Current.CountPick(player);
    }

    private float DistanceTo(Unit unit) => Vector3.Distance(unit.Position, _hero.Unit.Position) + 50 * Math.Abs(unit.Floor - _hero.Floor);

    private void Hunt(Unit target, FloorHolder floor)
    {
        var isInLane = MathF.Abs(target.Position.Z) < 0.5f;
        if (isInLane && DistanceTo(target) < Reach) TowerRun.Fell(target);
        else if (GoTo(target.Position, floor, within: 1)) _hands.Jump = target.Position.Y > _hero.Position.Y + 1 && Time.Now % 1 < 0.5f;
    }

    /// <summary>Moves the hero toward a place. Returns true once the hero is there.</summary>
    private bool GoTo(Vector3 place, FloorHolder floor, float within)
    {
        var storeys = FloorHolder.StoreyAt(place.Y) - _hero.Floor;
        if (_hero.IsClimbingLadder() && storeys >= 0 && _hero.Position.Y < place.Y) _hands.Up = true;
        else if (storeys == 0) return WalkTo(place.X, within);
        else if (FindLadder(floor, isUp: storeys > 0) is not { } ladder) WalkTo(place.X, within);
        else if (WalkTo(ladder.Transform.Position.X, within: 0.4f)) (_hands.Up, _hands.Down) = (storeys > 0, storeys < 0);
        return false;
    }

    private Ladder? FindLadder(FloorHolder floor, bool isUp) => floor.GetComponentsInChildren<Ladder>()
        .Where(ladder => FloorHolder.StoreyOfGroundAt(ladder.Transform.Position.Y) == (isUp ? _hero.Floor : _hero.Floor - 1))
        .MinBy(ladder => MathF.Abs(ladder.Transform.Position.X - _hero.Position.X));

    /// <summary>Moves the hero along a storey, and jumps over obstacles. Returns true once the hero is there.</summary>
    private bool WalkTo(float x, float within)
    {
        var way = x - _hero.Position.X;
        if (MathF.Abs(way) < within) return true;
        _hands.Way = Math.Sign(way);
        _hands.Jump = MathF.Abs(way) > 2 && MathF.Abs(_hero.Torso.Velocity.X) < 1 && Time.Now % 1 > 0.7f;
        return false;
    }
}
