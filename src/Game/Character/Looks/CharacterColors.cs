namespace CornerOffice.Character;

/// <summary>
/// Colours a character by its faction. Also makes it flash when it is hit, glow while it has a power, and turn grey when it is dead. The
/// tag of each part decides its colour: Decoration is coloured like the tie, Weapon like weapons, and Ignore keeps its own colour.
/// Everything else has the colour of the body, unless a <see cref="CharacterRecolorObject"/> colours it.
/// </summary>
public sealed class CharacterColors : Behaviour
{
    private const float FlashDuration = 0.2f;
    private const float FadeSpeed = 0.25f;
    private const float FadeStart = 0.2f;
    private const float SecondsUntilFaded = 6;
    private const float PowerBrightness = 1.6f;

    internal static readonly Color FlashLight = new(1.3f, 1.3f, 1.3f);
    private static readonly Color _corpseLight = new(0.16f, 0.165f, 0.185f);

    [Authored] private Material _heroMaterial = null!;
    [Authored] private Material _heroTieMaterial = null!;
    [Authored] private Material _heroWeaponMaterial = null!;
    [Authored] private Material _enemyMaterial = null!;
    [Authored] private Material _enemyTieMaterial = null!;
    [Authored] private Material _enemyWeaponMaterial = null!;
    [Authored] private Material _neutralMaterial = null!;
    [Authored] private Material _neutralTieMaterial = null!;
    [Authored] private Material _neutralWeaponMaterial = null!;
    [Authored] private Color _damageNumberColor = Color.White;

    private readonly SharedTint _body = new();
    private readonly SharedTint _tie = new();
    private readonly SharedTint _weapon = new();
    private readonly List<CharacterRecolorObject> _recolorObjects = [];
    private Unit? _unit;
    private float _flashCounter;
    private float _fadeCounter;
    private bool _growingBrighter;
    private bool _coffeeGlow;
    private bool _fading;
    private FactionType _wornSide;

    /// <summary>
    /// The colour of numbers for the damage that this character deals and the health that it regains. No such numbers are drawn.
    /// </summary>
    public Color DamageNumberColor => _damageNumberColor;

    /// <summary>The material of a hero's tie, and of items from a shop that the hero wears.</summary>
    public Material HeroTieMaterial => _heroTieMaterial;

    /// <summary>Whether the corpse has turned grey, so that it does not look like a fighter any more.</summary>
    public bool FinishedFading { get; private set; }

    protected override void OnCreate()
    {
        _unit = GetComponent<Unit>();
        foreach (var part in GetComponentsInChildren<CharacterRecolorObject>(true)) part.RegisterCharacterColors(this);
    }

    protected override void OnBegin()
    {
        AssignColors(_unit == null ? FactionType.Hero : _unit.Faction);
        foreach (var renderer in GetComponentsInChildren<Renderer>(true))
            if (renderer is Model or MeshRenderer && !IsCovered(renderer)) FindTint(renderer)?.Add(renderer);
        _body.PutOn();
        _tie.PutOn();
        _weapon.PutOn();
    }

    protected override void OnFrame()
    {
        if (_fading) FadeAway();
        else if (_growingBrighter) Brighten();
        else if (_flashCounter > 0) RunDownFlash();
    }

    /// <summary>
    /// Sets the colours of the character's present faction. Parts with a <see cref="CharacterRecolorObject"/> show them at once, and the
    /// body shows them with the next flash.
    /// </summary>
    public void AssignColors(Unit unit) => AssignColors(unit.Faction);

    /// <summary>
    /// Shows the colours of a faction at once, without a flash. Does nothing while the character flashes, grows brighter or fades.
    /// </summary>
    public void Wear(FactionType side)
    {
        if (side == _wornSide || _flashCounter > 0 || _growingBrighter || _fading) return;
        AssignColors(side);
        ResetColors();
    }

    /// <summary>Sets the colours of a player.</summary>
    public void SetColorConfig(VontelColorConfig config)
    {
        _damageNumberColor = config.damageTextColor;
        (_heroMaterial, _heroTieMaterial, _heroWeaponMaterial) = (config.bodyMaterial, config.tieMaterial, config.weaponMaterial);
        foreach (var part in _recolorObjects)
        {
            if (!part.IsTie) continue;
            part.SetHeroMaterial(config.tieMaterial);
            part.Recolor(FactionType.Hero);
        }
    }

