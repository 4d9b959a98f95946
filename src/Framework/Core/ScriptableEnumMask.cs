namespace CornerOffice.Framework;

/// <summary>
/// A selection of the values of a scriptable enumeration. It can also stand for all values, including those that are added later.
/// </summary>
public abstract class ScriptableEnumMask
{
    [Authored] protected bool _isEverything;

    public bool IsEverything => _isEverything;

    public abstract bool IsNothing { get; }
    public abstract int Count { get; }

    /// <summary>
    /// Returns a number with one bit for each value. The 33rd value shares the bit of the first, so never store this number.
    /// </summary>
    public abstract int GetBitMask();

    public abstract void SetFromBitMask(int mask);
    public abstract ScriptableEnum[] GetRawValues();
}

/// <inheritdoc/>
public class ScriptableEnumMask<T> : ScriptableEnumMask where T : ScriptableEnum
{
    [Authored] private List<T> _values = [];

    public override bool IsNothing => !_isEverything && _values.Count == 0;
    public override int Count => _isEverything ? ScriptableEnum.GetCount<T>() : _values.Count;
    public T this[int index] => _isEverything ? ScriptableEnum.GetValue<T>(index) : _values[index];

    public void Add(T value) => _values.AddIfNotContained(value);
    public void Remove(T value) => _values.Remove(value);
    public bool Contains(T value) => _isEverything || _values.Contains(value);
    public void SetAsEverything() => (_values, _isEverything) = ([], true);

    public override int GetBitMask()
    {
        var mask = 0;
        var all = ScriptableEnum.GetValues<T>();
        for (var i = 0; i < all.Length; i++)
            if (Contains(all[i])) mask |= 1 << i % 32;
        return mask;
    }

    public override void SetFromBitMask(int mask)
    {
        var all = ScriptableEnum.GetValues<T>();
        _values = all.Where((_, i) => (mask >> i % 32 & 1) != 0).ToList();
        _isEverything = _values.Count == all.Length;
        if (_isEverything) _values.Clear();
    }

    public override ScriptableEnum[] GetRawValues() => _isEverything ? ScriptableEnum.GetValues(typeof(T)) : [.. _values];
}
