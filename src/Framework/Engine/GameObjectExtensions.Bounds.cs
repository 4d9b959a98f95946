namespace CornerOffice.Framework;

/// <summary>What the size of an object is measured by.</summary>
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
    // The physics gives even the smallest thing a size.
    private const float Nothing = 0.002f;

    /// <summary>The box around an object and all active ones below it; zero where there is nothing to measure.</summary>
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

    /// <summary>The ball around the same box.</summary>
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

    /// <summary>Lets bounds grow by others; false for those without a size.</summary>
    private static bool Add(Bounds added, ref Bounds bounds)
    {
        if (added.Extents.Magnitude < Nothing) return false;
        if (bounds.Extents == Vector3.Zero) bounds = added;
        else bounds.Encapsulate(added);
        return true;
    }
}
