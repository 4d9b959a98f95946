/*
 * Turns pitch, length and strength into samples for the common instruments, and holds the tools
 * that the whole class shares. An instrument either gives Play a formula for the level at a given
 * time, or passes settings to Pluck for strings or to Saws for saw waves. Struck, Released and
 * Held shape the loudness, and Phase gives the angle of a steady tone. Flute, Pluck and Saws keep
 * state between samples, so they rely on Play asking for the samples once each and in order.
 */
namespace CornerOffice.Sounds;

/// <summary>The instruments that most songs use.</summary>
internal static partial class Instruments
{
    private const int Rate = Audio.Rate;

    public static float[] ElectricPiano(float pitch, float length, float strength) => Play(length + 0.25f, time =>
    {
        var phase = Phase(pitch, time);
        // The tone bends its own phase. At strength 1 the depth falls from 1.05 to 0.15, at
        // strength 0.5 from 0.6, so soft notes sound duller.
        var colour = (0.9f * strength * MathF.Exp(-time * 3) + 0.15f) * MathF.Sin(phase);
        // The bright stroke lies at 14 times the pitch. The limit of 900 keeps it below 12600
        // hertz.
        var tine = pitch < 900 ? 0.25f * strength * MathF.Exp(-time * 18) * MathF.Sin(Phase(14 * pitch, time)) : 0;
        return strength * Struck(time, 0.003f, 1.3f) * Released(time, length, 0.05f) * MathF.Sin(phase + colour + tine);
    });

    /// <summary>
    /// No release is applied: the bar rings on for 0.9 seconds after the note, and its loudness
    /// trembles 5.2 times a second.
    /// </summary>
    public static float[] Vibraphone(float pitch, float length, float strength) => Play(length + 0.9f, time =>
        strength * Struck(time, 0.002f, 2.2f) * (1 + 0.22f * MathF.Sin(Phase(5.2f, time)))
            * (MathF.Sin(Phase(pitch, time)) + 0.28f * MathF.Exp(-time * 9) * MathF.Sin(Phase(4 * pitch, time))));

    /// <summary>A flute: noise of breath, and a pure tone that trembles once it is held.</summary>
    public static float[] Flute(float pitch, float length, float strength)
    {
        var take = new Take(length + 0.15f, (int)pitch);
        var breath = take.Noise(0, length + 0.1f, time => 0.035f * Held(time, length, 0.05f, 0.05f), _ => (pitch, pitch * 3.5f)).Samples;
        var phase = 0f;
        return Play(length + 0.15f, time =>
        {
            // The pitch changes with time, so the phase is summed step by step; Phase holds only
            // for a steady pitch. The vibrato takes half a second to reach its full 0.6%.
            phase += pitch * (1 + 0.006f * Math.Min(1, time * 2) * MathF.Sin(Phase(5, time))) / Rate;
            // Only whole waves are dropped, which the second and third overtones below do not
            // notice.
            phase -= MathF.Floor(phase);
            var angle = 2 * MathF.PI * phase;
            var tone = MathF.Sin(angle) + 0.22f * MathF.Sin(2 * angle) + 0.06f * MathF.Sin(3 * angle);
            // The breath is made for a shorter time than the tone, so the index stops at its last
            // sample.
            return strength * Held(time, length, 0.05f, 0.05f) * tone * 0.8f + breath[Math.Min((int)(time * Rate), breath.Length - 1)];
        });
    }

    public static float[] Bass(float pitch, float length, float strength) => Pluck(pitch, length, strength, 0.12f, 0.997f, 0.5f);

    public static float[] Guitar(float pitch, float length, float strength) => Pluck(pitch, length, strength, 0.45f, 0.993f, 0.1f);

    /// <summary>Violin strings that are plucked, not bowed.</summary>
    public static float[] Pizzicato(float pitch, float length, float strength) => Pluck(pitch, 0.2f, strength, 0.3f, 0.975f, 0.35f);

    /// <summary>A rough bass, made of overdriven saw waves.</summary>
    public static float[] SawBass(float pitch, float length, float strength) =>
        Saws(pitch, length, strength, 2200, 280, 0.06f, 0.004f, 0.04f, 0.002f, 2.5f);

    public static float[] Brass(float pitch, float length, float strength) =>
        Saws(pitch, length, strength, 4200, 700, 0.12f, 0.006f, 0.06f, 0.012f, 1);
    public static float[] Pad(float pitch, float length, float strength) =>
        Saws(pitch, length, strength, 900, 650, 1, 0.007f, 0.2f, 0.15f, 1);
    public static float[] Arpeggio(float pitch, float length, float strength) =>
        Saws(pitch, length * 0.6f, strength, 4200, 500, 0.05f, 0.003f, 0.03f, 0.002f, 1);
    public static float[] Lead(float pitch, float length, float strength) =>
        Saws(pitch, length, strength, 5200, 2200, 0.25f, 0.009f, 0.06f, 0.01f, 1.6f);

