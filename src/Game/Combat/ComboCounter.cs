namespace CornerOffice.Combat;

/// <summary>
/// Counts the hits of a player's hero, and shows them. Every ten raise the level, and with it damage and force. While it
/// is hidden it counts on, but the level stays.
/// </summary>
public sealed partial class ComboCounter : Behaviour
{
    private const int MostHitsWithoutAccountants = 20;
    private const int HighestLevel = 4;

    /// <summary>Of the number, for each level.</summary>
    public List<Color> comboLevelColors = [];

    /// <summary>Hits to a level: 0.1 makes it ten.</summary>
    public float comboMultiplier = 0.1f;

    [Authored] private ComboStyle _comboStyle = null!;
    [Authored] private Text _text = null!;
    [Authored] private EffectSoundBank? _comboBreakSound;

    /// <summary>From the first level on.</summary>
    [Authored] private List<EffectSoundBank> _comboLevelUpSounds = [];

    private int _comboCount;
    private float _comboTimer;
    private int _trackedDamageMultiplierHits;
    private int _doubleDamageUntilHits = -1;

    public int CurrentCombo => _comboCount;

    /// <summary>0 to 4.</summary>
    public int ComboLevel { get; private set; }

    public Player? AssociatedPlayer { get; private set; }

    /// <summary>Moves that still load better ammunition. The one that grants it counts too.</summary>
    public int UpgradedMovesLeft { get; private set; } = -1;

    public ComboStyle ComboStyle { get => _comboStyle; set => _comboStyle = value; }

    public void SetupForPlayer(Player? player) => AssociatedPlayer = player;

    /// <summary>A move or a weapon of the hero has hit.</summary>
    public void HitWithMove()
    {
        _trackedDamageMultiplierHits++;
        if (_comboStyle == ComboStyle.Perfectionist || _comboStyle == ComboStyle.Bezerker) GoOn();
    }

    public void FireAGun()
    {
        if (_comboStyle == ComboStyle.Cowboy) GoOn();
    }

    public void MissAMove()
    {
        if (_comboStyle == ComboStyle.Perfectionist) ResetComboCount();
    }

    public void EnemyHitWithMove()
    {
        if (_comboStyle == ComboStyle.AngerIssues) GoOn();
    }

    public void EnemyMissesWithAMove()
    {
        if (_comboStyle == ComboStyle.Daredevil) GoOn();
    }

    public void IncreaseComboCount(int amount)
    {
        var isCapped = GameSaveDataController.GetLevelData(LevelManager.Level)?.HasExpansion(ExpansionData.CreativeAccounting) == false;
        _comboCount = isCapped ? Math.Min(_comboCount + amount, MostHitsWithoutAccountants) : _comboCount + amount;
    }

    /// <summary>The combo is broken. A long one is heard to break.</summary>
    public void ResetComboCount()
    {
        var (hero, count) = (AssociatedPlayer == null ? null : AssociatedPlayer.VontelHero, _comboCount);
        _comboCount = 0;
        if (count > 9) _comboBreakSound.Play();
        if (hero == null) return;
        if (count > 9) hero.Movement.CharacterColors.Flash();
        if (count > 4 && PassiveManager.Current.HasDrunkenMaster(hero)) ScareFloor(hero);
    }

    /// <summary>The next so many hits count double; with 0, those before the next one.</summary>
    public void SetDoubleDamageFor(int doubleDamageHits) =>
        _doubleDamageUntilHits = Math.Max(_doubleDamageUntilHits, _trackedDamageMultiplierHits + doubleDamageHits);

    /// <summary>1 or 2.</summary>
    public int GetDamageMultiplier() => _doubleDamageUntilHits >= _trackedDamageMultiplierHits ? 2 : 1;

    public void ResetDamageMultiplier() => (_trackedDamageMultiplierHits, _doubleDamageUntilHits) = (0, -1);
    public void SetUpgradedAmmoFor(int moves) => UpgradedMovesLeft += moves;

    private void GoOn()
    {
        IncreaseComboCount(1);
        _comboTimer = _comboStyle.comboCooldown;
    }

    private static void ScareFloor(Hero hero)
    {
        foreach (var enemy in UnitManager.Instance.GetAllEnemiesOnFloor(hero.Unit, false)) enemy.Movement.StartPanicking(false, 0.4f);
    }

    /// <summary>Styles with a cooldown lose a hit each time it has run out; one of them loses all.</summary>
    private void RunTimer()
    {
        if (_comboCount == 0 || _comboStyle.comboCooldown <= 0) return;
        _comboTimer -= Time.Delta;
        if (_comboTimer > 0) return;

        if (_comboStyle == ComboStyle.Bezerker) ResetComboCount();
        else _comboCount--;
        _comboTimer = _comboStyle.comboCooldown;
    }
}
