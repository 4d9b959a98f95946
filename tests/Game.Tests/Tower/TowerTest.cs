namespace CornerOffice.Tests;

/// <summary>The base of tests in the tower. No waves arrive, and the enemies don't act at first.</summary>
public abstract class TowerTest : IDisposable
{
    private Action? _restorePools;

    protected Stage Stage { get; } = new();

    protected static ExperienceUI Experience => ExperienceUI.Instance;
    protected static UpgradeManager Upgrades => UpgradeManager.Instance;
    protected static Player Main => PlayerManager.Main!;
    protected static Health MainHealth => Main.VontelHero!.Unit.Health;

    public void Dispose()
    {
        _restorePools?.Invoke();
        Stage.End();
        GC.SuppressFinalize(this);
    }

    protected static PassiveData Passive(string name) => Assets.Find<PassiveData>(name)!;
    protected static void Gain(string passive, Player? player = null) =>
        (player ?? Main).Abilities.AddPassive(Passive(passive), player ?? Main);

    /// <summary>Returns the tower's mode. The test may replace its lists, which are restored afterwards.</summary>
    protected LevelInfo BorrowMode()
    {
        var mode = LevelInfo.NormalTower;
        var lists = (mode.archetypes, mode.alwaysUnlockedMoves, mode.alwaysUnlockedPassives, mode.alwaysUnlockedActivePassives);
        _restorePools ??= () =>
            (mode.archetypes, mode.alwaysUnlockedMoves, mode.alwaysUnlockedPassives, mode.alwaysUnlockedActivePassives) = lists;
        return mode;
    }

    /// <summary>Starts a run. The default career has no passives.</summary>
    protected void Begin(int players = 1, string career = "Testing Archetype", Action<LevelSaveData>? prepare = null)
    {
        TowerRun.Begin(Stage.Run, players, progress =>
        {
            foreach (var player in PlayerManager.AllPlayers)
                player.Abilities.InitialiseForOfficeArchetype(Assets.Find<OfficeArchitype>(career));
            prepare?.Invoke(progress);
        });
        EnemySpawner.Instance.Enabled = false;
        PresentSpawner.Instance.Enabled = false;
        foreach (var brain in Scenes.FindAll<EnemyAI>()) brain.Enabled = false;
    }

    /// <summary>Opens a promotion's menu, and waits until its cards can be clicked.</summary>
    protected void Open(int promotion)
    {
        Promotions.Open(promotion);
        Stage.Run(1.3f);
    }

    /// <summary>Clicks the control under a player's cursor.</summary>
    protected void Submit(Player player)
    {
        player.UIController.ClickAt(player.UIController.CurrentSelection!);
        Stage.Frame();
    }

    protected void AssertMenuCloses()
    {
        Assert.True(Stage.RunUntil(static () => !UpgradeMenuContoller.IsOpen, 0.5f), "The menu stays open");
        Assert.Equal(1, TimeManager.Instance.TargetScale);
        Assert.Empty(PlayerUIController.GetAllSelectedItems());
    }
}
