namespace CornerOffice.Combat;

/// <content>
/// Things that stick in the body, and joints that hold it. Code that moves or hides the body must make both let go first.
/// </content>
public sealed partial class Health
{
    private readonly List<IEmbeddable> _embeddedObjects = [];
    private readonly List<IConstraining> _constrainingObjects = [];

    public void AddEmbeddedObject(IEmbeddable embeddable) => _embeddedObjects.Add(embeddable);
    public void RemoveEmbeddedObject(IEmbeddable embeddable) => _embeddedObjects.Remove(embeddable);

    public void RemoveEmbeddedObjects()
    {
        foreach (var embedded in _embeddedObjects) embedded.EmbeddedObjectRelease(this);
        _embeddedObjects.Clear();
    }

    public void AddConstrainingObject(IConstraining constraining) => _constrainingObjects.Add(constraining);
    public void RemoveConstrainingObject(IConstraining constraining) => _constrainingObjects.Remove(constraining);

    public void RemoveConstrainingObjects()
    {
        foreach (var constraining in _constrainingObjects) constraining.ConstrainingObjectRelease(this);
        _constrainingObjects.Clear();
    }
}
