namespace CornerOffice.Presentation;

public sealed class RandomMesh : Behaviour
{
    /// <summary>The shapes. Each one is a list of parts.</summary>
    public ModelPart[][] meshes = [];

    protected override void OnCreate() => RequireComponent<Model>().Parts = RandomUtils.Choose(meshes);
}
