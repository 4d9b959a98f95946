namespace CornerOffice.Framework;

/// <summary>Shows meshes and whole objects elsewhere for one frame: a preview of what is about to be built.</summary>
public static class DrawingUtils
{
    public static void DrawMesh(Mesh mesh, Vector3 position, Quaternion rotation, Vector3 scale, Camera? camera, Material material,
        int layer) =>
        Graphics.DrawMesh(mesh, Matrix4x4.TRS(position, rotation, scale), material, layer, camera);

    /// <summary>
    /// Shows an object or template, with all active ones below it, as if it stood at a place; in one material or in its
    /// own.
    /// </summary>
    public static void DrawGameObject(GameObject gameObject, Vector3 position, Quaternion rotation, Vector3 scale, Camera? camera,
        Material? material, int layer)
    {
        var toPlace = Matrix4x4.TRS(position, rotation, scale) * gameObject.Transform.WorldToLocalMatrix;
        foreach (var renderer in gameObject.GetComponentsInChildren<Renderer>())
        {
            if (!renderer.Enabled) continue;
            var matrix = toPlace * renderer.Transform.LocalToWorldMatrix;
            if (renderer is Model model) Graphics.DrawModel(model, matrix, material, layer, camera);
            else if (renderer is MeshRenderer { Mesh: { } mesh })
                Graphics.DrawMesh(mesh, matrix, material ?? renderer.SharedMaterial, layer, camera);
        }
    }

    public static void DrawGameObject(GameObject gameObject, Vector3 position, Quaternion rotation, Vector3 scale, Camera? camera,
        int layer) =>
        DrawGameObject(gameObject, position, rotation, scale, camera, null, layer);
}
