namespace CornerOffice.Tower;

/// <summary>Shows one of three objects, by the salary chosen. A steady share of them shows the next easier one.</summary>
public sealed class ActivateBasedOnDifficulty : Behaviour
{
    [PerRun] private static float _accumulatedChance;

    /// <summary>Below 0, it is the chance of the next harder one.</summary>
    [Authored] private float _chanceToLowerDifficulty = 0.334f;
    [Authored] private GameObject? _difficulty0;
    [Authored] private GameObject? _difficulty1;
    [Authored] private GameObject? _difficulty2;

    protected override void OnBegin()
    {
        var difficulty = GameSaveDataController.GetLevelData(LevelManager.Level)?.DifficultyLevel ?? 0;
        GameObject?[] choices = [_difficulty0, _difficulty1, _difficulty2];
        var shown = choices[Math.Clamp(difficulty - DrawRelief(), 0, choices.Length - 1)];
        foreach (var choice in choices)
            if (choice != null) choice.SetActive(choice == shown);
    }

    private int DrawRelief()
    {
        _accumulatedChance += _chanceToLowerDifficulty;
        var relief = Math.Clamp((int)_accumulatedChance, -1, 1);
        _accumulatedChance -= relief;
        return relief;
    }
}
