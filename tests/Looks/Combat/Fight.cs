/*
 * Plays the open-plan level through the keyboard, frame by frame, until every listed event was
 * seen, the level is ending or the time is up. Steer presses the keys and advances the game, then
 * FindNews compares the units with what was seen before and returns a caption or null. Both look
 * the hero up anew each time, because he can be missing.
 */
namespace CornerOffice.Looks;

/// <summary>
/// Shows the first fight as a player sees it. The hero runs at the nearest enemy and hits. A picture is taken when somebody dies or
/// reacts in one of the listed ways for the first time, and one at the end.
/// </summary>
internal sealed class Fight : Look
{
    private const float Reach = 1.3f;
    private const float MaxSeconds = 45;
    /// <summary>
    /// The frames played between noticing an event and taking its picture, so that the movement has
    /// got under way.
    /// </summary>
    private const int FramesUntilItShows = 7;

    private static readonly Dictionary<string, string> _reactions = new()
    {
        ["Staggered"] = "Takes a step back",
        ["Head Hurt"] = "Holds the head with both hands",
        ["Stunned"] = "Is stunned",
        ["Tumbling"] = "Goes up",
        ["Tumble Panic"] = "Flies",
        ["Groin Pain"] = "Is hit in the groin",
        ["Staggered Hero"] = "The staff strikes back",
    };

    /// <summary>
    /// The names of the states already shown, and "Death".
    /// </summary>
    private readonly HashSet<string> _seen = [];
    private int _enemies;
    private int _frame;

    public override (int width, int height) Size => (1280, 720);

    private static Unit? Hero => PlayerManager.Main!.VontelHero is { } hero && hero != null ? hero.Unit : null;

    /// <summary>
    /// Seven reactions and "Death" make eight entries, so a count of up to seven means that
    /// something is still missing.
    /// </summary>
    private bool HasMoreToShow => _seen.Count <= _reactions.Count && !LevelManager.Instance.IsEnding;

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.5f);
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        SceneController.LoadScene("open-plan");
        Run(1.5f);
        for (var end = Time.RealNow + MaxSeconds; Time.RealNow < end && HasMoreToShow;)
        {
            Steer();
            if (FindNews() is not { } news) continue;
            for (var i = 0; i < FramesUntilItShows; i++) Steer();
            Picture(news);
        }
        Picture($"{UnitManager.Instance.NoOfEnemies} more to go");
    }

    private string? FindNews()
    {
        if (Hero is not { } hero) return null;
        // The old count starts at 0, so the first look can't report a death. It is only updated
        // here, so a death during the extra frames before a picture is noticed at the next look.
        var hasFallen = UnitManager.Instance.NoOfEnemies < _enemies;
        _enemies = UnitManager.Instance.NoOfEnemies;
        if (hasFallen && _seen.Add("Death")) return "Dies";

        foreach (var unit in UnitManager.Instance.GetAllOtherUnitsOnFloor(hero.Floor, null, true))
        {
            var state = unit.Movement.CurrentMovementState?.prefab?.Name ?? "";
            // Add comes last because it marks the state as seen, which must not happen to one that
            // is too far away or not listed.
            if (MathF.Abs(unit.X - hero.X) < 4 && _reactions.TryGetValue(state, out var caption) && _seen.Add(state)) return caption;
        }
        return null;
    }

    private void Steer()
    {
        Hands.Release(Key.Right);
        Hands.Release(Key.Left);
        if (Hero is { } hero && UnitManager.Instance.FindNearestEnemyUnit(hero, 0, hero.Floor) is { } enemy) Fence(hero, enemy.X - hero.X);
        Run(1 / 60f);
    }

    private void Fence(Unit hero, float way)
    {
        // With the enemy at way = -0.8 and the hero facing right, this is true, and he turns left
        // instead of hitting the air.
        var isBehind = way > 0 != hero.Movement.FacingDirection > 0;
        // The counter only advances while he is in reach and faces the enemy, so he hits on the
        // first such frame and then on every twentieth.
        if (isBehind || MathF.Abs(way) > Reach) Hands.Hold(way > 0 ? Key.Right : Key.Left);
        else if (_frame++ % 20 == 0) Hands.Tap(Key.J);
    }
}
