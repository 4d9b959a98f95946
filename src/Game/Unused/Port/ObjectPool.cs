/*
 * Queues poolSize disabled copies at the start; Get takes the one that has waited longest, or
 * instantiates another if none is left.
 */
namespace CornerOffice.Port;

/// <summary>Creates copies of a template in advance, keeps them disabled, and reuses them.</summary>
public sealed class ObjectPool : Behaviour
{
    [Template] public GameObject? prefab;
    public int poolSize;

    private readonly Queue<GameObject> _spare = [];

    protected override void OnBegin()
    {
        if (prefab == null) Log.Info(GameObject.Name);
        else
            for (var i = 0; i < poolSize; i++) Return(Instantiate(prefab, Transform));
    }

    /// <summary>
    /// The pool doesn't track copies in use, so the caller must hand each back once; returning it
    /// twice would queue it twice.
    /// </summary>
    public GameObject Get()
    {
        var copy = _spare.Count > 0 ? _spare.Dequeue() : Instantiate(prefab!, Transform);
        copy.SetActive(true);
        return copy;
    }

    public void Return(GameObject copy)
    {
        copy.SetActive(false);
        _spare.Enqueue(copy);
    }
}
