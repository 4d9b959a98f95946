namespace CornerOffice.Combat;

/// <summary>
/// Counts the hits of a player's hero, and shows the number. The combo style decides which hits count. Usually, every ten hits raise the
/// combo level, and with it damage and force. While the counter is hidden, it goes on counting, but the level does not change.
/// </summary>
public sealed class ComboCounter : Behaviour
{
    private const int MaxHitsWithoutAccountants = 20;
    private const int HighestLevel = 4;
    private const int LongCombo = 10;
    private const int ScaryCombo = 5;
    private const float FlashLength = 0.2f;

    /// <summary>The colours of the number, one for each level.</summary>
    public List<Color> comboLevelColors = [];

    /// <summary>How much a hit adds to the level. With 0.1, ten hits make a level.</summary>
    public float comboMultiplier = 0.1f;

    [Authored] private ComboStyle _comboStyle = null!;
    [Authored] private Text _text = null!;

    /// <summary>The caption, in the player's colour.</summary>
    [Authored] private Text? _caption;

    /// <summary>Replaces the caption once the combo has reached 20, the limit without the expansion Creative Accounting.</summary>
    [Authored] private GameObject? _limitCaption;

    [Authored] private EffectSoundBank? _comboBreakSound;

    /// <summary>The sounds for reaching each level, beginning with the first.</summary>
    [Authored] private List<EffectSoundBank> _comboLevelUpSounds = [];

    private int _comboCount;
    private float _comboTimer;
    private int _trackedDamageMultiplierHits;
    private int _doubleDamageUntilHits = -1;
    private int _shownCombo = -1;
    private float _flashTime;
    private Vector2 _textPosition;

    public int CurrentCombo => _comboCount;

    /// <summary>The combo level, from 0 to 4.</summary>
    public int ComboLevel { get; private set; }

    public Player? AssociatedPlayer { get; private set; }

    /// <summary>A count of moves that were meant to get better ammunition. It has no effect.</summary>
    public int UpgradedMovesLeft { get; private set; } = -1;

    public ComboStyle ComboStyle => _comboStyle;

    private static bool IsCapped =>
        GameSaveDataController.GetLevelData(LevelManager.Level)?.HasExpansion(ExpansionData.CreativeAccounting) == false;

    protected override void OnBegin() => _textPosition = _text.RectTransform.AnchoredPosition;

    protected override void OnFrame()
    {
        if (Runtime.IsDebug) HandleDebugKeys();
        if (_shownCombo != _comboCount) ShowCombo();
        if (_flashTime > 0) Flash();
        ComboTimer();
    }

    public void SetupForPlayer(Player? player)
    {
        AssociatedPlayer = player;
        if (player != null && _caption != null) _caption.Color = player.Details.Colors.playerUIColor;
    }

    public void AssignComboStyle(ComboStyle style) => _comboStyle = style;

    /// <summary>Counts a hit by the hero.</summary>
    public void HitWithMove()
    {
        _trackedDamageMultiplierHits++;
        if (_comboStyle == ComboStyle.Perfectionist || _comboStyle == ComboStyle.Bezerker) GoOn();
    }

    /// <summary>Counts a hit by one of the hero's projectiles. Despite the name, a shot that misses doesn't count.</summary>
    public void FireAGun()
    {
        if (_comboStyle == ComboStyle.Cowboy) GoOn();
    }

    public void MissAMove()
    {
        if (_comboStyle == ComboStyle.Perfectionist) ResetComboCount();
    }

    /// <summary>Counts a hit by an enemy. Nothing in the game calls this.</summary>
    public void EnemyHitWithMove()
    {
        if (_comboStyle == ComboStyle.AngerIssues) GoOn();
    }

    /// <summary>Counts a miss by an enemy. Nothing in the game calls this.</summary>
    public void EnemyMissesWithAMove()
    {
        if (_comboStyle == ComboStyle.Daredevil) GoOn();
    }

    public void IncreaseComboCount(int amount)
    {
        _comboCount += amount;
        if (IsCapped) _comboCount = Math.Min(_comboCount, MaxHitsWithoutAccountants);
    }

    public void DecreaseCombo(int amount) => _comboCount -= amount;
    public void StartComboTimer() => _comboTimer = _comboStyle.comboCooldown;
    public void UpdateCombo(int combo) => _text.Value = combo.ToString();

