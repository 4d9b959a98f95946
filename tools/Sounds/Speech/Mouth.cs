namespace CornerOffice.Sounds;

/// <summary>Throat, tongue and lips. They move towards each speech sound, and filter the sound of the vocal cords.</summary>
internal sealed class Mouth(Speaker speaker, Take random, Phoneme first)
{
    /// <summary>The number of audio samples between two movements of the mouth.</summary>
    public const int Stretch = 48;

    private static readonly float[] _widths = [75, 100, 160, 240, 320];

    private readonly Resonance[] _throat = Array.ConvertAll(_widths, _ => new Resonance());
    private readonly float[] _hiss = new float[Stretch];
    private readonly Filter _thin = new();
    private readonly Filter _muffle = new();

    /// <summary>The resonances of the mouth's present shape, in hertz.</summary>
    private (float first, float second, float third) _place = (first.First, first.Second, first.Third);
    private float _voice;
    private float _breath;
    private float _hissing;
    private int _at;

    /// <summary>Moves the mouth towards a speech sound, by a fraction of the way from 0 to 1.</summary>
    public void MoveTo(Phoneme sound, float fraction)
    {
        _place.first += (sound.First - _place.first) * fraction;
        _place.second += (sound.Second - _place.second) * fraction;
        _place.third += (sound.Third - _place.third) * fraction;
        _voice += (sound.Voice - _voice) * fraction * 1.6f;
        _breath += (sound.Breath - _breath) * fraction * 1.6f;
        _hissing += (sound.Hiss - _hissing) * fraction * 2;
        Shape();
        Hiss(sound);
    }

    /// <summary>Returns the sound that leaves the lips, for a pulse of the vocal cords and how far they are open.</summary>
    public float Colour(float pulse, float openness)
    {
        var air = random.Draw(-1, 1) * (_breath * 0.25f + speaker.Breath * _voice * (0.3f + openness));
        var sound = pulse * _voice + air;
        foreach (var resonance in _throat) sound = resonance.Next(sound);
        return sound + 0.6f * _hissing * _hiss[_at++];
    }

    private void Shape()
    {
        // A strained mouth is wide open, and has sharp resonances.
        var (head, strain) = (speaker.Head, speaker.Strain);
        _throat[0].Tune(_place.first * head * (1 + 0.25f * strain), _widths[0] * (1 - 0.35f * strain));
        _throat[1].Tune(_place.second * head, _widths[1] * (1 - 0.35f * strain));
        _throat[2].Tune(_place.third * head, _widths[2] * (1 - 0.35f * strain));
        _throat[3].Tune(3400 * head, _widths[3]);
        _throat[4].Tune(4300 * head, _widths[4]);
    }

    private void Hiss(Phoneme sound)
    {
        _at = 0;
        foreach (ref var sample in _hiss.AsSpan()) sample = random.Draw(-1, 1);
        if (sound.Hiss == 0) return;
        _thin.HighPass(_hiss, sound.HissLow);
        _muffle.LowPass(_hiss, sound.HissHigh);
    }

    /// <summary>A filter for one resonance of the throat.</summary>
    private sealed class Resonance
    {
        private float _a, _b, _c, _last, _beforeLast;

        public void Tune(float pitch, float width)
        {
            var radius = MathF.Exp(-MathF.PI * width / Audio.Rate);
            _b = 2 * radius * MathF.Cos(2 * MathF.PI * Math.Min(pitch, 0.45f * Audio.Rate) / Audio.Rate);
            _c = -radius * radius;
            _a = 1 - _b - _c;
        }

        public float Next(float input)
        {
            var output = _a * input + _b * _last + _c * _beforeLast;
            (_beforeLast, _last) = (_last, output);
            return output;
        }
    }
}
