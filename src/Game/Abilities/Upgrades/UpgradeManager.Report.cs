/*
 * Plays through promotions unattended: each round closes the open menus, grants a promotion,
 * waits, and then clicks a card for the main player. The card lists tell which kind of menu came
 * up, so they are read only after the wait. Both picking methods append to one report, which is
 * logged once, after the last round.
 */
using System.Text;

namespace CornerOffice.Abilities;

/// <content>
/// A test for developers. It takes one promotion after another, and logs how many of them offered to upgrade an ability that a hero has.
/// </content>
public sealed partial class UpgradeManager
{
    private const int PromotionsInReport = 20;
    private const float ReportStepSeconds = 0.3f;

    private Routine? _upgradeTestingRoutine;

    public void RunFullUpgradeFlowAndReport()
    {
        // Stops a run that is still going, so that two don't click cards at once. Its unfinished
        // report is lost.
        _upgradeTestingRoutine?.Stop();
        _upgradeTestingRoutine = StartRoutine(PromoteAndReport());
    }

    private IEnumerator PromoteAndReport()
    {
        var report = new StringBuilder("UPGRADE TESTING REPORT:\n================\n");
        var roundsWithUpgrades = 0;
        // The round is counted locally: a run started at 5 promotions plays at most 15 rounds, and
        // one started at 20 plays none.
        for (var round = RunProgress.PromotionsEarned; round < PromotionsInReport && _moveUpgradeOptions.Count > CardsPerMenu; round++)
        {
            UpgradeMenuContoller.Instance.CloseUpgradeMenus();
            ExperienceUI.Instance.ReceivePromotion(reduceXP: true);
            yield return Wait.RealSeconds(ReportStepSeconds);
            // Filling a passives menu clears this list first, so an empty list means passives.
            if (currentUpgradeCards.Count == 0) TakeFirstPassive(report);
            else if (TakeFirstUpgrade(report)) roundsWithUpgrades++;
            yield return Wait.RealSeconds(ReportStepSeconds);
        }
        Log.Info($"{report}In TOTAL there were {roundsWithUpgrades} promotion rounds where upgrades were available");
    }

    private void TakeFirstPassive(StringBuilder report)
    {
        report.AppendLine($"Promotion Level {RunProgress.PromotionsEarned}: Passives round");
        report.AppendLine("Chose the first available passive");
        currentPassiveUpgradeCards.FirstOrDefault()?.CardClicked(PlayerManager.Main!, forceInteract: true);
    }

    /// <summary>Picks the first upgrade, or else the first card. Returns whether there was an upgrade.</summary>
    private bool TakeFirstUpgrade(StringBuilder report)
    {
        // Move cards have no ability and drop out. This is evaluated before the click, which can
        // change what heroes own.
        var upgrades = currentUpgradeCards.FindAll(static card => card.activePassive is { } ability && UpgradesAnOwnedAbility(ability));
        var taken = upgrades.FirstOrDefault() ?? currentUpgradeCards[0];
        report.AppendLine($"Promotion Level {RunProgress.PromotionsEarned}: Received {upgrades.Count} upgrade Options");
        if (upgrades.Count > 0) report.AppendLine($"Chose the first available upgrade ({taken.activePassive!.Name})");
        else report.AppendLine($"Chose the first available card ({taken.activePassive?.Name}) - no upgrades available");
        taken.CardClicked(PlayerManager.Main!, forceInteract: true);
        return upgrades.Count > 0;
    }
}
