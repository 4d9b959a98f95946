namespace CornerOffice.Engine;

/// <summary>The reverberation of a room, made by eight delays of different lengths that feed each other.</summary>
internal sealed class Reverberation
{
    /// <summary>The lengths of the eight delays at full density, in frames.</summary>
    private static readonly int[] _lengths = [1123, 1301, 1499, 1709, 1931, 2179, 2411, 2707];

    /// <summary>The lengths, in frames, of two short delays that blur each sound before it reaches the eight long ones.</summary>
    private static readonly int[] _smears = [229, 347];

    private readonly DelayLine[] _lines = Array.ConvertAll(_lengths, length => new DelayLine(length));
    private readonly DelayLine[] _smearLines = Array.ConvertAll(_smears, length => new DelayLine(length));
    private readonly int[] _delays = new int[8];
    private readonly float[] _gains = new float[8];
    private readonly float[] _damping = new float[8];
    private readonly float[] _damped = new float[8];
    private readonly float[] _taps = new float[8];
    private (float, float, float, float) _tuning;
    private float _smear;

    /// <summary>
    /// Sets how many seconds the room reverberates, the treble's share of that time, and how smooth and dense the sound is, 0 to 1.
    /// </summary>
    public void Tune(float decayTime, float trebleRatio, float diffusion, float density)
    {
        if (_tuning == (decayTime, trebleRatio, diffusion, density)) return;
        _tuning = (decayTime, trebleRatio, diffusion, density);
        _smear = 0.6f * Math.Clamp(diffusion, 0, 1);
        for (var i = 0; i < 8; i++)
        {
            _delays[i] = (int)(_lengths[i] * (0.5f + 0.5f * Math.Clamp(density, 0, 1)));
            _gains[i] = GainAfter(_delays[i], MathF.Max(decayTime, 0.05f));
            var treble = GainAfter(_delays[i], MathF.Max(decayTime * trebleRatio, 0.02f)) / _gains[i];
            _damping[i] = MathF.Max(0, (1 - treble) / (1 + treble));
        }
    }

    /// <summary>Takes in one sample and returns the room's reverberation, left and right.</summary>
    public (float left, float right) Next(float input)
    {
        for (var i = 0; i < _smears.Length; i++) input = Smear(_smearLines[i], _smears[i], input);
        for (var i = 0; i < 8; i++)
        {
            var tap = _lines[i].Read(_delays[i]);
            _damped[i] += (1 - _damping[i]) * (tap - _damped[i]);
            _taps[i] = _damped[i] * _gains[i];
        }
        var left = _taps[0] + _taps[2] + _taps[4] + _taps[6];
        var right = _taps[1] + _taps[3] + _taps[5] + _taps[7];

        Mingle(_taps);
        for (var i = 0; i < 8; i++) _lines[i].Write(_taps[i] + 0.5f * input);
        return (0.5f * left, 0.5f * right);
    }

    public void Clear()
    {
        foreach (var line in _lines) line.Clear();
        foreach (var line in _smearLines) line.Clear();
        Array.Clear(_damped);
    }

    private static float GainAfter(int frames, float decayTime) => MathF.Pow(10, -3f * frames / Audio.Rate / decayTime);

    private float Smear(DelayLine line, int length, float input)
    {
        var past = line.Read(length);
        var inner = input - _smear * past;
        line.Write(inner);
        return past + _smear * inner;
    }

    /// <summary>Mixes all delays with each other. The total energy stays the same.</summary>
    private static void Mingle(float[] taps)
    {
        for (var half = 1; half < 8; half *= 2)
            for (var i = 0; i < 8; i++)
            {
                if ((i & half) != 0) continue;
                var (a, b) = (taps[i], taps[i + half]);
                (taps[i], taps[i + half]) = (a + b, a - b);
            }
        for (var i = 0; i < 8; i++) taps[i] *= 0.35355339f;
    }
}
