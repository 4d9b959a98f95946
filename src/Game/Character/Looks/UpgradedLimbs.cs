namespace CornerOffice.Character;

/// <summary>A part of an upgrade that a hero wears. It has the colour of the tie.</summary>
public sealed class UpgradedLimbs : Behaviour
{
    [Authored] private List<Renderer> _renderers = [];

    protected override void OnBegin()
    {
        if (GetComponentInParent<Hero>() is not { } hero) return;
        foreach (var renderer in _renderers) renderer.SharedMaterial = hero.Movement.CharacterColors.HeroTieMaterial;
    }
}
