using System.Runtime.CompilerServices;

namespace CornerOffice.Framework;

/// <summary>
/// Draws meshes and whole objects at other positions for one frame, such as a preview of something that is about to be built.
/// </summary>
public static partial class DrawingUtils
{
    /// <summary>
    /// Copies of a material that show the image of another one. The first key is the material that was copied, the second the one with
    /// the image. The copies are kept, because otherwise the renderer would have to prepare a new one in each frame.
    /// </summary>
    private static readonly ConditionalWeakTable<Material, Dictionary<Material, Material>> _copiesWithImages = [];

    public static void DrawMesh(Mesh mesh, Vector3 position, Quaternion rotation, Vector3 scale, Camera? camera, Material material,
        int layer) =>
        Graphics.DrawMesh(mesh, Matrix4x4.TRS(position, rotation, scale), material, layer, camera);

    /// <summary>
    /// Draws a renderer's mesh as if its object stood at a position. If <paramref name="material"/> isn't null, it replaces the
    /// renderer's own material, except for the image.
    /// </summary>
    public static void DrawMesh(MeshRenderer meshFilter, Vector3 position, Quaternion rotation, Vector3 scale, Camera? camera,
        Material? material, int layer) =>
        DrawMeshFilter(meshFilter, Matrix4x4.TRS(position, rotation, scale), material, camera, layer);

    /// <summary>
    /// Draws a renderer's mesh away from its place in the world: the mesh is scaled and rotated about the world's origin, and then moved
    /// by <paramref name="position"/>.
    /// </summary>
    public static void DrawMeshTransformed(MeshRenderer meshFilter, Vector3 position, Quaternion rotation, Vector3 scale, Camera? camera,
        Material? material, int layer)
    {
        var matrix = Matrix4x4.TRS(position, rotation, scale) * meshFilter.Transform.GetTRSMatrix();
        DrawMeshFilter(meshFilter, matrix, material, camera, layer);
    }

    /// <summary>
    /// Draws a renderer's mesh, transformed by a matrix. If <paramref name="renderer"/> isn't null, the material of that renderer is used
    /// instead of the mesh's own. If <paramref name="material"/> isn't null, it replaces either of them, except for the image.
    /// </summary>
    public static void DrawMeshFilter(MeshRenderer meshFilter, Matrix4x4 matrix, Material? material, Camera? camera, int layer,
        Renderer? renderer = null)
    {
        var own = (renderer ?? meshFilter).SharedMaterial;
        if (meshFilter.Mesh is { } mesh) Graphics.DrawMesh(mesh, matrix, GetMaterialFor(own, material), layer, camera);
    }

    /// <summary>Draws a model, transformed by a matrix. Despite the name, the game has no skinned meshes.</summary>
    public static void DrawSkinnedMesh(Model renderer, Matrix4x4 matrix, Material? material, Camera? camera, int layer) =>
        Graphics.DrawModel(renderer, matrix, GetMaterialFor(renderer.SharedMaterial, material), layer, camera);

    /// <summary>
    /// Draws an object or template, with all active objects below it, as if it stood at a position. If <paramref name="material"/> isn't
    /// null, it replaces the objects' own materials, except for their images.
    /// </summary>
    public static void DrawGameObject(GameObject gameObject, Vector3 position, Quaternion rotation, Vector3 scale, Camera? camera,
        Material? material, int layer) =>
        DrawAll(gameObject, Matrix4x4.TRS(position, rotation, scale), camera, material, layer, includeInactive: false);

    public static void DrawGameObject(GameObject gameObject, Vector3 position, Quaternion rotation, Vector3 scale, Camera? camera,
        int layer) =>
        DrawGameObject(gameObject, position, rotation, scale, camera, null, layer);

    /// <summary>Draws an object or template for one camera, with all objects below it, even inactive ones.</summary>
    public static void DrawGameObjectBuffer(GameObject gameObject, Vector3 position, Quaternion rotation, Vector3 scale, Camera camera,
        Material? materialOverride, int layer) =>
        DrawAll(gameObject, Matrix4x4.TRS(position, rotation, scale), camera, materialOverride, layer, includeInactive: true);

    private static void DrawAll(GameObject gameObject, Matrix4x4 place, Camera? camera, Material? material, int layer, bool includeInactive)
    {
        var toPlace = place * gameObject.Transform.WorldToLocalMatrix;
        foreach (var renderer in gameObject.GetComponentsInChildren<Renderer>(includeInactive))
        {
            if (!renderer.Enabled) continue;
            var matrix = toPlace * renderer.Transform.LocalToWorldMatrix;
            if (renderer is Model model) DrawSkinnedMesh(model, matrix, material, camera, layer);
            else if (renderer is MeshRenderer mesh) DrawMeshFilter(mesh, matrix, material, camera, layer);
        }
    }

    /// <summary>
    /// Returns the material to draw with: <paramref name="other"/> with the image of <paramref name="own"/>, or <paramref name="own"/> if
    /// there is no other.
    /// </summary>
    private static Material GetMaterialFor(Material own, Material? other)
    {
        if (other == null) return own;
        if (other.texture == own.texture) return other;
        var copies = _copiesWithImages.GetOrCreateValue(other);
        if (!copies.TryGetValue(own, out var copy)) copies.Add(own, copy = new());
        copy.CopyFrom(other);
        copy.texture = own.texture;
        return copy;
    }
}
