namespace CornerOffice.Tower;

/// <summary>A trigger volume that kills a boss who has spent too much time in it. The time of all visits is added up.</summary>
public sealed class BossKillerTrigger : Behaviour
{
    /// <summary>How long a boss can spend in the trigger before it dies, in seconds.</summary>
    public float maxTimeInTriggerBeforeDeath = 3;

    /// <summary>The state in which time counts. If it is not set, time always counts.</summary>
    [Authored] private CharacterMovementState? _onlyInState;

    /// <summary>What a boss says when the time starts to run.</summary>
    [Authored] private LocalisedString _warning = new();

    private readonly List<Health> _bossesInTrigger = [];
    private readonly Dictionary<Health, float> _bossTimer = [];

    /// <summary>True if there is a helicopter, which brings lost bosses back instead.</summary>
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