    /// <summary>
    /// Returns the sound of a plucked string, made with the Karplus-Strong method: a short noise is repeated once per wave, and gets
    /// softer each time.
    /// </summary>
    private static float[] Pluck(float pitch, float length, float strength, float brightness, float sustain, float body)
    {
        // The average of two samples below delays the wave by half a sample, which is taken off
        // here to keep the string in tune. If Rate / pitch is 100.8, the period is 100.3: whole is
        // 100 and part is 0.3.
        var period = Rate / pitch - 0.5f;
        var (whole, part) = ((int)period, period - (int)period);
        var line = new float[whole + 1];
        var random = new Take(0.1f, (int)(pitch * 10));
        var (soft, softer) = (0f, 0f);
        for (var i = 0; i < whole; i++)
        {
            // Two low-pass steps in a row soften the noise. A smaller brightness takes away more,
            // and the division by brightness below makes up for the lost level.
            soft += brightness * (random.Draw(-1, 1) - soft);
            softer += brightness * (soft - softer);
            // The noise fades at both ends. A step there would click once in each wave.
            line[i] = softer * 0.65f / brightness * MathF.Min(1, MathF.Min(i, whole - i) / (whole * 0.12f));
        }

        var (at, last) = (0, 0f);
        return Play(length + 0.08f, time =>
        {
            var next = (at + 1) % line.Length;
            // Reads between the samples written whole and whole + 1 steps ago. This must come
            // before line[at] is overwritten, as that is the older of the two.
            var sound = line[next] + (line[at] - line[next]) * part;
            // The average dulls the string a little with each wave, and sustain makes it softer.
            // High notes pass through here more often a second, so they die sooner.
            line[at] = sustain * 0.5f * (sound + last);
            (last, at) = (sound, next);
            return strength * (sound + body * MathF.Sin(Phase(pitch, time)) * MathF.Exp(-time * 3)) * Released(time, length, 0.015f)
                * MathF.Min(1, time / 0.002f);
        });
    }

    /// <summary>
    /// Returns three slightly detuned saw waves. The limit of their low-pass filter falls from <paramref name="bright"/> to
    /// <paramref name="dull"/>, in hertz.
    /// </summary>
    private static float[] Saws(float pitch, float length, float strength, float bright, float dull, float dulling, float detune,
        float release, float attack, float drive)
    {
        // Different starting points keep the three waves from jumping together at the first
        // sample.
        var (a, b, c) = (0.1f, 0.45f, 0.8f);
        var sound = Play(length + release * 6,
            _ => (Saw(ref a, pitch) + Saw(ref b, pitch * (1 + detune)) + Saw(ref c, pitch * (1 - detune))) / 3);
        var filter = new Filter();
        // The limit moves every 32 samples, and one filter goes through all the blocks in order.
        // For Brass it starts at 4200 and is near 1990 after 0.12 seconds.
        for (var start = 0; start < sound.Length; start += 32)
            filter.LowPass(sound.AsSpan(start, Math.Min(32, sound.Length - start)),
                dull + (bright - dull) * MathF.Exp(-start / (float)Rate / dulling), 1.4f);
        for (var i = 0; i < sound.Length; i++)
        {
            var time = i / (float)Rate;
            // The envelope follows the overdrive, so a fading note does not lose its roughness.
            // Dividing by tanh(drive) keeps full level at 1 and needs a drive above zero. The last
            // factor brings the end to silence again after the filter.
            sound[i] = strength * MathF.Tanh(sound[i] * drive) / MathF.Tanh(drive) * MathF.Min(1, time / attack)
                * Released(time, length, release) * MathF.Min(1, (sound.Length - i) / 200f);
        }
        return sound;
    }

    /// <summary>Returns the next sample of a saw wave. The jump between two waves is rounded, which prevents aliasing.</summary>
    private static float Saw(ref float phase, float pitch)
    {
        var step = pitch / Rate;
        phase += step;
        // One subtraction is enough as long as the pitch is below Rate.
        if (phase >= 1) phase -= 1;
        var value = 2 * phase - 1;
        if (phase < step)
        {
            // Corner runs from 0 to 1 in the step after the jump. At 0 the value is lifted from -1
            // to 0, and at 1 nothing is changed.
            var corner = phase / step;
            value -= 2 * corner - corner * corner - 1;
        }
        else if (phase > 1 - step)
        {
            // Here corner runs from -1 to 0, and the value is pulled from 1 down to 0, where the
            // other side begins.
            var corner = (phase - 1) / step;
            value -= corner * corner + 2 * corner + 1;
        }
        return value;
    }

    private static float[] Play(float length, Func<float, float> sound)
    {
        const int fade = 480;
        var samples = new float[(int)(length * Rate)];
        // The last 480 samples fade out in a straight line, so that a tone cut off at the end does
        // not click.
        for (var i = 0; i < samples.Length; i++) samples[i] = sound(i / (float)Rate) * MathF.Min(1, (samples.Length - i) / (float)fade);
        return samples;
    }

    /// <summary>
    /// Whole waves are removed in double precision, before the result becomes a float. Late in a
    /// long note, a float angle would be too coarse.
    /// </summary>
    private static float Phase(float pitch, float time) => (float)(2 * Math.PI * ((double)pitch * time % 1));
    private static float Struck(float time, float attack, float fading) => MathF.Min(1, time / attack) * MathF.Exp(-time * fading);
    /// <summary>
    /// Starts from 1 at the end of the note, so there is no step, and falls to 37% after each
    /// release time.
    /// </summary>
    private static float Released(float time, float length, float release) => time < length ? 1 : MathF.Exp(-(time - length) / release);
    /// <summary>
    /// A note shorter than its attack starts to fade before it reaches full strength.
    /// </summary>
    private static float Held(float time, float length, float attack, float release) =>
        MathF.Min(1, time / attack) * Released(time, length, release);
}
