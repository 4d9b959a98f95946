namespace CornerOffice.Presentation;

/// <summary>Gives its model one of some shapes, by chance.</summary>
public sealed class RandomMesh : Behaviour
{
    /// <summary>Each is a whole list of parts.</summary>
    public ModelPart[][] meshes = [];

    protected override void OnCreate() => RequireComponent<Model>().Parts = RandomUtils.Choose(meshes);
}
