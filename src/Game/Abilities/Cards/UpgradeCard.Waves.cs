namespace CornerOffice.Abilities;

/// <content>
/// The cards in the shop of a hostile takeover. Such a card sells a wave of fighters for the players' side, as often as the main player's
/// cash allows.
/// </content>
public sealed partial class UpgradeCard
{
    private const float RefusalShakeSeconds = 0.4f;

    [NotAuthored] public EnemyWaveInfo? waveData;

    public bool IsWaveAffordable => waveData is not null && PlayerManager.Main?.Stats.RunStats.CashEarnedInRun >= waveData.cost;

    public override void CardClicked(Player player, bool forceInteract)
    {
        if (waveData is null) base.CardClicked(player, forceInteract);
        else BuyWave(waveData);
    }

    /// <summary>Shows a wave on the card. If there is a text for the wave's name, it becomes the title.</summary>
    private void ShowWave(EnemyWaveInfo wave)
    {
        var title = LocalisationManager.LocaliseKey($"Wave_{wave.Name.Replace(" ", "")}");
        Show(wave.icon, string.IsNullOrEmpty(title) ? wave.Name : title, wave.Description);
    }

    private void BuyWave(EnemyWaveInfo wave)
    {
        var stats = PlayerManager.Main!.Stats.RunStats;
        Log.Info($"{Name} clicked {stats.CashEarnedInRun}  {wave.cost}");
        if (!IsWaveAffordable)
        {
            UIShake.TryRumble(RefusalShakeSeconds, strengthM: 1, speedM: 1);
            UISoundHolder.Current.PlayUIFailSound();
            return;
        }
        UISoundHolder.Current.PlayUISelectionSound();
        HostileTakeoverController.Instance.SpawnPlayerWave(wave);
        stats.AddCashEarned(-wave.cost);
        if (CashEarnedController.HasInstance) CashEarnedController.Instance.SetCashReceived();
        Log.Info($"{Name} spawn wave  {wave.Name}");
    }
}
