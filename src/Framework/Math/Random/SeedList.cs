/*
 * Grows a list of values on demand, so that an index keeps its number until code changes or
 * removes it. Indexing and resizing go through EnsureCount, which draws missing values in index
 * order: asking an empty list for index 3 takes four draws from the shared generator. Enumeration,
 * CopyTo and Count cover only the values drawn so far.
 */
namespace CornerOffice.Framework;

/// <summary>An endless list of random numbers. Each is drawn when code first asks for it, and then kept.</summary>
public sealed class SeedList(float seedRange) : IEnumerable<float>
{
    private readonly List<float> _seeds = [];
    private readonly float _seedRange = seedRange;

    public int Count { get => _seeds.Count; set => SetCount(value); }
    public bool IsReadOnly => false;

    public float this[int index]
    {
        get => GetValue(index);
        set
        {
            EnsureCount(index + 1);
            _seeds[index] = value;
        }
    }

    public float GetValue(int index)
    {
        EnsureCount(index + 1);
        return _seeds[index];
    }

    public void EnsureCount(int count)
    {
        while (_seeds.Count < count) _seeds.Add(NewSeed());
    }

    /// <summary>
    /// Values cut off here are lost: growing the list again draws new ones.
    /// </summary>
    public void SetCount(int count)
    {
        if (count < _seeds.Count) _seeds.RemoveRange(count, _seeds.Count - count);
        EnsureCount(count);
    }

    public void Randomize()
    {
        for (var i = 0; i < _seeds.Count; i++) _seeds[i] = NewSeed();
    }

    public void Clear() => _seeds.Clear();
    public void CopyTo(float[] array, int arrayIndex) => _seeds.CopyTo(array, arrayIndex);
    public IEnumerator<float> GetEnumerator() => _seeds.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private float NewSeed() => Random.Value * _seedRange;
}
