/*
 * Raises two players' combos side by side, the second at half the pace, and then breaks only the
 * first, so that the other remains for comparison. The second player and the expansions are added
 * before the open-plan scene loads.
 */
namespace CornerOffice.Looks;

/// <summary>Shows the combo counters of two players. Both combos grow, and then one ends.</summary>
internal sealed class Combos : Look
{
    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.1f);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, false);
        var progress = GameSaveDataController.GetLevelData(Assets.Find<LevelInfo>("Normal Tower"))!;
        progress.SetExpansionPurchased(ExpansionData.AccountsDepartment);
        progress.SetExpansionPurchased(ExpansionData.CreativeAccounting);
        SceneController.LoadScene("open-plan");
        Run(2);
        var counters = Scenes.FindAll<ComboCounter>();
        Picture("Nothing yet");
        // The raises add up: 4, 12 and 42 for the first counter, 2, 6 and 21 for the second.
        foreach (var hits in (int[])[4, 8, 30])
        {
            counters[0].IncreaseComboCount(hits);
            counters[1].IncreaseComboCount(hits / 2);
            Run(0.05f);
            Picture($"{hits} and {hits / 2} more");
        }
        Run(0.5f);
        Picture("at rest");
        counters[0].MissAMove();
        Run(0.1f);
        Picture("The first has missed");
    }
}
