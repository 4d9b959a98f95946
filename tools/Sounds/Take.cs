namespace CornerOffice.Sounds;

/// <summary>
/// A sound that is being made, with one channel. The parameter <c>at</c> of its methods says where in the sound something is added, in
/// seconds. The random numbers have a seed, so the same recipe always gives the same sound. In a loop, what still rings at the end
/// continues at the beginning, so that nobody hears where it repeats.
/// </summary>
internal sealed class Take(float seconds, int seed, bool isLoop = false)
{
    public const int Rate = Audio.Rate;

    /// <summary>The number of samples for which a filter that changes over time keeps its settings.</summary>
    private const int Stretch = 32;

    private readonly Random _random = new(seed);

    public float[] Samples { get; } = new float[(int)(seconds * Rate)];
    public float Length => Samples.Length / (float)Rate;

    public float Draw(float min, float max) => min + (max - min) * _random.NextSingle();

    /// <summary>Returns a value that is randomly larger or smaller, by at most the given fraction of it.</summary>
    public float Vary(float value, float part = 0.08f) => value * Draw(1 - part, 1 + part);

    public bool Chance(float probability) => _random.NextSingle() < probability;

    /// <summary>
    /// Adds a tone that moves from one pitch to another and fades, as in most sounds of blows. It covers most of the way between the
    /// pitches in <paramref name="fall"/> seconds.
    /// </summary>
    public Take Thump(float at, float from, float to, float fall, float decay, float strength, float attack = 0.001f)
    {
        var phase = 0f;
        return Add(at, attack + decay * 8, time =>
        {
            phase += (to + (from - to) * MathF.Exp(-time / fall)) / Rate;
            phase -= MathF.Floor(phase);
            return strength * Struck(time, attack, decay) * MathF.Sin(2 * MathF.PI * phase);
        });
    }

    /// <summary>Adds a tone that keeps its pitch and fades.</summary>
    public Take Tone(float at, float pitch, float decay, float strength, float attack = 0.001f) =>
        Thump(at, pitch, pitch, 1, decay, strength, attack);

    /// <summary>Adds the sound of a struck object, which rings as its material does.</summary>
    public Take Ring(float at, float pitch, Material material, float decay, float strength, float attack = 0.0005f)
    {
        for (var i = 0; i < material.Overtones.Length; i++)
        {
            var overtone = material.Overtones[i];
            if (pitch * overtone > 20000) continue;
            var duration = decay / MathF.Pow(MathF.Max(overtone, 1), material.Damping);
            Tone(at, Vary(pitch * overtone, 0.008f), duration, strength / (1 + 0.6f * i) * Draw(0.6f, 1), attack);
        }
        return this;
    }

    /// <summary>Adds noise between two frequencies, in hertz, which begins suddenly and fades.</summary>
    public Take Noise(float at, float low, float high, float decay, float strength, float attack = 0.001f) =>
        Noise(at, attack + decay * 8, time => Struck(time, attack, decay) * strength, _ => (low, high));

    /// <summary>Adds noise whose strength and frequencies change over time.</summary>
    public Take Noise(float at, float length, Func<float, float> strength, Func<float, (float low, float high)> band)
    {
        var (thin, muffle, muffleMore) = (new Filter(), new Filter(), new Filter());
        var noise = WhiteNoise(length);
        Filtered(noise, (part, time) =>
        {
            var (low, high) = band(time);
            thin.HighPass(part, low);
            muffle.LowPass(part, high);
            muffleMore.LowPass(part, high);
            // The strength is adjusted, so that a narrow band is as loud as a wide one.
            var level = 1.1f * MathF.Sqrt(Rate / 2f / MathF.Max(300, high - low));
            foreach (ref var sample in part) sample *= level;
        });
        return Add(at, length, time => strength(time) * noise[Math.Min((int)(time * Rate), noise.Length - 1)]);
    }

    /// <summary>
    /// Adds the sound of something that is swung through the air: a narrow band of noise that rises to its highest pitch and falls again.
    /// </summary>
    public Take Whip(float at, float length, float low, float top, float end, float strength, float narrowness = 2.5f, float peak = 0.55f)
    {
        var (band, thin) = (new Filter(), new Filter());
        var noise = WhiteNoise(length);
        Filtered(noise, (part, time) =>
        {
            var progress = time / length;
            var pitch = progress < peak ? Between(low, top, progress / peak) : Between(top, end, (progress - peak) / (1 - peak));
            band.LowPass(part, pitch, narrowness);
            thin.HighPass(part, pitch * 0.7f, 1);
        });
        // The sound is loudest at the moment of its highest pitch.
        var bend = MathF.Log(0.5f) / MathF.Log(peak);
        return Add(at, length, time =>
        {
            var swell = MathF.Sin(MathF.PI * MathF.Pow(time / length, bend));
            return strength * swell * swell * noise[Math.Min((int)(time * Rate), noise.Length - 1)];
        });
    }

