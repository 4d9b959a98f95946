namespace CornerOffice.Framework;

/// <summary>
/// A pool of copies of one template below one parent. Elements are switched on and off instead of being made and destroyed.
/// </summary>
public sealed class ChildPool<T> : IEnumerable<T> where T : Component
{
    private readonly List<T> _elementPool = [];
    private readonly Transform? _parentTransform;
    private readonly GameObject _elementPrefab;
    private int _activeElementCount;
    private bool _inAddMode;

    public ChildPool(Transform? parentTransform, GameObject elementPrefab, int initialPoolSize)
    {
        _parentTransform = parentTransform;
        _elementPrefab = elementPrefab;
        if (!elementPrefab.IsTemplate) elementPrefab.SetActive(false);
        SetElementCount(initialPoolSize);
        Clear();
    }

    /// <summary>Creates a pool of copies of an object in the scene. The copies get the same parent, and the original is hidden.</summary>
    public ChildPool(T prototype, int initialPoolSize) : this(prototype.Transform.Parent, prototype.GameObject, initialPoolSize) { }

    /// <summary>The number of elements in use.</summary>
    public int ElementCount => _activeElementCount;

    public int PoolSize => _elementPool.Count;
    public T this[int index] => GetElement(index);

    public void GrowPool()
    {
        var element = EngineObject.Instantiate(_elementPrefab, _parentTransform).RequireComponentInChildren<T>();
        element.Transform.LocalScale = Vector3.One;
        _elementPool.Add(element);
    }

    public void SetElementCount(int numElements)
    {
        _activeElementCount = numElements;
        while (PoolSize < numElements) GrowPool();
        SwitchElements();
    }

    public void Clear() => SetElementCount(0);

    /// <summary>
    /// Begins to fill the pool anew. Nothing is switched on or off before <see cref="EndAdding"/>, so elements that stay in use never
    /// flicker.
    /// </summary>
    public void BeginAdding()
    {
        if (_inAddMode)
            throw new InvalidOperationException("ChildPool cannot enter add mode - Already in add mode! "
                + "Ensure you always call EndAdding() after BeginAdding()");
        (_activeElementCount, _inAddMode) = (0, true);
    }

    public T Add()
    {
        if (++_activeElementCount > PoolSize) GrowPool();
        var element = _elementPool[_activeElementCount - 1];
        if (!_inAddMode) element.GameObject.SetActive(true);
        return element;
    }

    public void EndAdding()
    {
        if (!_inAddMode)
            throw new InvalidOperationException("ChildPool cannot exit add mode - Not in add mode! "
                + "Ensure you always call BeginAdding() before EndAdding()");
        _inAddMode = false;
        SwitchElements();
    }

    /// <summary>Returns the element that was put into use last, or null when none is in use.</summary>
    public T? Peek() => _activeElementCount > 0 ? _elementPool[_activeElementCount - 1] : null;

    /// <summary>Takes an element out of use. Returns false if the element does not belong to the pool.</summary>
    public bool Remove(T item)
    {
        if (!_elementPool.Remove(item)) return false;
        _elementPool.Add(item);
        item.GameObject.SetActive(false);
        _activeElementCount--;
        return true;
    }

    public T GetElement(int index) => _elementPool[index];

    public IEnumerator<T> GetEnumerator()
    {
        for (var i = 0; i < _activeElementCount; i++) yield return _elementPool[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void SwitchElements()
    {
        for (var i = 0; i < PoolSize; i++) _elementPool[i].GameObject.SetActive(i < _activeElementCount);
    }
}
