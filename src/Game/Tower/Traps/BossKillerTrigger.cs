namespace CornerOffice.Tower;

/// <summary>A trigger volume that kills a boss who has spent too long in it, over all visits.</summary>
public sealed class BossKillerTrigger : Behaviour
{
    public float maxTimeInTriggerBeforeDeath = 3;

    /// <summary>Time counts only in this state; in any unless set.</summary>
    [Authored] private CharacterMovementState? _onlyInState;

    /// <summary>What a boss says as its time begins to run.</summary>
    [Authored] private LocalisedString _warning = new();

    private readonly List<Health> _bossesInTrigger = [];
    private readonly Dictionary<Health, float> _bossTimer = [];

    /// <summary>Where there is a helicopter, it brings lost bosses back.</summary>
    private static bool IsOff => BossHelicopter.HasInstance && BossHelicopter.Instance.IsActiveAndEnabled;

    protected override void OnFrame()
    {
        if (IsOff) return;
        for (var i = _bossesInTrigger.Count - 1; i >= 0; i--) CountDownBossInTrigger(_bossesInTrigger[i]);
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (IsOff || other.GetComponentInParent<Health>() is not { IsAlive: true, IsBoss: true } boss) return;
        if (_bossesInTrigger.Contains(boss)) return;
        _bossesInTrigger.Add(boss);
        _bossTimer.TryAdd(boss, maxTimeInTriggerBeforeDeath);
        Log.Info("[BossKillerTrigger] - OnTriggerEnter: Boss entered trigger, countdown started");
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (IsOff || other.GetComponentInParent<Health>() is not { } boss || !_bossesInTrigger.Remove(boss)) return;
        Log.Info("[BossKillerTrigger] - OnTriggerExit: Boss exited trigger");
    }

    private void CountDownBossInTrigger(Health boss)
    {
        if (boss == null || !_bossTimer.TryGetValue(boss, out var secondsLeft)) return;
        if (_onlyInState != null && !boss.Unit.Movement.IsCurrentlyPlaying(_onlyInState)) return;
        if (secondsLeft == maxTimeInTriggerBeforeDeath) Warn(boss);
        _bossTimer[boss] = secondsLeft -= Time.Delta;
        if (secondsLeft > 0) return;
        Log.Info("[BossKillerTrigger] - CountDownBossInTrigger: Countdown finished, boss killed");
        _bossTimer.Remove(boss);
        boss.TakeDamage(new(boss.Unit, boss.CurrentHealth, DamageType.OutOfBounds, data: null));
    }

    private void Warn(Health boss)
    {
        if (!_warning.IsEmpty && boss.Unit.Movement.TalkingHead is { } head) head.Say(_warning.Localise());
    }
}