    /// <summary>Adds a tone with overtones whose pitch and strength change over time, for motors, buzzers and horns.</summary>
    public Take Drone(float at, float length, Func<float, float> pitch, Func<float, float> strength, params float[] overtones)
    {
        var phase = 0f;
        return Add(at, length, time =>
        {
            phase += pitch(time) / Rate;
            phase -= MathF.Floor(phase);
            var sum = 0f;
            for (var i = 0; i < overtones.Length; i++) sum += overtones[i] * MathF.Sin(2 * MathF.PI * phase * (i + 1));
            return sum * strength(time);
        });
    }

    /// <summary>
    /// Calls a callback repeatedly, each time with the time in seconds. The number of calls per second can change over time.
    /// </summary>
    public Take Repeat(float at, float length, Func<float, float> perSecond, Action<float> happen, float unevenness = 0.15f)
    {
        for (var time = 0f; time < length; time += Vary(1 / perSecond(time), unevenness)) happen(at + time);
        return this;
    }

    /// <summary>Adds another take to this one.</summary>
    public Take Mix(Take other, float at = 0, float strength = 1) =>
        Add(at, other.Length, time => strength * other.Samples[Math.Min((int)MathF.Round(time * Rate), other.Samples.Length - 1)]);

    /// <summary>Overdrives all that has been added so far: it gets louder and rougher, and its peaks are rounded off.</summary>
    public Take Drive(float amount)
    {
        foreach (ref var sample in Samples.AsSpan()) sample = MathF.Tanh(sample * amount) / MathF.Tanh(amount);
        return this;
    }

    /// <summary>Removes the frequencies above a limit, in hertz.</summary>
    public Take Muffle(float above)
    {
        var filter = new Filter();
        return Filtered(Samples, (part, _) => filter.LowPass(part, above));
    }

    /// <summary>Removes the frequencies below a limit, in hertz.</summary>
    public Take Thin(float below)
    {
        var filter = new Filter();
        return Filtered(Samples, (part, _) => filter.HighPass(part, below));
    }

    /// <summary>Adds reverberation to all that has been added so far.</summary>
    public Take Room(float decay, float strength, float treble = 0.5f)
    {
        var room = new Reverberation();
        room.Tune(decay, treble, 1, 1);
        return Filtered(Samples, (part, _) =>
        {
            foreach (ref var sample in part)
            {
                var (left, right) = room.Next(sample);
                sample += 0.7f * strength * (left + right);
            }
        });
    }

    private delegate void PartFilter(Span<float> part, float time);

    private float[] WhiteNoise(float length)
    {
        var noise = new float[(int)(length * Rate)];
        foreach (ref var sample in noise.AsSpan()) sample = Draw(-1, 1);
        return noise;
    }

    /// <summary>
    /// Runs samples through a filter, a few samples at a time. A loop is filtered twice, so that the sound of its end is also heard at
    /// its beginning.
    /// </summary>
    private Take Filtered(float[] samples, PartFilter filter)
    {
        if (isLoop && samples.Length == Samples.Length) Run([.. samples]);
        Run(samples);
        return this;

        void Run(float[] run)
        {
            for (var start = 0; start < run.Length; start += Stretch)
                filter(run.AsSpan(start, Math.Min(Stretch, run.Length - start)), start / (float)Rate);
        }
    }

    /// <summary>
    /// Adds the samples that a function returns for each moment. The last millisecond is faded, so that the end does not click. A sound
    /// that fills a whole loop has no end, and is not faded.
    /// </summary>
    private Take Add(float at, float length, Func<float, float> sample)
    {
        const int fade = 64;
        var start = (int)(at * Rate);
        var count = (int)(length * Rate);
        var isEndless = isLoop && count == Samples.Length;
        if (!isLoop) count = Math.Min(count, Samples.Length - start);
        for (var i = 0; i < count; i++)
            Samples[(start + i) % Samples.Length] += sample(i / (float)Rate) * (isEndless ? 1 : Math.Min(1, (count - i) / (float)fade));
        return this;
    }

    private static float Struck(float time, float attack, float decay) =>
        time < attack ? time / attack : MathF.Exp(-(time - attack) / decay);

    private static float Between(float a, float b, float part) => a * MathF.Pow(b / a, part);
}
