namespace CornerOffice.Framework;

/// <summary>The components that count for the size of an object.</summary>
public enum GetBoundsMode
{
    RenderersOnly,
    CollidersOnly,
    TriggersOnly,
    CollidersAndTriggers,
    CollidersAndRenderers,
    RenderersAndTriggers,
    CollidersTriggerAndRenderers,
}

public static partial class GameObjectExtensions
{
    // Bounds smaller than this count as empty, since the physics gives every collider at least a tiny size.
    private const float Nothing = 0.002f;

    /// <summary>Returns the bounds of an object and its active descendants, or empty bounds if there is nothing to measure.</summary>
    public static Bounds GetBounds(this GameObject gameObject, GetBoundsMode mode)
    {
        var (renderers, colliders, triggers) = mode switch
        {
            GetBoundsMode.RenderersOnly => (true, false, false),
            GetBoundsMode.CollidersOnly => (false, true, false),
            GetBoundsMode.TriggersOnly => (false, false, true),
            GetBoundsMode.CollidersAndTriggers => (false, true, true),
            GetBoundsMode.CollidersAndRenderers => (true, true, false),
            GetBoundsMode.RenderersAndTriggers => (true, false, true),
            _ => (true, true, true),
        };
        var bounds = default(Bounds);
        if (renderers) AddRenderers(gameObject, ref bounds);
        if (colliders || triggers) AddColliders(gameObject, colliders, triggers, ref bounds);
        return bounds;
    }

    /// <summary>Returns the sphere around the bounds of an object and its active descendants.</summary>
    public static Sphere3 GetBoundingSphere(this GameObject gameObject, GetBoundsMode mode) =>
        gameObject.GetBounds(mode).GetBoundingSphere();

    private static void AddRenderers(GameObject gameObject, ref Bounds bounds)
    {
        foreach (var renderer in gameObject.GetComponentsInChildren<Renderer>())
            if (renderer.Enabled && (renderer.GameObject.ActiveInHierarchy || gameObject.IsTemplate)) Add(renderer.Bounds, ref bounds);
    }

    private static void AddColliders(GameObject gameObject, bool solid, bool triggers, ref Bounds bounds)
    {
        foreach (var collider in gameObject.GetComponentsInChildren<Collider>())
        {
            if (!collider.Enabled || !collider.GameObject.ActiveInHierarchy || !(collider.IsTrigger ? triggers : solid)) continue;
            if (!Add(collider.Bounds, ref bounds))
                Log.Error($"Collider has invalid bounds: {collider.Name}\n{collider.GetPath()}", collider);
        }
    }

    /// <summary>Enlarges bounds so that they include others. Returns false if the others have no size.</summary>
    private static bool Add(Bounds added, ref Bounds bounds)
    {
        if (added.Extents.Magnitude < Nothing) return false;
        if (bounds.Extents == Vector3.Zero) bounds = added;
        else bounds.Encapsulate(added);
        return true;
    }
}
