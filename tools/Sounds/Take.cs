namespace CornerOffice.Sounds;

/// <summary>
/// A sound in the making, with one channel. Everything is added to it at a time in seconds; chance is seeded, so that the
/// same recipe always gives the same sound. A loop is a ring: what rings past its end is heard at its beginning, and it
/// has no seam.
/// </summary>
internal sealed class Take(float seconds, int seed, bool isLoop = false)
{
    public const int Rate = Audio.Rate;

    /// <summary>Frames for which a moving filter stands still.</summary>
    private const int Stretch = 32;

    private readonly Random _random = new(seed);

    public float[] Samples { get; } = new float[(int)(seconds * Rate)];
    public float Length => Samples.Length / (float)Rate;

    public float Draw(float min, float max) => min + (max - min) * _random.NextSingle();

    /// <summary>A value up to so much larger or smaller, as a part of it.</summary>
    public float Vary(float value, float part = 0.08f) => value * Draw(1 - part, 1 + part);

    public bool Chance(float probability) => _random.NextSingle() < probability;

    /// <summary>A tone that falls, or rises, to its end pitch and dies away: the body of most blows.</summary>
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

    /// <summary>A tone of one pitch that dies away.</summary>
    public Take Tone(float at, float pitch, float decay, float strength, float attack = 0.001f) =>
        Thump(at, pitch, pitch, 1, decay, strength, attack);

    /// <summary>A thing that is struck, and rings as its material does.</summary>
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

    /// <summary>Noise between two frequencies, struck and dying away.</summary>
    public Take Noise(float at, float low, float high, float decay, float strength, float attack = 0.001f) =>
        Noise(at, attack + decay * 8, time => Struck(time, attack, decay) * strength, _ => (low, high));

    /// <summary>Noise whose strength and band follow the time.</summary>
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
            // As loud whatever its width.
            var level = 1.1f * MathF.Sqrt(Rate / 2f / MathF.Max(300, high - low));
            foreach (ref var sample in part) sample *= level;
        });
        return Add(at, length, time => strength(time) * noise[Math.Min((int)(time * Rate), noise.Length - 1)]);
    }

    /// <summary>Air that is cut: a narrow band of noise that rises to its top and falls again.</summary>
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
        // The swell is loudest where the pitch is highest.
        var bend = MathF.Log(0.5f) / MathF.Log(peak);
        return Add(at, length, time =>
        {
            var swell = MathF.Sin(MathF.PI * MathF.Pow(time / length, bend));
            return strength * swell * swell * noise[Math.Min((int)(time * Rate), noise.Length - 1)];
        });
    }

    /// <summary>A tone with overtones whose pitch and strength follow the time: motors, buzzers, horns.</summary>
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

    /// <summary>Something that happens again and again: calls back with each time, at a pace that follows the time.</summary>
    public Take Repeat(float at, float length, Func<float, float> perSecond, Action<float> happen, float unevenness = 0.15f)
    {
        for (var time = 0f; time < length; time += Vary(1 / perSecond(time), unevenness)) happen(at + time);
        return this;
    }

    /// <summary>Adds another take.</summary>
    public Take Mix(Take other, float at = 0, float strength = 1) =>
        Add(at, other.Length, time => strength * other.Samples[Math.Min((int)MathF.Round(time * Rate), other.Samples.Length - 1)]);

    /// <summary>Overdrives everything so far: louder and rougher, without leaving the scale.</summary>
    public Take Drive(float amount)
    {
        foreach (ref var sample in Samples.AsSpan()) sample = MathF.Tanh(sample * amount) / MathF.Tanh(amount);
        return this;
    }

    public Take Muffle(float above)
    {
        var filter = new Filter();
        return Filtered(Samples, (part, _) => filter.LowPass(part, above));
    }

    public Take Thin(float below)
    {
        var filter = new Filter();
        return Filtered(Samples, (part, _) => filter.HighPass(part, below));
    }

    /// <summary>Puts a room around everything so far.</summary>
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

    /// <summary>Runs samples through a filter bit by bit. A loop runs through it twice, so that its beginning knows its end.</summary>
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
    /// Adds what a function says for each moment. The last milliseconds fade, so that no end clicks; only what fills a whole
    /// loop has no end.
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