    /// <summary>Ends the combo. A long one ends with a sound.</summary>
    public void ResetComboCount()
    {
        var hero = AssociatedPlayer == null ? null : AssociatedPlayer.VontelHero;
        var count = _comboCount;
        _comboCount = 0;
        if (count >= LongCombo) _comboBreakSound.Play();
        if (hero == null) return;
        if (count >= LongCombo) hero.Movement.CharacterColors.Flash();
        if (count >= ScaryCombo && PassiveManager.Current.HasDrunkenMaster(hero)) ScareFloor(hero);
    }

    /// <summary>Makes the given number of next hits count double, unless more double hits are left already.</summary>
    public void SetDoubleDamageFor(int doubleDamageHits) =>
        _doubleDamageUntilHits = Math.Max(_doubleDamageUntilHits, _trackedDamageMultiplierHits + doubleDamageHits);

    /// <summary>Whether the hit after the present one counts double.</summary>
    public bool IsNextHitDouble => _doubleDamageUntilHits > _trackedDamageMultiplierHits;

    /// <summary>Returns 2 if the present hit counts double, and 1 if not.</summary>
    public int GetDamageMultiplier() => _doubleDamageUntilHits >= _trackedDamageMultiplierHits ? 2 : 1;

    public void ResetDamageMultiplier() => (_trackedDamageMultiplierHits, _doubleDamageUntilHits) = (0, -1);
    public void SetUpgradedAmmoFor(int moves) => UpgradedMovesLeft += moves;
    public bool HasUpgradedAmmo() => UpgradedMovesLeft > 0;
    public void UseUpgradedAmmo() => UpgradedMovesLeft--;

    private void GoOn()
    {
        IncreaseComboCount(1);
        StartComboTimer();
    }

    private void HandleDebugKeys()
    {
        if (Input.WasPressed(Key.KeypadPlus)) IncreaseComboCount(1);
        if (Input.WasPressed(Key.KeypadMinus) && UnitManager.Instance.GetLeadingHero() is { } hero)
            hero.Health.TakeDamage(new(null, 1, DamageType.Force, null));
    }

    private static void ScareFloor(Hero hero)
    {
        var unit = hero.Unit;
        EffectsController.CreateWhiteRing(unit.Position);
        EffectsController.CreateEmptyBottle(hero.Movement.RightHand.WorldCenterOfMass, Vector3.Up);
        EffectsController.ApplyExplosionForce(unit.Position, range: 4.2f, force: 4, unit, unit.Faction, unit.Floor);
        foreach (var enemy in UnitManager.Instance.GetAllEnemiesOnFloor(hero.Unit, false)) enemy.Movement.StartPanicking(false, 0.4f);
    }

    /// <summary>
    /// Reduces the combo over time, for styles with a cooldown. At the end of each cooldown the combo loses one hit, or all hits in the
    /// style Bezerker.
    /// </summary>
    private void ComboTimer()
    {
        if (_comboCount == 0 || _comboStyle.comboCooldown <= 0) return;
        _comboTimer -= Time.Delta;
        if (_comboTimer > 0) return;

        if (_comboStyle == ComboStyle.Bezerker) ResetComboCount();
        else DecreaseCombo(1);
        StartComboTimer();
    }

    private void ShowCombo()
    {
        if (_comboCount > _shownCombo) _flashTime = FlashLength;
        _shownCombo = _comboCount;
        UpdateCombo(_comboCount);
        ShowLimit(_comboCount >= MaxHitsWithoutAccountants && IsCapped);

        var hasLevels = LevelManager.Level is { notUseCombo: false };
        SetLevel(hasLevels ? Mathf.Clamp((int)(comboMultiplier * _comboCount), 0, HighestLevel) : 0);
    }

    private void ShowLimit(bool isReached)
    {
        if (_caption != null) _caption.GameObject.SetActive(!isReached);
        if (_limitCaption != null) _limitCaption.SetActive(isReached);
    }

    private void SetLevel(int level)
    {
        if (level == ComboLevel) return;
        ComboLevel = level;
        _flashTime = FlashLength;
        if (level >= 1 && level <= _comboLevelUpSounds.Count) _comboLevelUpSounds[level - 1].Play();
    }

    private void Flash()
    {
        _flashTime = MathF.Max(_flashTime - Time.Delta, 0);
        var flash = 2 * _flashTime;
        _text.Color = comboLevelColors[ComboLevel] + new Color(flash, flash, flash, flash);
        _text.RectTransform.AnchoredPosition = _textPosition + (ComboLevel > 0 ? GetShake(1 + 0.5f * ComboLevel, flash) : default);
    }

    private static Vector2 GetShake(float strength, float share)
    {
        var reach = 8 * strength * share;
        var speed = strength * Time.Now;
        return new(reach * MathF.Sin(22 * speed), reach * MathF.Sin(24 * speed));
    }
}
