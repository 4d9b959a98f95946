namespace CornerOffice.Character;

/// <summary>A part with colours of its own, such as a weapon or the tie, that changes and fades with its character.</summary>
public sealed class CharacterRecolorObject : Behaviour
{
    private const float FadeToGreyMinimum = 0.2f;

    private static readonly Color _corpseLight = new(0.131f, 0.133f, 0.144f);

    [Authored] private Material _heroMaterial = null!;
    [Authored] private Material _enemyMaterial = null!;
    [Authored] private Material _neutralMaterial = null!;
    [Authored] private bool _isTie;

    private readonly SharedTint _coat = new();
    private CharacterColors? _characterColors;

    public bool IsTie => _isTie;

    protected override void OnCreate()
    {
        foreach (var renderer in GetComponentsInChildren<Renderer>()) _coat.Add(renderer);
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

    public void SetHeroMaterial(Material material) => _heroMaterial = material;

    public void Recolor(FactionType faction)
    {
        if (faction == FactionType.None) return;
        _coat.Material = faction switch
        {
            FactionType.Neutral => _neutralMaterial,
            FactionType.Enemy => _enemyMaterial,
            _ => _heroMaterial,
        };
        _coat.PutOn();
    }

    public void Fade(float share) => _coat.Fade(_corpseLight, FadeToGreyMinimum + share);
    public void FlashWhite(float share) => _coat.Glow(CharacterColors.FlashLight, share);
    public void ResetColor() => _coat.PutOn();
}
