namespace CornerOffice.Flow;

/// <summary>Receives reports about how the game is played.</summary>
public interface IAnalytics
{
    void SendEvent(string name, IReadOnlyDictionary<string, object> values);
}

/// <summary>Writes the reports to the normal log. Nothing leaves the player's computer.</summary>
public sealed class LoggedAnalytics : IAnalytics
{
    public void SendEvent(string name, IReadOnlyDictionary<string, object> values) =>
        Log.Info($"[ANALYTICS] - {name}: {string.Join(", ", values.Select(static value => $"{value.Key} = {value.Value}"))}");
}

/// <summary>
/// Reports that its level has begun, and that it was won. There are also reports of a defeat and of a cancelled game, but nothing in the
/// game sends them.
/// </summary>
public sealed class LogDataToAnalytics : SingletonBehaviour<LogDataToAnalytics>
{
    private const string Unknown = "Null";

    [PerRun] public static IAnalytics Receiver = new LoggedAnalytics();

    /// <summary>The number of defeats since the last victory.</summary>
    [PerRun] private static int _defeatsInARow;

    protected override void OnBegin() => OnGamePlayStart();

    public void OnGamePlayStart() => Send("StartLevel", "Gameplay start event.");

    public void OnGamePlayVictory()
    {
        Send("WinLevel", "Victory event.", ("DefeatsInARow", _defeatsInARow));
        _defeatsInARow = 0;
    }

    public void OnGamePlayDefeat()
    {
        Send("FailLevel", "Defeat event.", ("DefeatsInARow", _defeatsInARow), ("FloorReached", CalculateFurthestFloorReached()),
            ("FloorReachedName", CalculateFurthestFloorReachedName()));
        _defeatsInARow++;
    }

    public void OnGamePlayCancel() => Send("CancelLevel", "Cancel game session event.",
        ("DefeatsInARow", _defeatsInARow), ("FloorReached", CalculateFurthestFloorReached()));

    /// <summary>
    /// Returns the number of the furthest floor. In the facility, this is the number of the room, from 1. Returns -1 if there are neither
    /// rooms nor floors.
    /// </summary>
    public int CalculateFurthestFloorReached()
    {
        if (LevelGeneratorXZ.HasInstance) return LevelGeneratorXZ.Instance.RoomIndex;
        return IsInTower ? ElevatorController.Instance.LastFloorNumber : -1;
    }

    public string CalculateFurthestFloorReachedName()
    {
        var reached = CalculateFurthestFloorReached();
        if (!LevelGeneratorXZ.HasInstance) return IsInTower ? $"Floor {reached}" : Unknown;
        if (reached >= 1) return LevelGeneratorXZ.Instance.RoroduzadRoomList.ElementAtOrDefault(reached - 1)?.Name ?? "Final Room";

        Log.Error("Index shouldn't be less than zero!", this);
        return Unknown;
    }

    private static bool IsInTower => LevelGenerator.HasInstance && ElevatorController.HasInstance;

    private static string ArchetypeOf(int playerIndex) =>
        PlayerManager.GetPlayer(playerIndex) is { } player ? player.Abilities.Archetype?.Name ?? Unknown : "Not Playing";

    private static void Send(string name, string logLine, params (string name, object value)[] further)
    {
        Log.Info(logLine);
        var values = new OrderedDictionary<string, object>
        {
            ["SceneName"] = Scenes.Active.Name,
            ["ArchetypePlayer_1"] = ArchetypeOf(0),
            ["ArchetypePlayer_2"] = ArchetypeOf(1),
        };
        foreach (var value in further) values.Add(value.name, value.value);
        Receiver.SendEvent(name, values);
    }
}
