namespace CornerOffice.Framework;

/// <summary>A range of numbers. Both ends belong to it.</summary>
public struct FloatRange(float min, float max)
{
    [Authored] private float _min = min;
    [Authored] private float _max = max;
    private float? _chosenValue;

    public float Min { readonly get => _min; set => (_min, _chosenValue) = (value, null); }
    public float Max { readonly get => _max; set => (_max, _chosenValue) = (value, null); }
    public readonly float AverageValue => (_min + _max) * 0.5f;
    public readonly float Length => _max - _min;

    /// <summary>
    /// A random number from the range. It is chosen at the first call, and stays the same until an end of the range is set.
    /// </summary>
    public float ChosenValue => _chosenValue ??= ChooseRandom();

    public readonly float ChooseRandom() => Random.Range(_min, _max);

    public readonly bool InRange(float value) => _min <= value && value <= _max;
    public readonly bool Contains(int value) => InRange(value);

    /// <summary>Returns where a value lies between the ends, from 0 to 1.</summary>
    public readonly float GetProportion(float value) => Mathf.InverseLerp(_min, _max, value);

    /// <summary>Returns the value at a position between the ends, from 0 to 1.</summary>
    public readonly float GetValue(float proportion) => Mathf.Lerp(_min, _max, proportion);

    public readonly float Clamp(float value) => Mathf.Clamp(value, _min, _max);
    public readonly int Clamp(int value) => (int)Clamp((float)value);
}
