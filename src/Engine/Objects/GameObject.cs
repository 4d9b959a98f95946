namespace CornerOffice.Engine;

/// <summary>
/// An object in a scene, with a name, a transform and components. Outside all scenes it is a template, which can be read and copied, but
/// whose components don't run.
/// </summary>
public sealed class GameObject : EngineObject
{
    private readonly List<Component> _components = [];
    private bool _activeSelf = true;
    private int _layer;

    /// <summary>Creates an object in the active scene.</summary>
    public GameObject(string name = "New Object") : this(name, Scenes.Active) { }

    /// <summary>Creates an object in a scene, or a template if the scene is null.</summary>
    internal GameObject(string name, Scene? scene, Transform? transform = null)
    {
        Name = name;
        Transform = transform ?? new Transform();
        Attach(Transform);
        Scene = scene;
        scene?.Roots.Add(this);
    }

    public Transform Transform { get; private set; }
    public string Tag { get; set; } = "Untagged";

    public int Layer
    {
        get => _layer;
        set
        {
            _layer = value;
            Physics.ForgetLayers();
        }
    }

    /// <summary>The scene of the object, or null for a template.</summary>
    public Scene? Scene { get; private set; }

    public bool IsTemplate => Scene == null;
    public bool ActiveSelf => _activeSelf;
    public bool ActiveInHierarchy => _activeSelf && (Transform.Parent == null || Transform.Parent.GameObject.ActiveInHierarchy);
    public ListView<Component> Components => new(_components);

    /// <summary>A number that grows with every component that is added or removed.</summary>
    internal int ComponentsAge { get; private set; }

    /// <summary>Whether the object's components run: it is active, and in a scene.</summary>
    internal bool IsRunning => !IsTemplate && !IsDestroyed && ActiveInHierarchy;

    public void SetActive(bool active)
    {
        if (_activeSelf == active) return;
        _activeSelf = active;
        Lifecycle.Refresh(this);
    }

    public T AddComponent<T>() where T : Component, new()
    {
        var component = new T();
        Add(component);
        return component;
    }

    public Component AddComponent(Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        Add(component);
        return component;
    }

    /// <summary>Returns the first component of a type, or null. The type may be an interface.</summary>
    public T? GetComponent<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    public Component? GetComponent(Type type)
    {
        foreach (var component in _components)
            if (type.IsInstanceOfType(component) && !component.IsDestroyed) return component;
        return null;
    }

    public bool TryGetComponent<T>(out T component) where T : class
    {
        component = GetComponent<T>()!;
        return component is not null;
    }

    /// <summary>Returns the first component of a type. If there is none, it throws an error with the object's name.</summary>
    public T RequireComponent<T>() where T : class =>
        GetComponent<T>() ?? throw new MissingComponentException(this, typeof(T), "");

    public T RequireComponentInParent<T>() where T : class =>
        GetComponentInParent<T>() ?? throw new MissingComponentException(this, typeof(T), " and the objects above it");

    public T RequireComponentInChildren<T>() where T : class =>
        GetComponentInChildren<T>(true) ?? throw new MissingComponentException(this, typeof(T), " and the objects below it");

    public T[] GetComponents<T>() where T : class
    {
        var found = new List<T>();
        GetComponents(found);
        return [.. found];
    }

    /// <summary>Adds this object's components of a type to a list.</summary>
    public void GetComponents<T>(List<T> found) where T : class
    {
        foreach (var component in _components)
            if (component is T match && !component.IsDestroyed) found.Add(match);
    }

    /// <summary>Returns the nearest component of a type on this object or above it. Inactive objects are included by default.</summary>
    public T? GetComponentInParent<T>(bool includeInactive = true) where T : class
    {
        for (var at = Transform; at is not null; at = at.Parent)
            if ((includeInactive || at.GameObject.ActiveInHierarchy) && at.GameObject.GetComponent<T>() is { } found) return found;
        return null;
    }

    /// <summary>Returns the first component of a type on this object or below it, searched depth first.</summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !_activeSelf) return null;
        if (GetComponent<T>() is { } own) return own;
        foreach (var child in Transform.Children)
            if (child.GameObject.GetComponentInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public T[] GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        GetComponentsInChildren(includeInactive, found);
        return [.. found];
    }

    /// <summary>Adds all components of a type on this object and below it to a list, depth first.</summary>
    public void GetComponentsInChildren<T>(bool includeInactive, List<T> found) where T : class
    {
        if (!includeInactive && !_activeSelf) return;
        GetComponents(found);
        foreach (var child in Transform.Children) child.GameObject.GetComponentsInChildren(includeInactive, found);
    }

    public T[] GetComponentsInParent<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        for (var at = Transform; at is not null; at = at.Parent)
            if (includeInactive || at.GameObject.ActiveInHierarchy) at.GameObject.GetComponents(found);
        return [.. found];
    }

    /// <summary>Adds a component without starting it. Used for templates and for copies that are not complete.</summary>
    internal void Attach(Component component)
    {
        component.GameObject = this;
        ComponentsAge++;
        if (component is UIComponent && Transform is not RectTransform) Attach(new RectTransform());
        if (component is Transform transform && !ReferenceEquals(transform, Transform))
        {
            // A RectTransform replaces the plain transform, which is always the first component.
            transform.TakePlaceOf(Transform);
            _components[0] = Transform = transform;
        }
        else _components.Add(component);
    }

    internal void Detach(Component component)
    {
        _components.Remove(component);
        ComponentsAge++;
    }

    /// <summary>Moves the object, with all below it, to another scene, or out of all scenes.</summary>
    internal void MoveToScene(Scene? scene)
    {
        if (Transform.Parent == null)
        {
            Scene?.Roots.Remove(this);
            scene?.Roots.Add(this);
        }
        SetSceneBelow(scene);
    }

    /// <summary>
    /// Called after the parent has changed. Scenes list only objects without a parent, and children belong to their parent's scene.
    /// </summary>
    internal void OnParentChanged(Transform? before, Transform? after)
    {
        if (before is null && after is not null) Scene?.Roots.Remove(this);
        if (before is not null && after is null) Scene?.Roots.Add(this);
        if (after is not null && after.GameObject.Scene != Scene) SetSceneBelow(after.GameObject.Scene);
        Lifecycle.Refresh(this);
    }

    internal override void DestroyNow()
    {
        if (IsDestroyed) return;
        Lifecycle.End(this);
        Transform.Leave();
        Scene?.Roots.Remove(this);
        MarkDestroyed();
    }

    private void Add(Component component)
    {
        if (component is Transform && component.GetType() == typeof(Transform))
            throw new InvalidOperationException("Every object has its one Transform already");
        Attach(component);
        Lifecycle.Refresh(component);
    }

    private void SetSceneBelow(Scene? scene)
    {
        Scene = scene;
        foreach (var child in Transform.Children) child.GameObject.SetSceneBelow(scene);
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var component in _components) component.MarkDestroyed();
        foreach (var child in Transform.Children) child.GameObject.MarkDestroyed();
    }
}

public sealed class MissingComponentException(GameObject on, Type type, string also)
    : InvalidOperationException($"{on.Name}{also} should have a {type.Name}");
