namespace CornerOffice.Character;

/// <summary>
/// Gives a part of a character, such as a weapon or a garment, its own colours. The part flashes and fades together with the character.
/// </summary>
public sealed class CharacterRecolorObject : Behaviour
{
    private const float FadeToGreyMinimum = 0.2f;

    private static readonly Color _corpseLight = new(0.131f, 0.133f, 0.144f);

    [Authored] private Material _enemyMaterial = null!;

    // The materials on heroes and on neutral characters. If one is not set, the part looks as it does on an enemy.
    [Authored] private Material? _heroMaterial;
    [Authored] private Material? _neutralMaterial;

    [Authored] private bool _isTie;

    /// <summary>
    /// Renderers to colour in addition to those of the object and its children. A shirt, for example, covers several limbs.
    /// </summary>
    [Authored] private List<Renderer> _renderers = [];

    private readonly SharedTint _tint = new();
    private CharacterColors? _characterColors;

    public bool IsTie => _isTie;
    public Material EnemyMaterial => _enemyMaterial;

    /// <summary>All renderers that get these colours.</summary>
    public IEnumerable<Renderer> Renderers => GetComponentsInChildren<Renderer>().Concat(_renderers);

    protected override void OnCreate()
    {
        foreach (var renderer in Renderers) _tint.Add(renderer);
    }

    protected override void OnDestroy()
    {
        if (_characterColors != null) _characterColors.RemoveRecolorObject(this);
    }

    public void RegisterCharacterColors(CharacterColors colors)
    {
        _characterColors = colors;
        colors.RegisterRecolorObject(this);
    }

    public bool Covers(Renderer renderer) => _tint.Contains(renderer);

    public void SetHeroMaterial(Material material) => _heroMaterial = material;

    public void Recolor(FactionType faction)
    {
        if (faction == FactionType.None) return;
        _tint.Material = faction switch
        {
            FactionType.Neutral => _neutralMaterial ?? _enemyMaterial,
            FactionType.Enemy => _enemyMaterial,
            _ => _heroMaterial ?? _enemyMaterial,
        };
        _tint.PutOn();
    }

    public void Fade(float share) => _tint.Fade(_corpseLight, FadeToGreyMinimum + share);
    public void FlashWhite(float share) => _tint.Glow(CharacterColors.FlashLight, share);
    public void ResetColor() => _tint.PutOn();
}
