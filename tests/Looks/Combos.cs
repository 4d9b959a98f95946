/*
 * Raises all combo counters of the open-plan scene by the same amounts, 47 in total, and then lets
 * only the first one miss. The save data component is created before anything asks for the level's
 * progress.
 */
using CornerOffice.Combat;
using CornerOffice.Flow;
using CornerOffice.Meta;
using CornerOffice.Units;

namespace CornerOffice.Looks;

/// <summary>The numbers over a fight of two, as their combos grow and one breaks.</summary>
internal sealed class Combos : Look
{
    protected override void Play()
    {
        new GameObject("Saves").AddComponent<GameSaveDataController>();
        Scenes.Load("open-plan");
        GameSaveDataController.GetLevelData(LevelManager.Level)!.SetExpansionPurchased(ExpansionData.AccountsDepartment);
        // The expansion is bought after the scene has loaded, so the event is raised by hand to
        // let its subscribers react to the purchase.
        PlayerManager.OnPlayersChangedEvent?.Invoke();
        Run(1);
        var counters = Scenes.FindAll<ComboCounter>();
        Picture("Nothing yet");
        foreach (var hits in (int[])[3, 9, 10, 25])
        {
            foreach (var counter in counters) counter.IncreaseComboCount(hits);
            Run(0.05f);
            Picture($"{hits} more");
        }
        Run(0.4f);
        counters[0].MissAMove();
        Run(0.3f);
        Picture("The first has missed");
    }
}
