namespace CornerOffice.Engine;

/// <summary>Keeps the last samples, so that they can be played again later.</summary>
internal sealed class DelayLine(int longest)
{
    private readonly float[] _samples = new float[longest + 2];
    private int _at;

    public void Write(float sample)
    {
        _samples[_at] = sample;
        if (++_at == _samples.Length) _at = 0;
    }

    /// <summary>Returns the sample that was written this many writes ago; 1 is the last one.</summary>
    public float Read(int delay)
    {
        var index = _at - delay;
        return _samples[index < 0 ? index + _samples.Length : index];
    }

    public float Read(float delay)
    {
        var whole = (int)delay;
        var (near, far) = (Read(whole), Read(whole + 1));
        return near + (far - near) * (delay - whole);
    }

    public void Clear() => Array.Clear(_samples);
}
