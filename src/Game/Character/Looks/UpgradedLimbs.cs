namespace CornerOffice.Character;

/// <summary>The model of a shop item that a hero wears. Some of its parts get the colour of the hero's tie.</summary>
public sealed class UpgradedLimbs : Behaviour
{
    [Authored] private List<Renderer> _renderers = [];

    protected override void OnBegin()
    {
        if (GetComponentInParent<Hero>() is not { } hero) return;
        foreach (var renderer in _renderers) renderer.SharedMaterial = hero.Movement.CharacterColors.HeroTieMaterial;
    }
}
