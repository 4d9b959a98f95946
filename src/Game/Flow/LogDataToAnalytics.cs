namespace CornerOffice.Flow;

/// <summary>Takes reports on how the game is played.</summary>
public interface IAnalytics
{
    void SendEvent(string name, IReadOnlyDictionary<string, object> values);
}

/// <summary>Writes the reports to the ordinary log: nothing leaves the player's machine.</summary>
public sealed class LoggedAnalytics : IAnalytics
{
    public void SendEvent(string name, IReadOnlyDictionary<string, object> values) =>
        Log.Info($"[ANALYTICS] - {name}: {string.Join(", ", values.Select(static value => $"{value.Key} = {value.Value}"))}");
}

/// <summary>Reports the start and the victory of the level it stands in.</summary>
public sealed class LogDataToAnalytics : SingletonBehaviour<LogDataToAnalytics>
{
    [PerRun] public static IAnalytics Receiver = new LoggedAnalytics();

    protected override void OnBegin() => OnGamePlayStart();

    public void OnGamePlayStart()
    {
        Log.Info("Gameplay start event.");
        Send("StartLevel");
    }

    public void OnGamePlayVictory()
    {
        Log.Info("Victory event.");
        Send("WinLevel");
    }

    private static void Send(string name) =>
        Receiver.SendEvent(name, new Dictionary<string, object> { ["SceneName"] = Scenes.Active.Name });
}
