/*
 * Plays from the title to the first promotion by touch alone and records the calls that reach the
 * phone layer on the way. The one test goes through the scenes in order. For free play it uses
 * RepeatWhile, which repeats a short step (TakeLessons, Fight or PlayOn) until the game's state
 * ends the loop. A step remembers nothing: it looks at the hero and the floor afresh and chooses
 * one small action. The steps walk by means of WalkTo, which steers briefly and reports whether
 * the place is reached.
 */
using CornerOffice.Tests.Flow;
using static CornerOffice.Port.MobileButton.MyEnum;

namespace CornerOffice.Tests.Port;

public sealed class FingersAloneTests : GameTest
{
    private readonly Thumbs _thumbs;
    private readonly List<string> _phoneCalls = [];

    public FingersAloneTests()
    {
        _thumbs = new(Stage);
        PhoneActivity.Called += _phoneCalls.Add;
    }

    private static CharacterMovement Hero => TowerRun.Hero();

    [Fact]
    public void TouchAloneLeadsFromTheTitleToTheFirstPromotion()
    {
        _thumbs.Tap("Play");
        AwaitScene("town");
        Stage.Run(0.5f);
        // The button is hidden until the hero has something to use, so its appearance tells the
        // test when to stop walking.
        Assert.False(Thumbs.Button(Use).GameObject.ActiveSelf);
        _thumbs.Steer(Vector2.Up);
        Stage.WaitFor(static () => Thumbs.Button(Use).GameObject.ActiveSelf, 15);
        _thumbs.LetStickGo();
        Stage.Run(0.3f);
        _thumbs.Tap(Use);
        AwaitScene("job-hunt");
        foreach (var button in (string[])["Retry", "Settle", "Yes", "Suggest", "Accept"]) _thumbs.Tap(button);
        AwaitScene("first-day");
        Stage.Run(1);
        RepeatWhile(static () => Hero.Floor == 0, TakeLessons);
        // Single also checks the scene: it throws unless there is exactly one enemy.
        var interviewer = Scenes.FindAll<Unit>().Single(static unit => unit.Faction == FactionType.Enemy);
        RepeatWhile(() => interviewer.Health.IsAlive, () => Fight(interviewer));
        AwaitScene("career");
        _thumbs.Tap("Exposure");
        _thumbs.Tap("Archetype Card: Beef Cake");
        AwaitScene(TowerRun.SceneName, seconds: 30);
        Stage.Run(1);

        // The hero can't be beaten, so the loops below can't fail through a lost fight.
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        // This loop guarantees a ride. Without it, the next loop could end on the first floor, as
        // soon as a promotion is earned and its menu is closed.
        RepeatWhile(static () => !Hero.IsInAnElevator, PlayOn);
        RepeatWhile(
            static () => Hero.IsInAnElevator || First.Stats.RunStats.GetPromotionsEarned() == 0 || UpgradeMenuContoller.IsOpen, PlayOn);

        _thumbs.Tap(Pause);
        Assert.Equal(0, Time.Scale);
        _thumbs.Tap("Resume");
        Assert.Equal(1, Time.Scale);
        // These calls ask for advertisements. The calls that begin with Set are left out, because they only ask for the texts of menu
        // items.
        Assert.Equal(["HomePage", "OpenChapter", "OpenGameUI", "OpenDifficultySelect", "OpenPlayScene", "OpenPaus"],
            _phoneCalls.Where(static call => !call.StartsWith("Set")).Distinct());
    }

    private void RepeatWhile(Func<bool> condition, Action step)
    {
        // The step is the loop's iterator, so the limit of 120 real seconds is checked before each
        // step. If the condition is false at the start, no step runs, but the stick is still let
        // go.
        for (var end = Time.RealNow + 120; condition(); step()) Assert.True(Time.RealNow < end, $"Stuck at {Hero.Position}");
        _thumbs.LetStickGo();
    }

    /// <summary>Walks to the elevator, over and through everything in the way.</summary>
    private void TakeLessons()
    {
        RideFrom(13);
        // A hero who rides or still moves needs no help. Below a speed of 1, something is in the
        // way: a box within 2 units is hit, anything else is jumped over.
        if (Hero.IsInAnElevator || MathF.Abs(Hero.Torso.Velocity.X) > 1) return;
        var isBoxNear = Scenes.FindAll<BreakableProp>().Any(static box => MathF.Abs(box.Transform.Position.X - Hero.Position.X) < 2);
        if (isBoxNear) _thumbs.Tap(Primary);
        else _thumbs.Tap(Jump);
        Stage.Run(0.5f);
        _thumbs.Steer(new(0.7f, 0.7f));
        Stage.Run(1);
    }

    private void PlayOn()
    {
        if (UpgradeMenuContoller.IsOpen)
        {
            // The stick also moves the selection in menus, so it is released before a card is
            // tapped.
            _thumbs.LetStickGo();
            Stage.Run(0.5f);
            _thumbs.Tap(Promotions.Cards[0]);
            Stage.Run(1);
            return;
        }
        // The order of the cases matters: enemies first, then an open promotion door, then the
        // elevator, and the ladder only if the floor offers none of these.
        var floor = LevelGenerator.Instance.GetFloor(Hero.Floor)!;
        if (TowerRun.StaffOn(floor).Find(static unit => unit.Faction == FactionType.Enemy) is { } enemy) Fight(enemy);
        else if (floor.GetComponentsInChildren<PromotionDoor>().FirstOrDefault(static door => door.IsOpen) is { } door)
            WalkTo(door.Transform.Position.X, within: 0.2f);
        else if (floor is { HasElevatorUp: true, HighestElevator: { } exit }) RideFrom(exit.FloorPosition.X);
        else if (WalkTo(floor.RequireComponentInChildren<Ladder>().Transform.Position.X, within: 0.4f)) Climb(floor);
    }

    private void Fight(Unit enemy)
    {
        // The stick stays pushed towards the enemy even within reach, so that the blow goes his
        // way.
        if (WalkTo(enemy.Position.X, within: 1.3f, keepsFacing: true)) _thumbs.Tap(Primary);
    }

    private void RideFrom(float x)
    {
        if (WalkTo(x, within: 0.7f)) _thumbs.Tap(Use);
    }

    private void Climb(FloorHolder floor)
    {
        _thumbs.Steer(Vector2.Up);
        // The hero has to be 0.7 above the floor's top: with a bottom of 4 and a height of 4,
        // above 8.7. If 4 seconds aren't enough, the next step decides again.
        Stage.RunUntil(() => Hero.Position.Y > floor.Bottom + floor.height + 0.7f, 4);
    }

    /// <summary>Walks towards a place for a moment. Returns true when the hero is there.</summary>
    private bool WalkTo(float x, float within, bool keepsFacing = false)
    {
        var way = x - Hero.Position.X;
        // Measured before the stage runs on, so the result tells where the hero was at the start
        // of the step. For x 13 and a hero at 12.5, the way is 0.5, which is there within 0.7 but
        // not within 0.4.
        var isThere = MathF.Abs(way) < within;
        if (isThere && !keepsFacing) _thumbs.LetStickGo();
        else _thumbs.Steer(new(Mathf.SideOf(way), 0));
        Stage.Run(0.05f);
        return isThere;
    }
}
