/*
 * Packs flags into a byte array, with flag i in bit i % 8 of byte i / 8, counted from the lowest
 * bit. Reading and inverting find that bit after an index check, and setting, copying out and
 * counting go through them. The array's length follows from the flag count, so Resize changes both
 * together.
 */
namespace CornerOffice.Framework;

/// <summary>A list of flags that can grow. Each flag takes one bit.</summary>
public sealed class BitMask
{
    [Authored] private int _numFlags;
    [Authored] private byte[] _bytes = [];

    public BitMask() { }

    public BitMask(int numFlags, bool defaultValue)
    {
        Resize(numFlags);
        SetAllFlags(defaultValue);
    }

    public BitMask(bool[] flagValues) : this(flagValues.Length, false)
    {
        for (var i = 0; i < flagValues.Length; i++) SetFlag(i, flagValues[i]);
    }

    /// <summary>
    /// Copies the bytes, so that later changes to one mask don't show in the other.
    /// </summary>
    public BitMask(BitMask mask) => (_numFlags, _bytes) = (mask._numFlags, [.. mask._bytes]);

    public int NumFlags => _numFlags;

    public void SetFlag(int index, bool value, bool expandIfNecessary = false)
    {
        // Index 10 in a list of 4 makes 11 flags. A negative index isn't expanded and throws in
        // GetFlag.
        if (expandIfNecessary && index >= _numFlags) Resize(index + 1);
        if (GetFlag(index) != value) InvertFlag(index);
    }

    public void InvertFlag(int index)
    {
        ThrowIfMissing(index);
        // Flag 10 is bit 2 of byte 1, so its mask is 4.
        _bytes[index / 8] ^= (byte)(1 << index % 8);
    }

    public bool GetFlag(int index)
    {
        ThrowIfMissing(index);
        return (_bytes[index / 8] >> index % 8 & 1) != 0;
    }

    public bool GetFlagIfItExists(int index) => HasFlag(index) && GetFlag(index);

    /// <summary>Returns whether a flag with this index exists, set or not.</summary>
    public bool HasFlag(int index) => index >= 0 && index < _numFlags;

    public void SetAllFlags(bool value)
    {
        Array.Fill(_bytes, value ? byte.MaxValue : (byte)0);
        // Keeps only the bits in use in the last byte: with 10 flags it becomes 3. With no flags
        // there is no last byte to trim.
        if (value && _numFlags % 8 != 0) _bytes[^1] = (byte)((1 << _numFlags % 8) - 1);
    }

    public void Resize(int numFlags)
    {
        // Rounds up to whole bytes: 8 flags take one, 9 take two.
        Array.Resize(ref _bytes, (numFlags + 7) / 8);
        _numFlags = numFlags;
    }

    public bool[] ToArray()
    {
        var flags = new bool[_numFlags];
        for (var i = 0; i < flags.Length; i++) flags[i] = GetFlag(i);
        return flags;
    }

    public int CountTrueFlags() => ToArray().Count(flag => flag);

    private void ThrowIfMissing(int index)
    {
        if (!HasFlag(index)) throw new IndexOutOfRangeException($"Invalid index ({index}) for BitMask of length: {_numFlags}");
    }
}
