namespace CornerOffice.Character;

/// <summary>A piece that a hero wears as an upgrade, coloured like its tie.</summary>
public sealed class UpgradedLimbs : Behaviour
{
    [Authored] private List<Renderer> _renderers = [];

    protected override void OnBegin()
    {
        if (GetComponentInParent<Hero>() is not { } hero) return;
        foreach (var renderer in _renderers) renderer.SharedMaterial = hero.Movement.CharacterColors.HeroTieMaterial;
    }
}
