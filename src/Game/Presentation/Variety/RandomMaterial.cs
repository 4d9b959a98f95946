namespace CornerOffice.Presentation;

public sealed class RandomMaterial : Behaviour
{
    [Authored] private Material[] _materials = [];

    protected override void OnCreate() => RequireComponent<Renderer>().SharedMaterial = RandomUtils.Choose(_materials);
}
