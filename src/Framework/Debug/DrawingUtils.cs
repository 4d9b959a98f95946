using System.Runtime.CompilerServices;

namespace CornerOffice.Framework;

/// <summary>Shows meshes and whole objects elsewhere for one frame: a preview of what is about to be built.</summary>
public static partial class DrawingUtils
{
    /// <summary>Of each material, those that lend it their image. A new copy in every frame would be a new look to the renderer.</summary>
    private static readonly ConditionalWeakTable<Material, Dictionary<Material, Material>> _copiesWithImages = [];

    public static void DrawMesh(Mesh mesh, Vector3 position, Quaternion rotation, Vector3 scale, Camera? camera, Material material,
        int layer) =>
        Graphics.DrawMesh(mesh, Matrix4x4.TRS(position, rotation, scale), material, layer, camera);

    /// <summary>Shows a renderer's mesh as if its object stood at a place; in its own material unless given another.</summary>
    public static void DrawMesh(MeshRenderer meshFilter, Vector3 position, Quaternion rotation, Vector3 scale, Camera? camera,
        Material? material, int layer) =>
        DrawMeshFilter(meshFilter, Matrix4x4.TRS(position, rotation, scale), material, camera, layer);

    /// <summary>The same, with its object's own place seen from there.</summary>
    public static void DrawMeshTransformed(MeshRenderer meshFilter, Vector3 position, Quaternion rotation, Vector3 scale, Camera? camera,
        Material? material, int layer)
    {
        var matrix = Matrix4x4.TRS(position, rotation, scale) * meshFilter.Transform.GetTRSMatrix();
        DrawMeshFilter(meshFilter, matrix, material, camera, layer);
    }

    /// <summary>Shows a renderer's mesh through a matrix. Another renderer may lend its material.</summary>
    public static void DrawMeshFilter(MeshRenderer meshFilter, Matrix4x4 matrix, Material? material, Camera? camera, int layer,
        Renderer? renderer = null)
    {
        var own = (renderer ?? meshFilter).SharedMaterial;
        if (meshFilter.Mesh is { } mesh) Graphics.DrawMesh(mesh, matrix, GetMaterialFor(own, material), layer, camera);
    }

    /// <summary>Shows a model, of which all bodies are made, through a matrix.</summary>
    public static void DrawSkinnedMesh(Model renderer, Matrix4x4 matrix, Material? material, Camera? camera, int layer) =>
        Graphics.DrawModel(renderer, matrix, GetMaterialFor(renderer.SharedMaterial, material), layer, camera);

    /// <summary>
    /// Shows an object or template, with all active ones below it, as if it stood at a place; in one material or in its
    /// own.
    /// </summary>
    public static void DrawGameObject(GameObject gameObject, Vector3 position, Quaternion rotation, Vector3 scale, Camera? camera,
        Material? material, int layer) =>
        DrawAll(gameObject, Matrix4x4.TRS(position, rotation, scale), camera, material, layer, includeInactive: false);

    public static void DrawGameObject(GameObject gameObject, Vector3 position, Quaternion rotation, Vector3 scale, Camera? camera,
        int layer) =>
        DrawGameObject(gameObject, position, rotation, scale, camera, null, layer);

    /// <summary>The same to one camera, and with what is switched off.</summary>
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

    /// <summary>Another material than its own covers a surface with the same image.</summary>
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
