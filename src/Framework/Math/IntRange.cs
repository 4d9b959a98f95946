namespace CornerOffice.Framework;

/// <summary>A range of whole numbers. Both ends belong to it.</summary>
public struct IntRange(int min, int max)
{
    [Authored] private int _min = min;
    [Authored] private int _max = max;
    private int? _chosenValue;

    public int Min { readonly get => _min; set => (_min, _chosenValue) = (value, null); }
    public int Max { readonly get => _max; set => (_max, _chosenValue) = (value, null); }
    public readonly float AverageValue => (_min + _max) * 0.5f;

    /// <summary>The difference between the ends. The range contains one more number than that.</summary>
    public readonly int Length => _max - _min;

    /// <summary>
    /// A random number from the range. It is chosen at the first call, and stays the same until an end of the range is set.
    /// </summary>
    public int ChosenValue => _chosenValue ??= ChooseRandom();

    public readonly int ChooseRandom() => Random.Range(_min, _max + 1);

    public readonly bool InRange(int value) => _min <= value && value <= _max;
    public readonly bool InRange(float value) => _min <= value && value <= _max;
    public readonly bool Contains(float value) => InRange(value);

    /// <summary>Returns where a value lies between the ends, from 0 to 1.</summary>
    public readonly float GetProportion(float value) => Mathf.InverseLerp(_min, _max, value);

    public readonly float GetProportion(int value) => GetProportion((float)value);

    /// <summary>
    /// Returns the whole number nearest to a point between the ends. A proportion of 0 stands for the lower end, and 1 for the upper.
    /// </summary>
    public readonly int GetValue(float proportion) => Mathf.RoundToInt(Mathf.Lerp(_min, _max, proportion));

    public readonly int Clamp(int value) => Mathf.Clamp(value, _min, _max);
    public readonly int Clamp(float value) => Mathf.FloorToInt(Mathf.Clamp(value, _min, _max));

    /// <summary>Returns all numbers of the range in ascending order, with or without its two ends.</summary>
    public readonly List<int> GetValues(bool inclusive)
    {
        var values = new List<int>();
        var inset = inclusive ? 0 : 1;
        for (var value = _min + inset; value <= _max - inset; value++) values.Add(value);
        return values;
    }
}
