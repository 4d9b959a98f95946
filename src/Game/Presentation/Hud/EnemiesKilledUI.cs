namespace CornerOffice.Presentation;

/// <summary>Shows how many coworkers have been beaten in all earlier runs of this game mode. The current run isn't counted.</summary>
public sealed class EnemiesKilledUI : Behaviour
{
    private const string LeadingZeroColor = "#75699a";

    [Authored] private Text _enemiesKilledText = null!;

    private int _shown = -1;

    protected override void OnFrame()
    {
        var fired = GameSaveDataController.GetLevelData(LevelManager.Level)?.TotalCoworkersFired ?? 0;
        if (fired == _shown) return;
        _shown = fired;
        var digits = fired.ToString("000000000");
        var firstCounting = digits.Length - fired.ToString().Length;
        _enemiesKilledText.Value = $"<color={LeadingZeroColor}>{digits[..firstCounting]}</color>{digits[firstCounting..]}";
    }
}
