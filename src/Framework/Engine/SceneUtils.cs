namespace CornerOffice.Framework;

/// <summary>Searches all loaded scenes, and finds out which objects are ancestors of others.</summary>
public static class SceneUtils
{
    [PerRun] private static Camera? _mainCamera;

    /// <summary>The main camera or, if there is none, any other on an active object.</summary>
    public static Camera? MainCamera
    {
        get
        {
            if (_mainCamera == null || !_mainCamera.IsActiveAndEnabled) _mainCamera = Camera.Main;
            if (_mainCamera == null) _mainCamera = FindObjectOfType<Camera>(false);
            return _mainCamera;
        }
    }

    public static T? FindObjectOfType<T>(bool includeInactive) where T : class => Scenes.FindFirst<T>(includeInactive);
    public static Component? FindObjectOfType(Type type, bool includeInactive) => FindObjectsOfType(type, includeInactive).FirstOrDefault();
    public static T[] FindObjectsOfType<T>(bool includeInactive) where T : class => Scenes.FindAll<T>(includeInactive);

    public static Component[] FindObjectsOfType(Type type, bool includeInactive) =>
        Scenes.FindAll<Component>(includeInactive).Where(type.IsInstanceOfType).ToArray();

    /// <summary>Returns all objects with a component of a type. Each object is returned once.</summary>
    public static GameObject[] FindGameObjectsWithType<T>(bool includeInactive) => FindGameObjectsWithType(typeof(T), includeInactive);

    /// <inheritdoc cref="FindGameObjectsWithType{T}"/>
    public static GameObject[] FindGameObjectsWithType(Type type, bool includeInactive) =>
        FindObjectsOfType(type, includeInactive).Select(component => component.GameObject).Distinct().ToArray();

    public static T? FindNearest<T>(Vector3 point, bool includeInactive) where T : Component =>
        FindObjectsOfType<T>(includeInactive).GetNearest(point);

    /// <summary>Returns the nearest common ancestor of the given objects, or null.</summary>
    public static Transform? GetCommonAncestor(params Transform[] transforms)
    {
        var ancestor = transforms.FirstOrDefault()?.Parent;
        while (ancestor is not null && !IsCommonAncestor(ancestor, transforms)) ancestor = ancestor.Parent;
        return ancestor;
    }

    public static bool IsCommonAncestor(Transform parent, params Transform[] transforms) =>
        transforms.All(transform => IsAncestor(parent, transform));
    public static bool IsAncestor(Transform parent, Transform child) => GetChildDepth(parent, child) > 0;

    /// <summary>
    /// Returns how many levels the child is below the parent: 0 if they are the same object, -1 if it is not below the parent at all.
    /// </summary>
    public static int GetChildDepth(Transform parent, Transform child)
    {
        var depth = 0;
        for (var at = child; at is not null; at = at.Parent, depth++)
            if (at == parent) return depth;
        return -1;
    }
}
