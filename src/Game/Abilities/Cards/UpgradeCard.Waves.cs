namespace CornerOffice.Abilities;

/// <content>A card of the takeover's shop: it sells a wave, as often as the main player's cash lasts.</content>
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

    /// <summary>The wave's name is the key of its title, where it has one.</summary>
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
