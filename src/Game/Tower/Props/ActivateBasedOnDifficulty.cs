namespace CornerOffice.Tower;

/// <summary>
/// Shows one of three objects, depending on the difficulty, which players choose as a salary. A fixed fraction of these components show
/// the next easier object instead.
/// </summary>
public sealed class ActivateBasedOnDifficulty : Behaviour
{
    [PerRun] private static float _accumulatedChance;

    /// <summary>
    /// The fraction of these components that show the next easier object, from 0 to 1. If it is negative, that fraction shows the next
    /// harder one.
    /// </summary>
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
