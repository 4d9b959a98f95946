namespace CornerOffice.Character;

/// <content>Picks up and uses things: collectibles, chairs, and toilets after a drink.</content>
public sealed partial class CharacterMovement
{
    private const float ReliefHealth = 2;
    private const float ChairReach = 0.75f;
    private const float UseBufferSeconds = 0.3f;

    /// <summary>
    /// The character's own reach. Abilities use it, and <see cref="DisplayExtraCollectRange"/> shows it. How near a hero must be to take
    /// a thing is decided by <see cref="ICollectible.CollectRange"/>.
    /// </summary>
    [Authored] private float _baseCollectRange = 1.8f;

    private Collector? _collector;
    private OfficeChair? _sittingOnChair;
    private float _wantsToUseFor;

    public float BaseCollectRange => _baseCollectRange;
    public float ExtraCollectRange => Collector.ExtraRange;
    public float CollectRange => _baseCollectRange + ExtraCollectRange;
    public bool CanPee { get; private set; }

    /// <summary>Whether the player pressed the Use key a moment ago, and nothing has been used since.</summary>
    public bool WantsToUse => _wantsToUseFor > 0;

    /// <summary>The chair on which the character sits, or null.</summary>
    public OfficeChair? SittingOnChair
    {
        get => _sittingOnChair.OrNull();
        set
        {
            if (_sittingOnChair != null) _sittingOnChair.EndSittingOnChair(this);
            _sittingOnChair = value;
            if (value != null) value.StartSittingOnChair(this);
        }
    }

    public Collector Collector => _collector ??= new(this);

    public void TryCollectCollectibles(float extraCollectionRange)
    {
        if (_health.IsAlive) Collector.CollectInReach(extraCollectionRange);
    }

    /// <summary>Takes everything that can be taken without the Use key, wherever it lies.</summary>
    public void TryCollectAllCollectibles()
    {
        if (_health.IsAlive) Collector.CollectAll();
    }

    public void AddExtraCollectRange(float extra)
    {
        if (LevelManager.Level is { expandCollectionRangeFromPickups: true }) Collector.AddExtraRange(extra);
    }

    public void ResetCollectRange()
    {
        Collector.ResetRange();
        var ring = GetComponentInChildren<DisplayExtraCollectRange>(includeInactive: true);
        if (ring != null) ring.ResetForLevel();
    }

    public void SitOnChair(OfficeChair? chair)
    {
        Log.Info($"SitOnChair Try sit on chair! {Name} paused {IsTimePaused}  IsBusyWorking()  {IsBusyWorking()}");
        if (IsBusyWorking() || IsTimePaused || chair == null || !chair.CanSitBeSatOn()) return;
        Log.Info($"Try sit on chair! {Name}");
        TakeChair(chair);
    }

    public void ForgetUsePress() => _wantsToUseFor = 0;

    public void SetCanPee(bool canPee) => CanPee = canPee;

    /// <summary>Visits a toilet. This heals if the character has drunk something since the last visit.</summary>
    public void TryPee()
    {
        if (CanPee) _health.ReceiveHealing(ReliefHealth, showDamageNumber: true);
        CanPee = false;
    }

    /// <summary>
    /// Remembers a Use key that was pressed a moment too early, or during a stun. It counts as soon as there is something to use.
    /// </summary>
    private void BufferUsePress()
    {
        if (_input.PressUse()) _wantsToUseFor = UseBufferSeconds;
        else if (!IsStunned) _wantsToUseFor -= Time.Delta;
        if (IsTimePaused) ForgetUsePress();
    }

    private void UpdateCollecting()
    {
        Collector.DrainRange();
        if (!IsTimePaused && !UpgradeMenuContoller.IsOpen) TryCollectCollectibles(ExtraCollectRange);
    }

    private void HandleSitInput()
    {
        if (!_input.PressUse() || IsBusyWorking() || IsTimePaused || _sittingOnChair != null) return;
        Log.Info($"Try sit on chair! {Name}");
        var chair = OfficeChair.FindFree(Center + FacingVector * 0.1f + Vector3.Forward, ChairReach, LayerMasks.Solid);
        if (chair == null || Collector.HasMoreToUseThan(chair)) return;
        Log.Info($"Try sit on chair! {Name} chair {chair.Name}");
        TakeChair(chair);
    }

    private void TakeChair(OfficeChair chair)
    {
        if (!PlayMovementState(chair.OverrideMovementState ?? sitOnChairState, forceInterrupt: true)) return;
        SittingOnChair = chair;
        ForgetUsePress();
        _currentMovementState?.SetChair(this, chair);
    }
}
