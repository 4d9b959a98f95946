/*
 * Gives a component the name, tag and component searches of the GameObject that holds it, by
 * passing each call on. GameObject.Attach sets that link, and DestroyNow ends the component's life
 * and takes it out of the object's list.
 */
namespace CornerOffice.Engine;

/// <summary>A part of an object in a scene.</summary>
public abstract class Component : EngineObject
{
    /// <summary>
    /// Null until GameObject.Attach sets it, and it stays null for a component from CreateDetached.
    /// Name then falls back to the type name, while Transform, Tag and the searches throw.
    /// </summary>
    public GameObject GameObject { get; internal set; } = null!;
    public Transform Transform => GameObject.Transform;

    /// <summary>The name of the component's object.</summary>
    public override string Name { get => GameObject is null ? GetType().Name : GameObject.Name; set => GameObject.Name = value; }

    public string Tag { get => GameObject.Tag; set => GameObject.Tag = value; }

    public T? GetComponent<T>() where T : class => GameObject.GetComponent<T>();
    public bool TryGetComponent<T>(out T component) where T : class => GameObject.TryGetComponent(out component);
    public T RequireComponent<T>() where T : class => GameObject.RequireComponent<T>();
    public T RequireComponentInParent<T>() where T : class => GameObject.RequireComponentInParent<T>();
    public T RequireComponentInChildren<T>() where T : class => GameObject.RequireComponentInChildren<T>();
    public T[] GetComponents<T>() where T : class => GameObject.GetComponents<T>();
    public T? GetComponentInParent<T>(bool includeInactive = true) where T : class => GameObject.GetComponentInParent<T>(includeInactive);
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class =>
        GameObject.GetComponentInChildren<T>(includeInactive);
    public T[] GetComponentsInChildren<T>(bool includeInactive = false) where T : class =>
        GameObject.GetComponentsInChildren<T>(includeInactive);
    /// <summary>
    /// Unlike GetComponentInParent, this leaves out inactive objects by default.
    /// </summary>
    public T[] GetComponentsInParent<T>(bool includeInactive = false) where T : class =>
        GameObject.GetComponentsInParent<T>(includeInactive);

    /// <summary>Called once on a template, when all its objects have their values. Creates what all copies of the template share.</summary>
    protected virtual void OnLoad() { }

    internal void CallLoad() => OnLoad();
    /// <summary>
    /// Used when the whole object is destroyed, after Lifecycle.End has already made the callbacks.
    /// </summary>
    internal void MarkDestroyed() => IsDestroyed = true;

    /// <summary>
    /// Lifecycle.End comes first, so that OnDisable and OnDestroy still find the component attached
    /// and not equal to null.
    /// </summary>
    internal override void DestroyNow()
    {
        if (IsDestroyed) return;
        if (this is Behaviour behaviour) Lifecycle.End(behaviour);
        GameObject.Detach(this);
        MarkDestroyed();
    }
}
