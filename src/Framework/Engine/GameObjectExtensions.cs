using System.Globalization;

namespace CornerOffice.Framework;

/// <summary>Enables objects, changes their layers, and finds their components.</summary>
public static partial class GameObjectExtensions
{
    /// <summary>Whether the object is in a loaded scene and the game is not quitting.</summary>
    public static bool SceneExists(this GameObject gameObject) => gameObject.Scene is { IsLoaded: true } && !Application.IsQuitting;

    public static bool IsPrefabAsset(this GameObject gameObject) => gameObject.IsTemplate;

    public static void SetActive(this IEnumerable<GameObject> gameObjects, bool active)
    {
        foreach (var gameObject in gameObjects) gameObject.SetActive(active);
    }

    public static void SetGameObjectsActive(this IEnumerable<Component> components, bool active)
    {
        foreach (var component in components) component.GameObject.SetActive(active);
    }

    public static void SetEnabled(this IEnumerable<Behaviour> behaviours, bool enabled)
    {
        foreach (var behaviour in behaviours) behaviour.Enabled = enabled;
    }

    /// <summary>Sets the material of all renderers. With null they keep their own.</summary>
    public static void SetSharedMaterial(this Renderer[] renderers, Material? material)
    {
        if (material == null) return;
        foreach (var renderer in renderers) renderer.SharedMaterial = material;
    }

    /// <summary>Enables or disables all children. The list is copied first, since children may be added or removed meanwhile.</summary>
    public static void SetChildrenActive(this GameObject gameObject, bool active) =>
        gameObject.Transform.GetChildren().SetGameObjectsActive(active);

    public static string GetLayerName(this GameObject gameObject) => Layers.NameOf(gameObject.Layer);
    public static bool IsInLayerMask(this GameObject gameObject, LayerMask mask) => mask.Contains(gameObject.Layer);

    public static void SetLayerRecursively(this GameObject gameObject, int layer) =>
        gameObject.ChangeLayerRecursively(LayerMask.Everything, layer);

    /// <summary>
    /// Moves an object and all objects below it to a layer. Objects that are on none of <paramref name="fromLayers"/> keep their layer.
    /// </summary>
    public static void ChangeLayerRecursively(this GameObject gameObject, LayerMask fromLayers, int toLayer)
    {
        if (gameObject.IsInLayerMask(fromLayers)) gameObject.Layer = toLayer;
        foreach (var child in gameObject.Transform.Children) child.GameObject.ChangeLayerRecursively(fromLayers, toLayer);
    }

    public static T GetOrAddComponent<T>(this GameObject gameObject) where T : Component, new() =>
        gameObject.TryGetComponent<T>(out var component) ? component : gameObject.AddComponent<T>();

    public static T? GetComponent<T>(this GameObject gameObject, Func<T, bool> predicate) where T : class =>
        gameObject.GetComponents<T>().FirstOrDefault(predicate);

    /// <summary>Returns the first component on the object or below it that matches a condition, or null.</summary>
    public static T? GetComponentsInChildren<T>(this GameObject gameObject, Func<T, bool> predicate, bool includeInactive)
        where T : class =>
        gameObject.GetComponentsInChildren<T>(includeInactive).FirstOrDefault(predicate);

    /// <summary>Returns the first component below the object, but not on it, or null.</summary>
    public static T? GetComponentInChildrenOnly<T>(this GameObject gameObject, bool includeInactive) where T : class =>
        gameObject.Transform.Children.Select(child => child.GetComponentInChildren<T>(includeInactive))
            .FirstOrDefault(found => found is not null);

    /// <summary>Returns the first component on a direct child of the object, or null.</summary>
    public static T? GetComponentInImmediateChildren<T>(this GameObject gameObject, bool includeInactive) where T : class =>
        gameObject.Transform.Children.Where(child => includeInactive || child.GameObject.ActiveInHierarchy)
            .Select(child => child.GetComponent<T>()).FirstOrDefault(found => found is not null);

    /// <summary>
    /// Returns the component of the nearest ancestor that has one, or null. Unless inactive objects are included, the search ends at the
    /// first inactive ancestor.
    /// </summary>
    public static T? GetComponentInParentOnly<T>(this GameObject gameObject, bool includeInactive) where T : class
    {
        for (var above = gameObject.Transform.Parent; above != null; above = above.Parent)
        {
            if (!includeInactive && !above.GameObject.ActiveInHierarchy) return null;
            if (above.GetComponent<T>() is { } found) return found;
        }
        return null;
    }

    public static T[] GetComponentsInChildrenOnly<T>(this GameObject gameObject, bool includeInactive) where T : class =>
        gameObject.Transform.Children.SelectMany(child => child.GetComponentsInChildren<T>(includeInactive)).ToArray();

    public static T[] GetComponentsInParentOnly<T>(this GameObject gameObject, bool includeInactive) where T : class
    {
        var parent = gameObject.Transform.Parent;
        if (parent == null || (!includeInactive && !parent.GameObject.ActiveInHierarchy)) return [];
        return parent.GetComponentsInParent<T>(includeInactive);
    }

    /// <summary>
    /// Returns the index of a component's type in a list. If its own type is not there, returns the index of the first type that it
    /// derives from, or else -1.
    /// </summary>
    public static int GetComponentOrderIndex(this Component component, Type[] componentOrder)
    {
        var exact = Array.IndexOf(componentOrder, component.GetType());
        return exact >= 0 ? exact : Array.FindIndex(componentOrder, type => type.IsInstanceOfType(component));
    }

    /// <summary>Compares components for sorting: the engine's come first, then the game's, each by name, and the transform last.</summary>
    public static int DefaultComponentComparison(Component x, Component y)
    {
        var order = Rank(x).CompareTo(Rank(y));
        return order != 0 ? order : string.Compare(x.GetType().Name, y.GetType().Name, CultureInfo.CurrentCulture, CompareOptions.None);

        static int Rank(Component component)
        {
            if (component is Transform) return 2;
            return component.GetType().Assembly == typeof(Component).Assembly ? 0 : 1;
        }
    }
}
