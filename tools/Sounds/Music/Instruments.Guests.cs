/*
 * Adds more instruments to the set, each a function from pitch, length and strength to an array of
 * samples. Most are one line of settings for Blown, which sums overtones under a held envelope, or
 * for Saws, which filters saw waves. Reed and Choir pass Blown through Together to get two voices.
 * Harpsichord, Marimba and MusicBox call Play directly, because they fade from the moment they are
 * struck.
 */
namespace CornerOffice.Sounds;

/// <content>Instruments that only a few songs use.</content>
internal static partial class Instruments
{
    /// <summary>
    /// In hertz. Overtones stops at the first overtone that reaches it: a tone of 1760 keeps its
    /// fifth (8800) and loses its sixth (10560).
    /// </summary>
    private const float HighestOvertone = 9000;

    public static float[] Organ(float pitch, float length, float strength) =>
        Blown(pitch, length, strength, attack: 0.008f, vibrato: 0.002f, [1, 0.8f, 0.5f, 0.4f, 0, 0.25f, 0, 0.2f]);

    /// <summary>
    /// The shortened length leaves a gap before the next note.
    /// </summary>
    public static float[] Tuba(float pitch, float length, float strength) =>
        Blown(pitch, length * 0.85f, strength, attack: 0.025f, vibrato: 0, [1, 0.9f, 0.7f, 0.5f, 0.3f, 0.16f, 0.08f]);

    public static float[] MutedTrumpet(float pitch, float length, float strength) =>
        Blown(pitch, length * 0.9f, strength, attack: 0.02f, vibrato: 0.005f, [0.5f, 0.6f, 1, 0.7f, 0.35f, 0.2f, 0.1f]);

    /// <summary>A theremin. It can also stand for somebody who whistles.</summary>
    public static float[] Theremin(float pitch, float length, float strength) =>
        Blown(pitch, length, strength, attack: 0.04f, vibrato: 0.012f, [1, 0.1f, 0.04f]);

    /// <summary>A square wave, as in the music of early computers.</summary>
    public static float[] Chip(float pitch, float length, float strength) =>
        Blown(pitch, length * 0.7f, strength, attack: 0.002f, vibrato: 0, [1, 0, 0.33f, 0, 0.2f, 0, 0.14f, 0, 0.11f]);

    /// <summary>An accordion: two reeds whose pitches differ slightly.</summary>
    public static float[] Reed(float pitch, float length, float strength) => Together(pitch, detune: 0.004f,
        voice => Blown(voice, length * 0.9f, strength, attack: 0.015f, vibrato: 0, [1, 0.5f, 0.6f, 0.25f, 0.3f, 0.14f, 0.14f]));

    /// <summary>A choir that sings "ah". The overtones near the two resonances of that vowel are the strongest.</summary>
    public static float[] Choir(float pitch, float length, float strength)
    {
        // Gives 1 at the centre and a half at 130 hertz from it. For a pitch of 240, the third
        // overtone lies right on 720.
        float Near(int overtone, float centre) => 1 / (1 + MathF.Pow((overtone * pitch - centre) / 130, 2));
        float[] overtones =
            [.. Enumerable.Range(1, 8).Select(overtone => 0.4f / overtone + Near(overtone, 720) + Near(overtone, 1150) / 2)];
        return Together(pitch, detune: 0.005f, voice => Blown(voice, length, strength, attack: 0.18f, vibrato: 0.007f, overtones));
    }

    public static float[] Strings(float pitch, float length, float strength) =>
        Saws(pitch, length, strength, bright: 3400, dull: 2600, dulling: 0.4f, detune: 0.005f, release: 0.08f, attack: 0.045f, drive: 1);

    /// <summary>
    /// A drive of 7 flattens the wave: a level of 0.3 becomes about 0.97, against 0.38 with a drive
    /// of 1.
    /// </summary>
    public static float[] FuzzGuitar(float pitch, float length, float strength) =>
        Saws(pitch, length, strength, bright: 3600, dull: 1500, dulling: 0.2f, detune: 0.003f, release: 0.02f, attack: 0.003f, drive: 7);

    public static float[] Clavinet(float pitch, float length, float strength) =>
        Saws(pitch, length * 0.7f, strength, bright: 5000, dull: 900, dulling: 0.05f, detune: 0, release: 0.01f, attack: 0.001f, drive: 2);

    public static float[] Harpsichord(float pitch, float length, float strength) => Play(length + 0.2f, time =>
        strength * Struck(time, 0.001f, 4) * Released(time, length, 0.04f)
            * Overtones(Phase(pitch, time), pitch, [1, 0.8f, 0.6f, 0.6f, 0.4f, 0.3f, 0.3f]));

    /// <summary>
    /// The bar rings for 0.7 seconds whatever the length of the note. The tone two octaves higher
    /// fades five times as fast, so it colours only the stroke.
    /// </summary>
    public static float[] Marimba(float pitch, float length, float strength) => Play(0.7f, time => strength
        * (Struck(time, 0.001f, 7) * MathF.Sin(Phase(pitch, time)) + 0.5f * Struck(time, 0.001f, 35) * MathF.Sin(Phase(4 * pitch, time))));

    public static float[] MusicBox(float pitch, float length, float strength) => Play(1.6f, time =>
        strength * (Struck(time, 0.001f, 3) * MathF.Sin(Phase(pitch, time))
            + 0.25f * Struck(time, 0.001f, 14) * MathF.Sin(Phase(5.4f * pitch, time))));

    /// <summary>Returns a held tone. The vibrato is given as a fraction of the pitch.</summary>
    private static float[] Blown(float pitch, float length, float strength, float attack, float vibrato, float[] overtones)
    {
        const float vibratoRate = 5.5f;
        // The tail lasts five times the release, after which less than 1% of the tone is left.
        var release = MathF.Max(0.012f, attack);
        return Play(length + 5 * release, time =>
        {
            // Dividing by the rate makes the swing of the pitch equal to the given fraction. With
            // 0.012, a tone of 440 moves by about 5.3 hertz each way.
            var angle = Phase(pitch, time) + vibrato * pitch / vibratoRate * MathF.Sin(Phase(vibratoRate, time));
            return strength * Held(time, length, attack, release) * Overtones(angle, pitch, overtones);
        });
    }

    private static float Overtones(float angle, float pitch, ReadOnlySpan<float> strengths)
    {
        var sum = 0f;
        for (var i = 0; i < strengths.Length && (i + 1) * pitch < HighestOvertone; i++) sum += strengths[i] * MathF.Sin((i + 1) * angle);
        return sum / 2;
    }

    /// <summary>
    /// The two voices drift in and out of step, at 440 hertz and a detune of 0.004 about 1.8 times
    /// a second. As their shares differ, they never cancel out completely. Their lengths must
    /// match, since Zip drops the rest of the longer one.
    /// </summary>
    private static float[] Together(float pitch, float detune, Func<float, float[]> voice) =>
        [.. voice(pitch * (1 - detune / 2)).Zip(voice(pitch * (1 + detune / 2)), (low, high) => 0.6f * low + 0.4f * high)];
}
