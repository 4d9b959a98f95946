namespace CornerOffice.Sounds;

/// <summary>
/// Somebody who talks, or screams: pulses of the vocal cords, coloured by a throat and a mouth that move from one speech
/// sound to the next. Pitch is in hertz; a smaller head sounds higher; strain makes the voice press and crack.
/// </summary>
internal sealed record Speaker(float Pitch, float Head = 1, float Breath = 0.06f, float Strain = 0.1f)
{
    private const int Rate = Audio.Rate;

    /// <summary>Frames between two looks at where the mouth is.</summary>
    private const int Stretch = 48;

    private static readonly float[] _upperResonances = [3400, 4300];
    private static readonly float[] _widths = [75, 100, 160, 240, 320];

    /// <summary>Where the mouth and the breath are at a moment.</summary>
    private struct Posture
    {
        public float First, Second, Third, Voice, Breath, Hiss;

        public void MoveTo(Phoneme goal, float part)
        {
            First += (goal.First - First) * part;
            Second += (goal.Second - Second) * part;
            Third += (goal.Third - Third) * part;
            Voice += (goal.Voice - Voice) * part * 1.6f;
            Breath += (goal.Breath - Breath) * part * 1.6f;
            Hiss += (goal.Hiss - Hiss) * part * 2;
        }
    }

    /// <summary>
    /// Says something. Repeated letters are drawn out. The melody is the pitch over the length of the whole, as a factor;
    /// the force its loudness.
    /// </summary>
    public Take Say(string text, int seed, AnimationCurve melody, AnimationCurve force, float pace = 1)
    {
        var sounds = text.Select(letter => (Phoneme.Of(letter), Phoneme.Of(letter).Length / pace)).ToArray();
        var length = sounds.Sum(sound => sound.Item2);
        var take = new Take(length + 0.08f, seed);
        var throat = _widths.Select(_ => new Resonance()).ToArray();
        var cords = new Cords(take, Strain);
        var (hissThin, hissMuffle, block) = (new Filter(), new Filter(), new float[Stretch]);
        var posture = new Posture { First = sounds[0].Item1.First, Second = sounds[0].Item1.Second, Third = sounds[0].Item1.Third };

        for (var start = 0; start < take.Samples.Length; start += Stretch)
        {
            var time = start / (float)Rate;
            var now = SoundAt(sounds, time);
            posture.MoveTo(now, 0.055f * pace);
            Shape(throat, posture);
            var count = Math.Min(Stretch, take.Samples.Length - start);
            var hiss = block.AsSpan(0, count);
            foreach (ref var sample in hiss) sample = take.Draw(-1, 1);
            if (now.Hiss > 0)
            {
                hissThin.HighPass(hiss, now.HissLow);
                hissMuffle.LowPass(hiss, now.HissHigh);
            }

            var progress = Math.Min(1, time / length);
            var (pitch, loudness) = (Pitch * melody.Evaluate(progress), force.Evaluate(progress));
            for (var i = 0; i < count; i++)
            {
                var pulse = cords.Next(pitch);
                var air = take.Draw(-1, 1) * (posture.Breath * 0.25f + Breath * posture.Voice * (0.3f + cords.Openness));
                var sound = pulse * posture.Voice + air;
                foreach (var resonance in throat) sound = resonance.Next(sound);
                take.Samples[start + i] = loudness * (sound + 0.6f * hiss[i] * posture.Hiss);
            }
        }
        return Forward(take);
    }

    /// <summary>Says something at an even pitch that falls a little at the end.</summary>
    public Take Say(string text, int seed, float pace = 1) =>
        Say(text, seed, AnimationCurve.Through((0, 1.05f), (0.3f, 1.12f), (0.7f, 0.98f), (1, 0.85f)), AnimationCurve.Through((0, 0.9f), (0.7f, 1), (1, 0.5f)), pace);

    /// <summary>Brings the voice to the front, as a close microphone does; who strains cuts through.</summary>
    private Take Forward(Take take)
    {
        var presence = take.Samples.ToArray();
        new Filter().HighPass(presence, 1500, 0.6f);
        for (var i = 0; i < presence.Length; i++) take.Samples[i] += (2.5f + 6 * Strain) * presence[i];
        var peak = take.Samples.Max(MathF.Abs);
        foreach (ref var sample in take.Samples.AsSpan()) sample /= peak;
        return Strain > 0.3f ? take.Drive(1 + 4 * Strain) : take;
    }

    private static Phoneme SoundAt((Phoneme, float)[] sounds, float time)
    {
        foreach (var (sound, length) in sounds)
        {
            if (time < length) return sound;
            time -= length;
        }
        return Phoneme.Of(' ');
    }

    private void Shape(Resonance[] throat, Posture posture)
    {
        // A strained mouth opens wide, and its resonances are sharp.
        var (open, width) = (1 + 0.25f * Strain, 1 - 0.35f * Strain);
        throat[0].Tune(posture.First * Head * open, _widths[0] * width);
        throat[1].Tune(posture.Second * Head, _widths[1] * width);
        throat[2].Tune(posture.Third * Head, _widths[2] * width);
        throat[3].Tune(_upperResonances[0] * Head, _widths[3]);
        throat[4].Tune(_upperResonances[1] * Head, _widths[4]);
    }

    /// <summary>The vocal cords: open slowly, slap shut, and are never quite regular.</summary>
    private sealed class Cords(Take chance, float strain)
    {
        private float _phase;
        private float _waver;
        private float _strength = 1;
        private bool _isWeak;

        /// <summary>How much air gets through.</summary>
        public float Openness { get; private set; }

        public float Next(float pitch)
        {
            _phase += pitch * (1 + _waver) / Rate;
            if (_phase >= 1) Renew();

            var open = 0.62f - 0.22f * strain;
            if (_phase < open)
            {
                var opening = _phase / open;
                Openness = opening * opening * (1 - opening) * 6;
                return _strength * (2 * opening - 3 * opening * opening);
            }
            Openness = 0;
            var sinceClosed = (_phase - open) / pitch;
            return -_strength * MathF.Exp(-sinceClosed / (0.00009f - 0.00005f * strain));
        }

        private void Renew()
        {
            _phase -= 1;
            _isWeak = !_isWeak;
            _waver = chance.Draw(-1, 1) * (0.008f + 0.06f * strain * strain);
            // Under strain every other pulse fails: the voice cracks into a growl.
            _strength = 1 - chance.Draw(0, 0.08f) - (_isWeak ? 0.45f * strain * strain : 0);
        }
    }

    /// <summary>One resonance of the throat.</summary>
    private sealed class Resonance
    {
        private float _a, _b, _c, _last, _beforeLast;

        public void Tune(float pitch, float width)
        {
            var radius = MathF.Exp(-MathF.PI * width / Rate);
            _b = 2 * radius * MathF.Cos(2 * MathF.PI * Math.Min(pitch, 0.45f * Rate) / Rate);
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
