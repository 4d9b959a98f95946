namespace CornerOffice.Presentation;

/// <summary>Gives its renderer a random material from a list.</summary>
public sealed class RandomMaterial : Behaviour
{
    [Authored] private Material[] _materials = [];

    protected override void OnCreate() => RequireComponent<Renderer>().SharedMaterial = RandomUtils.Choose(_materials);
}
