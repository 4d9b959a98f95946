namespace CornerOffice.Playtest;

/// <summary>Moves a hero to a place in the tower: along the floor, over obstacles, up steps, and by ladder.</summary>
internal sealed class Walker(Seat seat)
{
    /// <summary>A hero can't simply walk up or down more than this difference in height, in units.</summary>
    public const float StepHeight = 1.4f;

    private const float WayPerStorey = 30;
    private const float LadderRange = 0.45f;
    private const float BrakingSeconds = 0.08f;
    private const float JumpOnRange = 2.5f;
    private const float SecondsUntilHop = 0.6f;
    private const float SecondsUntilDetour = 3;

    private Vector3 _lastPlace;
    private float _secondsHeldUp;
    private float _detourEnd;
    private int _detourSide;

    private Controller Controller => seat.Controller;

    /// <summary>
    /// Returns roughly how far it is to a position, in units. For a position that is clearly higher or lower, it adds
    /// <see cref="WayPerStorey"/> for each storey.
    /// </summary>
    public static float WayTo(CharacterMovement hero, Vector3 place)
    {
        var way = place - hero.Position;
        return MathF.Abs(way.X) + (MathF.Abs(way.Y) > StepHeight ? WayPerStorey * MathF.Abs(way.Y) / FloorHolder.StoreyHeight : 0);
    }

    /// <summary>Moves a hero towards a place. Returns true once it is there.</summary>
    public bool GoTo(CharacterMovement hero, Vector3 place, float within)
    {
        var rise = place.Y - hero.Position.Y;
        var storeys = FloorHolder.StoreyAt(place.Y) - hero.Floor;
        if (storeys == 0 && MathF.Abs(rise) < StepHeight && !hero.IsClimbingLadder() && MathF.Abs(place.X - hero.Position.X) < within)
        {
            _secondsHeldUp = 0;
            return true;
        }

        if (Time.RealNow < _detourEnd) TakeDetour();
        else if (hero.IsClimbingLadder()) Climb(hero, place, storeys);
        else if (storeys != 0 && FindLadder(hero, isUp: storeys > 0) is { } ladder) TakeLadder(hero, ladder, isUp: storeys > 0);
        else CrossStorey(hero, place, within);
        NoticeBeingHeldUp(hero);
        return false;
    }

    private static Ladder? FindLadder(CharacterMovement hero, bool isUp)
    {
        if (!LevelGenerator.HasInstance) return null;
        var storey = isUp ? hero.Floor : hero.Floor - 1;
        return LevelGenerator.Instance.GetFloor(storey)?.GetComponentsInChildren<Ladder>()
            .Where(ladder => FloorHolder.StoreyOfGroundAt(ladder.Transform.Position.Y) == storey)
            .MinBy(ladder => MathF.Abs(ladder.Transform.Position.X - hero.Position.X));
    }

    private void TakeLadder(CharacterMovement hero, Ladder ladder, bool isUp)
    {
        if (!WalkTo(hero, ladder.Transform.Position.X, LadderRange)) return;
        Controller.Hold(isUp ? EControl.Up : EControl.Down);
    }

    private void Climb(CharacterMovement hero, Vector3 place, int storeys)
    {
        if (storeys > 0 || (storeys == 0 && place.Y > hero.Position.Y - 0.5f)) Controller.Hold(EControl.Up);
        else if (storeys < 0) Controller.Hold(EControl.Down);
        else
        {
            Controller.HoldSide(place.X - hero.Position.X);
            Controller.Tap(EControl.Jump);
        }
    }

    private void CrossStorey(CharacterMovement hero, Vector3 place, float within)
    {
        WalkTo(hero, place.X, within);
        var way = place - hero.Position;
        if (MathF.Abs(way.X) > JumpOnRange) return;
        if (way.Y < -StepHeight) Controller.Hold(EControl.Down);
        else if (way.Y > StepHeight && hero.Torso.Velocity.Y < 1) Controller.Tap(EControl.Jump);
    }

    private bool WalkTo(CharacterMovement hero, float x, float within)
    {
        var way = x - hero.Position.X - hero.Torso.Velocity.X * BrakingSeconds;
        if (MathF.Abs(way) < within) return true;
        Controller.HoldSide(way);
        if (_secondsHeldUp > SecondsUntilHop && hero.IsNearGround()) Controller.Tap(EControl.Jump);
        return false;
    }

    /// <summary>
    /// Begins a detour if something has blocked the hero for a while. Where a jump does not help, a few steps to one side often do.
    /// </summary>
    private void NoticeBeingHeldUp(CharacterMovement hero)
    {
        _secondsHeldUp += Time.RealDelta;
        var hasMoved = MathF.Abs(hero.Position.X - _lastPlace.X) > 1 || FloorHolder.StoreyAt(_lastPlace.Y) != hero.Floor;
        if (hasMoved) (_lastPlace, _secondsHeldUp) = (hero.Position, 0);
        if (_secondsHeldUp < SecondsUntilDetour || (hero.IsClimbingLadder() && _secondsHeldUp < 2 * SecondsUntilDetour)) return;
        _secondsHeldUp = 0;
        _detourEnd = Time.RealNow + seat.Between(0.2f, 0.7f);
        _detourSide = Evasion.IsAtEdge(hero, Mathf.SideOf(hero.Position.X)) ? -Mathf.SideOf(hero.Position.X) : seat.AnyOf([-1, 1]);
    }

    private void TakeDetour()
    {
        Controller.HoldSide(_detourSide);
        Controller.Tap(EControl.Jump);
    }
}