    /// <summary>
    /// Makes the character flash white. If <paramref name="coffeeGlow"/> is true, a hero goes on glowing until the next flash.
    /// </summary>
    public void Flash(bool coffeeGlow = false, float overrideDuration = -1)
    {
        _growingBrighter = false;
        _coffeeGlow = coffeeGlow;
        if (_flashCounter >= FlashDuration) return;
        Glow(FlashLight, 1);
        _flashCounter = overrideDuration < 0 ? FlashDuration : overrideDuration;
    }

    /// <summary>Makes the character brighter and brighter, until the next flash.</summary>
    public void GrowBrighter() => (_flashCounter, _growingBrighter) = (0, true);

    /// <summary>Makes the character turn grey for good.</summary>
    public void Fade()
    {
        (_growingBrighter, _fading) = (false, true);
        if (!TryGetComponent<CharacterWeaponVisibility>(out var weapons)) return;
        foreach (var renderer in weapons.DestroyedWeaponRenderers) _weapon.Add(renderer);
    }

    public void ResetColors()
    {
        _flashCounter = 0;
        _coffeeGlow = _growingBrighter = false;
        _body.PutOn();
        _tie.PutOn();
        foreach (var part in _recolorObjects) part.ResetColor();
    }

    /// <summary>Gives the character's colours to something that was just attached, such as a weapon.</summary>
    public void SetupColors(GameObject attached)
    {
        foreach (var renderer in attached.GetComponentsInChildren<Renderer>(true))
            if (renderer is Model or MeshRenderer && FindTint(renderer) is { } tint) renderer.SharedMaterial = tint.Material;
    }

    public void RegisterRecolorObject(CharacterRecolorObject recolorObject)
    {
        _recolorObjects.AddIfNotContained(recolorObject);
    }

    public void RemoveRecolorObject(CharacterRecolorObject recolorObject) => _recolorObjects.Remove(recolorObject);

    private void AssignColors(FactionType faction)
    {
        _wornSide = faction;
        (_body.Material, _tie.Material, _weapon.Material) = faction switch
        {
            FactionType.Neutral => (_neutralMaterial, _neutralTieMaterial, _neutralWeaponMaterial),
            FactionType.Enemy => (_enemyMaterial, _enemyTieMaterial, _enemyWeaponMaterial),
            _ => (_heroMaterial, _heroTieMaterial, _heroWeaponMaterial),
        };
        foreach (var part in _recolorObjects) part.Recolor(faction);
    }

    private bool IsCovered(Renderer renderer) => _recolorObjects.Exists(part => part.Covers(renderer));

    private SharedTint? FindTint(Renderer renderer) => renderer.Tag switch
    {
        Tags.Ignore => null,
        Tags.Decoration => _tie,
        Tags.Weapon => _weapon,
        _ => _body,
    };

    private void FadeAway()
    {
        _fadeCounter += Time.Delta;
        FinishedFading = _fadeCounter >= SecondsUntilFaded;
        var share = MathF.Min(_fadeCounter * FadeSpeed, 1) + FadeStart;
        _body.Fade(_corpseLight, share);
        _tie.Fade(_corpseLight, share);
        _weapon.Fade(_corpseLight, share);
        foreach (var part in _recolorObjects) part.Fade(share);
    }

    private void Brighten()
    {
        _flashCounter += Time.RealDelta;
        Glow(FlashLight, _flashCounter / FlashDuration);
    }

    private void RunDownFlash()
    {
        _flashCounter -= Time.RealDelta;
        if (HasPower) _flashCounter = Mathf.Clamp(_flashCounter, FlashDuration / 2, FlashDuration);
        if (_flashCounter <= 0)
        {
            ResetColors();
            return;
        }
        Glow(HasPower ? PowerLight : FlashLight, _flashCounter / FlashDuration);
    }

    private void Glow(Color light, float share)
    {
        _body.Glow(light, share);
        foreach (var part in _recolorObjects) part.FlashWhite(share);
    }

    /// <summary>The colour of a long-lasting glow. It is that of the body, by which players recognise their heroes.</summary>
    private Color PowerLight => _body.Material.color * PowerBrightness;

    /// <summary>Whether the hero keeps glowing: after a flash with <c>coffeeGlow</c>, or while the next hit counts double.</summary>
    private bool HasPower => _unit != null && _unit.Faction == FactionType.Hero && (_coffeeGlow || HitsCountDouble(_unit.Hero));

    private static bool HitsCountDouble(Hero? hero) => ComboCounterManager.CounterOf(hero) is { IsNextHitDouble: true };
}
