/*
 * Groups two values in a struct with Authored fields behind plain properties. Assigning a pair
 * copies it, so setting a property on the copy leaves the source as it was.
 */
namespace CornerOffice.Framework;

/// <summary>A number that can be switched off.</summary>
public struct BoolFloatPair(bool enabled, float floatValue)
{
    /// <summary>
    /// Switching off leaves _value as it is, and Value still returns it, so a reader has to check
    /// Enabled itself.
    /// </summary>
    [Authored] private bool _enabled = enabled;
    [Authored] private float _value = floatValue;

    public bool Enabled { readonly get => _enabled; set => _enabled = value; }
    public float Value { readonly get => _value; set => _value = value; }
}

public struct GameObjectFloatPair(GameObject? gameObject, float number)
{
    /// <summary>
    /// Null is allowed, and a default pair holds null and 0 without running the constructor.
    /// </summary>
    [Authored] private GameObject? _gameObject = gameObject;
    [Authored] private float _number = number;

    public GameObject? GameObject { readonly get => _gameObject; set => _gameObject = value; }
    public float Number { readonly get => _number; set => _number = value; }
}

public struct GameObjectIntPair(GameObject? gameObject, int number)
{
    [Authored] private GameObject? _gameObject = gameObject;
    [Authored] private int _number = number;

    public GameObject? GameObject { readonly get => _gameObject; set => _gameObject = value; }
    public int Number { readonly get => _number; set => _number = value; }
}
