/*
 * Waits until a player has joined, then scales the maximum health once by the level's difficulty
 * and resets the health.
 */
namespace CornerOffice.Combat;

/// <summary>Gives a character more health at higher difficulties.</summary>
public sealed class AdjustHealthBasedOnDifficulty : Behaviour
{
    public float healthMultiplerAtDifficultyOne = 1.3f;
    public float healthMultiplerAtDifficultyTwo = 1.6f;

    protected override void OnBegin() => StartRoutine(AdjustWhenSomebodyPlays());

    private IEnumerator AdjustWhenSomebodyPlays()
    {
        yield return Wait.Until(static () => PlayerManager.PlayerCount > 0);
        // Missing level data gives null, which falls to the last case and changes nothing. At
        // difficulty 1, a maximum of 10 becomes 13.
        var factor = GameSaveDataController.GetLevelData(LevelManager.Level)?.DifficultyLevel switch
        {
            1 => healthMultiplerAtDifficultyOne,
            2 => healthMultiplerAtDifficultyTwo,
            _ => 1,
        };
        if (factor == 1) yield break;
        var health = RequireComponent<Health>();
        health.SetMaxHealth(MathF.Round(health.MaxHealth * factor));
        // SetMaxHealth changes only the maximum, so this has to follow it.
        health.Reset();
    }
}
