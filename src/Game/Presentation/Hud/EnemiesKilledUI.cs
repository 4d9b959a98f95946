namespace CornerOffice.Presentation;

/// <summary>Counts all staff who were beaten in this game mode, up to its last review.</summary>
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
