using static CornerOffice.LevelBuilder.CustomFloorData;

namespace CornerOffice.Playtest;

/// <summary>
/// Plays the custom company that <see cref="WriteCompany"/> saved, from the menu of the Garage, the building for custom games. A tester
/// who came here by mistake leaves.
/// </summary>
internal sealed class GarageMind(Seat seat, bool backsOut = false) : MenuMind(seat, readingSeconds: 1)
{
    private const int Floors = 5;

    /// <summary>The number of times that the message to winners says the same, so that it scrolls.</summary>
    private const int Thanks = 12;

    /// <summary>
    /// The result of the custom game; null until it is over. It counts as soon as the level ends, because no review follows.
    /// </summary>
    public static Outcome? Result
    {
        get
        {
            if (!CustomGameManager.HasInstance) return null;
            if (VictoryScreen.IsWon) return Outcome.Won;
            return LevelManager.Instance.IsEnding ? Outcome.Lost : null;
        }
    }

    /// <summary>
    /// Saves a random custom company. The seed chooses its floors, its staff and how it promotes. On each floor, the second wave comes 8
    /// seconds after the first. Every third company has a long message for its winners.
    /// </summary>
    public static void WriteCompany(int seed)
    {
        var dice = new System.Random(seed);
        var staff = Array.FindAll(EnemyType.AllEnemyTypes, static type => !type.isBoss && type != EnemyType.Wait);
        var game = new CustomGameData { saveName = "gift", playerMoves = ["Kick", "Uppercut", "Swing"] };
        game.promotionType = (CustomGamePromotionType)(seed % 2);
        if (seed % 3 == 0) game.victoryMessage = string.Concat(Enumerable.Repeat("Thank you. The bonus is paid next year. ", Thanks));
        for (var i = 0; i < Floors; i++)
            game.floors.Add(new() { floorType = AllFloorTypes[dice.Next(AllFloorTypes.Length)], waves = [Wave(), Pause(), Wave()] });
        game.EnsureAllFloorsHaveValidTypes();
        CustomGameManager.SaveCustomGameData(game);

        CustomWaveData Wave() => new(staff[dice.Next(staff.Length)].Name, dice.Next(1, 3), (SpawnLocationType)dice.Next(6));
        static CustomWaveData Pause() => new(nameof(EnemyType.Wait), enemyCount: 8, SpawnLocationType.Random);
    }

    /// <summary>These screens have keys of their own, which are the same for all players.</summary>
    protected override EControl? Choose(Sight sight)
    {
        var control = ChooseControl();
        if (control is null || Seat.Controller.Pad is not null) return control;
        Seat.Hands.Tap(KeyOf(control.Value));
        AwaitEffect();
        return null;
    }

    private static Key KeyOf(EControl control) => control switch
    {
        EControl.Submit => Key.Return,
        EControl.Left => Key.Left,
        EControl.Right => Key.Right,
        EControl.Up => Key.Up,
        EControl.Down => Key.Down,
        _ => Key.Escape,
    };

    private EControl? ChooseControl()
    {
        if (!Seat.Leads || EventSystem.Selected?.GetComponent<Selectable>() is not { } selected) return null;
        var wantsToPlay = !backsOut && Seat.Options.Level == LevelInfo.NormalTowerStartup;
        if (IsNamed(selected, "Break")) return Reach(selected, "Leave");
        if (IsNamed(selected, "Unsaved")) return Reach(selected, "Discard");
        if (wantsToPlay && IsNamed(selected, "Companies")) return EControl.Submit;
        if (wantsToPlay && IsNamed(selected, "Menu") && Reach(selected, "Play") is { } step) return step;
        return Seat.Controller.Pad is null ? EControl.Pause : EControl.Secondary;
    }

    /// <summary>
    /// Returns the next press on the way to a control; null if there is no such control. These screens have no cursors for the players,
    /// only the selection of the event system.
    /// </summary>
    private static EControl? Reach(Selectable selected, string name)
    {
        if (MenuHands.Find(name) is not { } control) return null;
        return control == selected ? EControl.Submit : MenuHands.FindFirstStep(selected, control);
    }
}
