/*
 * Pairs a key with a boxed value and a type tag; the chosen constructor sets the tag, and nothing
 * changes afterwards.
 */
namespace CornerOffice.Framework;

public enum PlayerPrefsValueType
{
    String,
    Int,
    Float,
}

/// <summary>A preference of the player with its name and value.</summary>
public sealed class PlayerPrefsEntry
{
    private readonly string _key;
    private readonly object? _value;
    private readonly PlayerPrefsValueType _type;

    public PlayerPrefsEntry(string key, int value) => (_key, _value, _type) = (key, value, PlayerPrefsValueType.Int);

    public PlayerPrefsEntry(string key, float value) => (_key, _value, _type) = (key, value, PlayerPrefsValueType.Float);

    public PlayerPrefsEntry(string key, string? value) => (_key, _value, _type) = (key, value, PlayerPrefsValueType.String);

    public string Key => _key;
    public object? Value => _value;
    public PlayerPrefsValueType Type => _type;
    /// <summary>
    /// Unboxing does not convert: on a Float entry this throws an exception, so check Type first.
    /// </summary>
    public int IntValue => (int)_value!;
    public float FloatValue => (float)_value!;
    /// <summary>
    /// Null is a valid value of a String entry.
    /// </summary>
    public string? StringValue => (string?)_value;
}
