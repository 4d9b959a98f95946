namespace CornerOffice.Engine;

/// <summary>
/// A thing in a scene: a place, a name and components. Outside all scenes it is a template, which can be read and copied but runs
/// nothing.
/// </summary>
public sealed class GameObject : EngineObject
{
    private readonly List<Component> _components = [];
    private bool _activeSelf = true;
    private int _layer;

    /// <summary>A new object in the active scene.</summary>
    public GameObject(string name = "New Object") : this(name, Scenes.Active) { }

    /// <summary>A new object in a scene, or a template without one.</summary>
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

    /// <summary>The scene that holds the object; null for a template.</summary>
    public Scene? Scene { get; private set; }

    public bool IsTemplate => Scene == null;
    public bool ActiveSelf => _activeSelf;
    public bool ActiveInHierarchy => _activeSelf && (Transform.Parent == null || Transform.Parent.GameObject.ActiveInHierarchy);
    public ListView<Component> Components => new(_components);

    /// <summary>Grows with every component that comes or goes.</summary>
    internal int ComponentsAge { get; private set; }

    /// <summary>Whether its components run: active, and in a scene.</summary>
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

    /// <summary>The first component of a type, an interface too; null where there is none.</summary>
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

    /// <summary>The component that must be here; says which object lacks it.</summary>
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

    /// <summary>The nearest component of a type upward, this object first.</summary>
    public T? GetComponentInParent<T>(bool includeInactive = true) where T : class
    {
        for (var at = Transform; at is not null; at = at.Parent)
            if ((includeInactive || at.GameObject.ActiveInHierarchy) && at.GameObject.GetComponent<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first component of a type downward, depth first, this object first.</summary>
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

    /// <summary>Adds the components of a type here and below, depth first, to a list.</summary>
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

    /// <summary>Adds a component that is not to run yet: a copy's, or a template's.</summary>
    internal void Attach(Component component)
    {
        component.GameObject = this;
        ComponentsAge++;
        if (component is UIComponent && Transform is not RectTransform) Attach(new RectTransform());
        if (component is Transform transform && !ReferenceEquals(transform, Transform))
        {
            // A rectangle takes the place of the plain transform, which always stands first.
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

    /// <summary>Moves the tree to another scene, or out of all of them.</summary>
    internal void MoveToScene(Scene? scene)
    {
        if (Transform.Parent == null)
        {
            Scene?.Roots.Remove(this);
            scene?.Roots.Add(this);
        }
        SetSceneBelow(scene);
    }

    /// <summary>After its parent changed: roots are listed by their scene, children follow their parent's.</summary>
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
