namespace CornerOffice.Abilities;

/// <summary>Updates the abilities that act by themselves, silences them, and replaces them with their upgrades.</summary>
public sealed partial class ActivePassiveManager : SingletonBehaviour<ActivePassiveManager>
{
    private const float LongestCycleSeconds = 8;
    private const float LongestGapSeconds = 1;

    /// <summary>Whether all abilities have the same cooldown, and act one after the other. The game itself never sets this.</summary>
    public bool UseSequentialMode;

    private float _currentSilencedCounter;
    private bool _readyToStartUpdate;

    public static bool IsSequential => HasInstance && Instance.UseSequentialMode;

    /// <summary>Whether abilities are silenced. While they are, no ability of any hero acts or cools down.</summary>
    public bool HeroCurrentlySilenced { get; private set; }

    private static bool IsEverybodyReady => PlayerManager.PlayerCount > 0
        && PlayerManager.AllPlayers.TrueForAll(static player => player.VontelHero != null && player.Abilities.HasArchetypeAssigned);

    protected override void OnFrame()
    {
        foreach (var player in PlayerManager.AllPlayers)
            if (!player.HasLivingHero) player.Abilities.ActivePassiveMoveList?.EndActivePassives();

        _readyToStartUpdate = _readyToStartUpdate || IsEverybodyReady;
        if (_currentSilencedCounter > 0) CountSilenceDown();
        else if (_readyToStartUpdate) UpdateAbilities();
    }

    /// <summary>
    /// Silences the abilities of all heroes for some seconds, or ends the silence. <paramref name="hero"/> makes no difference: it only
    /// gives the position of an effect that the game doesn't draw.
    /// </summary>
    public void SetHeroSilenced(bool silence, Unit? hero, float silenceDuration)
    {
        if (silence && !HeroCurrentlySilenced && hero != null) EffectsController.CreateHeroSilencedEffect(hero.Position);
        if (!silence && HeroCurrentlySilenced) EffectsController.ClearOutHeroSilencedEffect();
        HeroCurrentlySilenced = silence;
        if (silence) _currentSilencedCounter = silenceDuration;
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (silence) player.Abilities.ActivePassiveMoveList?.ClearActivePassiveEffects();
            ShowCardsPaused(SlotsOf(player), silence);
        }
    }

    /// <summary>
    /// Pauses the abilities of all heroes for some seconds. Unlike a silence, a pause doesn't end their current effects, such as floating
    /// guns and laser beams.
    /// </summary>
    public void PauseActivePassives(float time, Unit unit, bool animateUI)
    {
        Log.Info("Pause active passives");
        _currentSilencedCounter = time;
        if (animateUI) ShowCardsPaused(SlotsOf(unit), isPaused: true);
    }

    /// <summary>Sets how many times as fast as usual the hero's abilities cool down.</summary>
    public static void SetCoolDownMultiplier(float multiplier, Unit unit)
    {
        foreach (var slot in SlotsOf(unit)) slot.CoolDownMultiplier = multiplier;
    }

    public static float GetCooldownMultiplier(Unit unit) => SlotsOf(unit).Select(static slot => slot.CoolDownMultiplier).Append(1).Max();

    public static void DecreaseCoolDown(float amount, Unit unit)
    {
        var slots = SlotsOf(unit);
        for (var i = 0; i < slots.Count; i++) slots[i].CurrentCoolDownTime -= amount;
    }

    /// <summary>
    /// Adds an ability to a player's list. An upgrade takes the slot of the ability that it replaces. The player's hero may be dead or
    /// destroyed.
    /// </summary>
    public static void AddActivePassiveToMoveList(ActivePassiveData activePassive, Player player)
    {
        if (player.Abilities.ActivePassiveMoveList is not { } abilities) return;
        var firstCountdown = abilities.Moves is [var first, ..] ? first.CurrentCoolDownTime : 0;
        var replaced = FindUpgraded(activePassive, abilities.Moves);
        if (replaced is not null)
        {
            replaced.ActivePassive!.SetOwner(null);
            abilities.RemoveMove(replaced);
        }
        abilities.AddActivePassiveAtIndex(activePassive, replaced?.Index ?? abilities.MovesCount);
        if (IsSequential) AdjustSequentialCooldowns(abilities.Moves, firstCountdown);

        if (!UpgradeManager.HasInstance) return;
        if (replaced is not null) UpgradeManager.Instance.RemoveAllActivePassiveUpgradeOptions(replaced.ActivePassive!);
        UpgradeManager.Instance.ClearAlreadyOfferedActivePassives();
        UpgradeManager.Instance.RemoveActivePassiveFromOptionsAndAddItsUpgrades(activePassive);
    }

    private static void AdjustSequentialCooldowns(IReadOnlyList<MoveObject> slots, float firstCountdown)
    {
        var cycle = MathF.Min(slots.Max(static slot => slot.CoolDown), LongestCycleSeconds);
        var gap = MathF.Min(LongestCycleSeconds / slots.Count, LongestGapSeconds);
        foreach (var slot in slots)
        {
            slot.CoolDown = slot.ActivePassive!.coolDownTime = cycle;
            slot.CurrentCoolDownTime = firstCountdown + gap * slot.Index;
        }
    }

    private static void ShowCardsPaused(IReadOnlyList<MoveObject> slots, bool isPaused)
    {
        foreach (var slot in slots)
        {
            if (isPaused) slot.MoveUI?.PauseCooldown();
            else slot.MoveUI?.ResumeCooldown();
        }
    }

    private static void UpdateAbilities()
    {
        foreach (var player in PlayerManager.AllPlayers) player.Abilities.ActivePassiveMoveList?.Update(Time.Delta);
    }

    private void CountSilenceDown()
    {
        _currentSilencedCounter -= Time.Delta;
        if (_currentSilencedCounter <= 0) SetHeroSilenced(silence: false, hero: null, silenceDuration: 0);
    }
}
