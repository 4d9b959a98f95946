/*
 * Makes the sounds of bodies in motion, from footsteps to falls, by layering tones, noises and
 * rings on a Take. As in Blows, the table All leads to private methods, each of which builds a new
 * Take from its seed and returns it. Contacts that follow one another, such as heel and toes, are
 * layers with different starting times, and layers of the same contact share one.
 */
namespace CornerOffice.Sounds;

/// <summary>Steps, jumps and falls.</summary>
internal static class Bodies
{
    /// <summary>
    /// For each kind of sound: its name, the number of recordings, their loudness in LUFS, and the method that makes one.
    /// </summary>
    public static readonly Family[] All =
    [
        new("Footstep", 6, -24, Footstep),
        new("Footstep Dirt", 4, -25, FootstepDirt),
        new("Footstep Body", 3, -22, FootstepBody),
        new("Ladder", 4, -23, Ladder),
        new("Jump", 3, -23, Jump),
        new("Body Fall", 5, -16, BodyFall),
        new("Body On Body", 3, -18, BodyOnBody),
        new("Limb", 5, -20, Limb),
        new("Squelch", 3, -21, Squelch),
    ];

    /// <summary>Leather on a wooden floor: the heel, then the toes.</summary>
    private static Take Footstep(int seed)
    {
        var take = new Take(0.4f, seed);
        // The toes land 45 to 70 ms after the heel. Both of their layers use this one value, as
        // two draws would split the step.
        var (pitch, toes) = (take.Vary(1, 0.12f), take.Draw(0.045f, 0.07f));
        return take
            .Thump(0, 150 * pitch, 95 * pitch, 0.01f, 0.016f, 0.5f)
            .Noise(0, 350, 3000, 0.008f, 0.8f, 0.0008f)
            .Ring(0, 240 * pitch, Material.Wood, 0.03f, 0.35f)
            .Noise(toes, 900, 5000, 0.014f, 0.3f, 0.004f)
            .Thump(toes, 210 * pitch, 150 * pitch, 0.01f, 0.012f, 0.2f)
            .Drive(1.3f);
    }

    private static Take FootstepDirt(int seed)
    {
        var take = new Take(0.4f, seed).Thump(0, 130, 85, 0.01f, 0.016f, 0.3f);
        for (var grain = 0; grain < 42; grain++)
        {
            // Squaring the draw crowds the grains towards the start: a draw of 0.5 gives 0.04 s,
            // not 0.08 s. The strength also falls with time, to about 0.15 of its first value at
            // 0.16 s, so the crunch thins out.
            var at = MathF.Pow(take.Draw(0, 1), 2) * 0.16f;
            take.Noise(at, take.Draw(500, 1500), take.Draw(2500, 8000), take.Draw(0.0015f, 0.006f),
                0.5f * MathF.Exp(-at * 12) * take.Draw(0.3f, 1), 0.0005f);
        }
        return take;
    }

    private static Take FootstepBody(int seed)
    {
        var take = new Take(0.4f, seed);
        return take
            .Thump(0, take.Vary(140), 75, 0.015f, 0.035f, 0.7f)
            .Noise(0, 200, 1100, 0.025f, 0.9f, 0.003f)
            .Noise(0.03f, 1800, 6000, 0.03f, 0.15f, 0.015f);
    }

    private static Take Ladder(int seed)
    {
        var take = new Take(0.6f, seed);
        var pitch = take.Vary(330, 0.12f);
        return take
            .Ring(0, pitch, Material.Sheet, 0.08f, 0.7f)
            .Ring(0.001f, pitch * 3.1f, Material.Metal, 0.04f, 0.3f)
            .Noise(0, 500, 4500, 0.006f, 0.8f, 0.0005f)
            .Thump(0, 170, 100, 0.01f, 0.02f, 0.4f)
            .Drive(1.3f)
            .Room(0.3f, 0.1f);
    }

    private static Take Jump(int seed)
    {
        var take = new Take(0.5f, seed);
        // The tone rises here, from 110 to about 190 Hz, where those of steps and falls drop.
        return take
            .Thump(0, 110, take.Vary(190), 0.04f, 0.03f, 0.35f, 0.006f)
            .Noise(0, 600, 3200, 0.012f, 0.5f, 0.002f)
            .Whip(0.01f, 0.17f, 350, take.Vary(1250), 800, 0.55f, 1.8f, 0.5f)
            .Noise(0.03f, 2500, 7500, 0.04f, 0.12f, 0.03f);
    }

    /// <summary>A body falls to the floor: first the shoulders, then the rest, then the jacket.</summary>
    private static Take BodyFall(int seed)
    {
        var take = new Take(0.9f, seed);
        // The rest of the body lands 50 to 100 ms after the shoulders. A last, weak contact
        // follows 50 to 90 ms later, so it falls between 0.1 and 0.19 s.
        var (pitch, rest) = (take.Vary(1, 0.12f), take.Draw(0.05f, 0.1f));
        return take
            .Thump(0, 150 * pitch, 52 * pitch, 0.02f, 0.075f, 0.9f)
            .Noise(0, 180, 1500, 0.03f, 1.2f, 0.001f)
            .Ring(0, 115 * pitch, Material.Wood, 0.09f, 0.35f)
            .Noise(0.001f, 1500, 5000, 0.008f, 0.5f)
            .Thump(rest, 130 * pitch, 68, 0.015f, 0.05f, 0.5f)
            .Noise(rest, 250, 2200, 0.022f, 0.7f)
            .Noise(rest + take.Draw(0.05f, 0.09f), 400, 3000, 0.014f, 0.3f)
            .Drive(1.8f)
            .Noise(0.08f, 2000, 6500, 0.05f, 0.06f, 0.03f)
            .Room(0.3f, 0.12f);
    }

    private static Take BodyOnBody(int seed)
    {
        var take = new Take(0.6f, seed);
        return take
            .Thump(0, take.Vary(140), 58, 0.025f, 0.07f, 0.8f, 0.003f)
            .Noise(0, 150, 900, 0.045f, 1, 0.004f)
            .Noise(0.04f, 300, 1600, 0.03f, 0.4f, 0.006f)
            .Drive(1.6f)
            .Noise(0.05f, 2000, 6500, 0.05f, 0.07f, 0.03f);
    }

    private static Take Limb(int seed)
    {
        var take = new Take(0.4f, seed);
        // The tone, the noise and the ring are varied separately, so their balance changes between
        // variants and not just their height.
        return take
            .Thump(0, take.Vary(185, 0.15f), 88, 0.012f, 0.03f, 0.7f)
            .Noise(0, 300, take.Vary(2200, 0.2f), 0.013f, 0.9f)
            .Ring(0, take.Vary(190, 0.15f), Material.Wood, 0.035f, 0.25f)
            .Drive(1.4f);
    }

    /// <summary>Something wet and sticky.</summary>
    private static Take Squelch(int seed)
    {
        var take = new Take(0.5f, seed);
        take.Repeat(0, 0.16f, _ => 55,
            at => take.Thump(at, take.Draw(280, 600), take.Draw(700, 1500), 0.012f, 0.008f, take.Draw(0.2f, 0.6f)), 0.5f);
        return take.Noise(0, 400, 2200, 0.03f, 0.7f, 0.01f).Noise(0.08f, 900, 3800, 0.025f, 0.5f, 0.02f).Drive(1.3f);
    }
}
