/*
 * Builds the sounds of office machines, furniture and plumbing, with All as the table that hands
 * out the private recipes. Each recipe makes a new Take from its seed, adds layers at times in
 * seconds and returns it. Two helpers add to a take they are given: Press makes one key stroke for
 * Key and Keyboard, and Bubble makes one drop for the recipes with liquids. Layers that depend on
 * each other, such as a slide and the blow that ends it, are tied only by matching numbers, so a
 * change of length must be carried through by hand.
 */
using static CornerOffice.Sounds.Shapes;

namespace CornerOffice.Sounds;

/// <summary>The machines of the office, its drawers and chairs, and its toilets.</summary>
internal static class Machines
{
    /// <summary>
    /// The entries that end in true are those whose recipe also passes true to its Take: Stream,
    /// Alarm, DialUp and Rotor. Keep both flags equal.
    /// </summary>
    public static readonly Family[] All =
    [
        new("Phone Ring", 2, -19, PhoneRing),
        new("Phone Ding", 2, -20, PhoneDing),
        new("Clock", 1, -18, Clock),
        new("Flicker", 3, -28, Flicker),
        new("Printer Break", 2, -15, PrinterBreak),
        new("Photocopier", 2, -23, Photocopier),
        new("Printer", 2, -22, Printer),
        new("Coffee Machine", 1, -22, CoffeeMachine),
        new("Water Cooler", 3, -22, WaterCooler),
        new("Key", 6, -28, Key),
        new("Keyboard", 4, -27, Keyboard),
        new("Chair Roll", 4, -25, ChairRoll),
        new("Drawer Open", 2, -22, DrawerOpen),
        new("Drawer Close", 2, -20, DrawerClose),
        new("Stapler", 3, -20, Stapler),
        new("Flush", 1, -20, Flush),
        new("Stream", 1, -27, Stream, true),
        new("Alarm", 1, -18, Alarm, true),
        new("Intercom", 1, -20, Intercom),
        new("Scanner", 1, -22, Scanner),
        new("Computer Crash", 1, -17, ComputerCrash),
        new("Dial Up", 1, -23, DialUp, true),
        new("Rotor", 1, -18, Rotor, true),
        new("Camera Shutter", 2, -22, CameraShutter),
    ];

    private static Take PhoneRing(int seed)
    {
        var take = new Take(2.6f, seed);
        // Drawn once, before the loop, so both bursts ring with the same two bells. Each burst
        // lasts 0.42 s and the second starts at 0.62 s, which leaves a pause of 0.2 s.
        var (high, low) = (take.Vary(1500, 0.1f), take.Vary(1190, 0.1f));
        foreach (var burst in new[] { 0f, 0.62f })
            take.Repeat(burst, 0.42f, _ => 24, at => take.Ring(at, high, Material.Bell, 0.09f, 0.4f)
                .Ring(at + 0.02f, low, Material.Bell, 0.09f, 0.4f).Noise(at, 3000, 9000, 0.001f, 0.1f), 0.02f);
        return take.Room(0.4f, 0.1f, 0.7f);
    }

    /// <summary>A phone's receiver is torn from its cradle, and the bell rings once.</summary>
    private static Take PhoneDing(int seed)
    {
        var take = new Take(0.9f, seed);
        return take.Ring(0, take.Vary(620), Material.Plastic, 0.02f, 0.8f).Ring(0.01f, take.Vary(1500), Material.Bell, 0.12f, 0.4f)
            .Whip(0.02f, 0.25f, 500, 1800, 900, 0.4f);
    }

    /// <summary>Four ticks of a large clock, each louder than the last.</summary>
    private static Take Clock(int seed)
    {
        var take = new Take(0.9f, seed);
        for (var beat = 0; beat < 4; beat++)
        {
            // The strengths are 0.55, 0.7, 0.85 and 1, at 0, 0.17, 0.34 and 0.51 s. The pitch
            // alternates between 1250 and 880, as tick and tock.
            var (at, strength) = (beat * 0.17f, 0.55f + 0.15f * beat);
            take.Ring(at, beat % 2 == 0 ? 1250 : 880, Material.Wood, 0.025f, strength).Noise(at, 2000, 7000, 0.002f, 0.5f * strength);
        }
        return take.Drive(1.6f).Room(0.4f, 0.1f);
    }

    /// <summary>A fluorescent tube that flickers when it is switched on.</summary>
    private static Take Flicker(int seed)
    {
        var take = new Take(0.2f, seed);
        var length = take.Draw(0.07f, 0.14f);
        // Cutting the negative part of the waver to 0 breaks the noise into separate bursts
        // instead of a steady hiss.
        return take.Ring(0, take.Vary(3100), Material.Glass, 0.012f, 0.3f)
            .Drone(0, length, _ => 100, time => 0.1f * Held(time, length, 0.004f, 0.02f), 0.4f, 0.6f, 0.8f, 0.8f, 0.7f, 0.6f, 0.6f, 0.5f)
            .Noise(0, length, time => 0.1f * MathF.Max(0, Waver(time, 100)), _ => (2000, 7000));
    }

    /// <summary>A printer that breaks: the case bursts, parts clatter, and the motor stops.</summary>
    private static Take PrinterBreak(int seed)
    {
        // The motor runs down from 610 to about 111 over 0.8 s. It decays towards 90, so the pitch
        // never gets near zero.
        var take = new Take(1.2f, seed).Thump(0, 200, 80, 0.015f, 0.05f, 0.8f).Noise(0, 400, 6000, 0.025f, 1.2f)
            .Drone(0.03f, 0.8f, time => 90 + 520 * MathF.Exp(-time * 4), time => 0.14f * Held(time, 0.8f, 0.02f, 0.5f),
                1, 0.7f, 0.6f, 0.4f);
        return take.Repeat(0, 0.5f, _ => 36, Clatter, 0.8f).Drive(1.7f).Room(0.3f, 0.1f);

        // Parts get quieter as they settle: the strength is 0.8 at the start and about 0.11 at 0.5
        // s. The moment can be used as elapsed time because the clatter begins at 0.
        void Clatter(float at) => take.Ring(at, take.Draw(500, 2400), Material.Plastic, 0.018f, 0.8f * MathF.Exp(-at * 4));
    }

    /// <summary>A photocopier: its lamp moves there and back, and a sheet comes out.</summary>
    private static Take Photocopier(int seed)
    {
        var take = new Take(3.4f, seed);
        var pitch = take.Vary(1, 0.08f);
        // Speed of the lamp: it reaches 1 in 0.15 s, and from 0.9 s it drops to 0.75 for the way
        // back, which takes the motor from 420 to 315 before variation. The layers that use it
        // start at 0.25 s, so the turn falls at 1.15 s, and the click at 1.14 s belongs to it.
        float Travel(float time) => time < 0.9f ? MathF.Min(1, time / 0.15f) : 0.75f;
        return take
            .Drone(0, 2.9f, _ => 119 * pitch, time => 0.06f * Held(time, 2.9f, 0.3f, 0.4f), 1, 0.6f, 0.5f, 0.3f, 0.2f)
            .Drone(0.25f, 1.5f, time => 420 * pitch * Travel(time), time => 0.09f * Held(time, 1.5f, 0.1f, 0.15f), 1, 0.5f, 0.4f, 0.25f,
                0.2f, 0.1f)
            .Noise(0.25f, 1.5f, time => 0.05f * Held(time, 1.5f, 0.1f, 0.15f), time => (1200 * Travel(time), 4200))
            .Ring(0.2f, 700, Material.Plastic, 0.02f, 0.35f).Thump(0.2f, 160, 100, 0.01f, 0.03f, 0.3f)
            .Ring(1.14f, 560, Material.Plastic, 0.02f, 0.25f)
            .Ring(1.8f, 620, Material.Plastic, 0.03f, 0.4f).Thump(1.8f, 150, 90, 0.01f, 0.03f, 0.35f)
            .Whip(1.95f, 0.55f, 1400, 3200, 2200, 0.35f, 0.9f, 0.5f)
            .Noise(2.5f, 700, 4200, 0.02f, 0.35f, 0.002f)
            .Room(0.25f, 0.08f);
    }

    /// <summary>A dot-matrix printer, which prints a few lines.</summary>
    private static Take Printer(int seed)
    {
        var take = new Take(2.4f, seed);
        // The step is taken at the end of the body, since each line has its own length. A line and
        // its pause take 0.33 to 0.55 s, which gives four to six lines. The last starts before 1.7
        // s and ends, with its carriage noise, by about 2.2 s, inside the take of 2.4 s.
        for (var at = 0f; at < 1.7f;)
        {
            var line = take.Draw(0.2f, 0.42f);
            var pitch = take.Vary(640, 0.05f);
            // Comparing the waver with -0.3 turns it into a switch between loud and faint. Tone
            // and noise use the same test, so the pins strike in both at once.
            take.Drone(at, line, _ => pitch, time => 0.16f * (Waver(time, 37) > -0.3f ? 1 : 0.25f), 1, 0.7f, 0.8f, 0.5f, 0.5f, 0.3f, 0.3f)
                .Noise(at, line, time => 0.14f * (Waver(time, 37) > -0.3f ? 1 : 0.2f), _ => (1800, 7000))
                .Ring(at + line + 0.02f, 430, Material.Plastic, 0.02f, 0.4f)
                .Noise(at + line + 0.02f, 0.07f, _ => 0.12f, _ => (600, 2400));
            at += line + 0.13f;
        }
        return take.Room(0.25f, 0.08f);
    }

    private static Take CoffeeMachine(int seed)
    {
        var take = new Take(4.6f, seed);
        // The steam climbs for 0.5 s, holds until 1.8 s and then fades to about 0.01. The inner
        // Max keeps the exponent at 0 during the hold; without it the noise would start far too
        // loud.
        take.Ring(0, 900, Material.Plastic, 0.02f, 0.4f)
            .Drone(0.1f, 2.3f, time => 100 + 4 * MathF.Sin(7 * time), time => 0.14f * Held(time, 2.3f, 0.2f, 0.3f), 1, 0.8f, 0.7f, 0.6f,
                0.5f, 0.5f, 0.4f, 0.3f)
            .Noise(0.5f, 2.9f, time => 0.16f * MathF.Min(1, time / 0.5f) * MathF.Exp(-MathF.Max(0, time - 1.8f) * 2.5f), _ => (2200, 8000));
        // The rate of the drips would reach zero only at 3.75 s, and they stop at 3.5 s, so it
        // stays positive. Check this again if the drips are to last longer.
        take.Repeat(0.9f, 2.6f, time => 15 - 4 * time, at => Bubble(take, at, take.Draw(350, 800), 0.25f), 0.6f);
        return take.Room(0.3f, 0.08f);
    }

    private static Take WaterCooler(int seed)
    {
        var take = new Take(1.6f, seed);
        for (var bubble = 0; bubble < (int)take.Draw(3, 5.9f); bubble++)
            Bubble(take, 0.13f * bubble + take.Draw(0, 0.05f), take.Draw(150, 240), 0.9f);
        take.Repeat(0.1f, 0.7f, _ => 18, at => Bubble(take, at, take.Draw(400, 900), 0.15f), 0.7f);
        return take.Room(0.3f, 0.1f);
    }

    /// <summary>
    /// The pitch rises to between 1.6 and 2.3 times its start, so 200 ends between 320 and 460. The
    /// ratio is drawn per call, which keeps repeated bubbles from sounding alike.
    /// </summary>
    private static void Bubble(Take take, float at, float pitch, float strength) =>
        take.Thump(at, pitch, pitch * take.Draw(1.6f, 2.3f), 0.05f, 0.022f, strength, 0.006f);

    private static Take Key(int seed)
    {
        var take = new Take(0.2f, seed);
        Press(take, 0, 1);
        return take;
    }

    private static Take Keyboard(int seed)
    {
        var take = new Take(1.9f, seed);
        // Typing ends by 1.5 s at the latest and a release follows its press by at most 0.08 s, so
        // the last one still fits into the 1.9 s take.
        return take.Repeat(0, take.Draw(0.8f, 1.5f), _ => 10.5f, at => Press(take, at, take.Draw(0.5f, 1)), 0.65f);
    }

    /// <summary>Presses a button down, and releases it.</summary>
    private static void Press(Take take, float at, float strength)
    {
        // Each stroke gets its own pitch, as if another key were hit. Strength scales all four
        // layers, including the release that follows 0.05 to 0.08 s later.
        var pitch = take.Vary(2100, 0.2f);
        take.Ring(at, pitch, Material.Plastic, 0.006f, 0.6f * strength)
            .Noise(at, 1800, 8000, 0.0025f, 0.9f * strength, 0.0003f)
            .Thump(at, 330, 230, 0.01f, 0.009f, 0.35f * strength)
            .Noise(at + take.Draw(0.05f, 0.08f), 2500, 8500, 0.0018f, 0.35f * strength, 0.0003f);
    }

    private static Take ChairRoll(int seed)
    {
        var take = new Take(1.2f, seed);
        var length = take.Draw(0.45f, 0.8f);
        // The exponent of 0.7 moves the peak forward, to about 37 percent of the length, so the
        // chair is pushed quickly and rolls out slowly. Valid only from 0 to length: later times
        // turn negative, and a negative time gives no number.
        float Speed(float time) => MathF.Sin(MathF.PI * MathF.Pow(time / length, 0.7f));
        take.Noise(0, length, time => 0.5f * Speed(time), time => (110, 500 + 900 * Speed(time)))
            .Repeat(0, length, time => 25 + 45 * Speed(time),
                at => take.Ring(at, take.Draw(260, 420), Material.Plastic, 0.008f, 0.25f * Speed(at)), 0.4f);
        // About half of the takes also get a squeak, starting at 30 percent of the roll and rising
        // from 760 to about 1046.
        if (take.Chance(0.5f))
            take.Drone(length * 0.3f, 0.13f, time => 760 + 2200 * time, time => 0.07f * Swell(time, 0.13f), 1, 0.4f, 0.5f);
        return take;
    }

    private static Take DrawerOpen(int seed)
    {
        var take = new Take(0.9f, seed);
        // The slide starts at 0.02 s and lasts 0.32 s, so it ends at 0.34 s, exactly where the
        // drawer strikes its stop.
        return take
            .Ring(0, 700, Material.Metal, 0.02f, 0.3f)
            .Noise(0.02f, 0.32f, time => 0.4f * Swell(time, 0.32f), time => (300, 1500 + 4000 * time))
            .Repeat(0.03f, 0.28f, _ => 70, at => take.Ring(at, 900, Material.Metal, 0.006f, 0.06f))
            .Thump(0.34f, 170, 100, 0.01f, 0.03f, 0.6f).Ring(0.34f, 330, Material.Sheet, 0.05f, 0.4f)
            .Drive(1.2f);
    }

    private static Take DrawerClose(int seed)
    {
        var take = new Take(0.9f, seed);
        // The noise grows until 0.2 s and ends at its loudest, 0.4, where the blow takes over.
        // DrawerOpen swells and fades instead.
        return take
            .Noise(0, 0.2f, time => 0.4f * time / 0.2f, time => (300, 1500 + 6000 * time))
            .Thump(0.2f, 180, 80, 0.012f, 0.04f, 0.9f).Ring(0.2f, take.Vary(260), Material.Sheet, 0.08f, 0.6f)
            .Noise(0.2f, 400, 3800, 0.01f, 0.9f, 0.0006f)
            .Drive(1.5f).Room(0.25f, 0.1f);
    }

    private static Take Stapler(int seed)
    {
        var take = new Take(0.4f, seed);
        // Three stages: the arm is touched at 0, the staple is driven at 0.045 s with the
        // strongest layers, and the spring returns at 0.12 s.
        return take
            .Ring(0, take.Vary(520), Material.Metal, 0.012f, 0.4f)
            .Ring(0.045f, take.Vary(1250), Material.Metal, 0.03f, 0.8f)
            .Noise(0.045f, 900, 8000, 0.005f, 1.2f, 0.0003f)
            .Thump(0.045f, 260, 120, 0.008f, 0.02f, 0.7f)
            .Ring(0.12f, take.Vary(900), Material.Metal, 0.015f, 0.25f)
            .Drive(1.6f);
    }

    private static Take Flush(int seed)
    {
        var take = new Take(4, seed);
        // The rush climbs for 0.25 s, holds until 1.2 s and then drains, while its upper edge
        // sinks from 3900. The bubbles are loudest at 2 s, with a strength of 0.25, and drop to
        // about 0.07 at 0.4 s and 0.09 at 3.3 s.
        take.Thump(0, 260, 150, 0.01f, 0.02f, 0.4f).Ring(0, 700, Material.Metal, 0.02f, 0.3f)
            .Noise(0.05f, 3.2f, time => 0.5f * MathF.Min(1, time / 0.25f) * MathF.Exp(-MathF.Max(0, time - 1.2f) * 1.3f),
                time => (140, 700 + 3200 * MathF.Exp(-time * 0.9f)))
            .Repeat(0.4f, 2.9f, time => 12 + 8 * time,
                at => Bubble(take, at, take.Draw(120, 420), 0.25f * MathF.Exp(-MathF.Abs(at - 2) * 0.8f)), 0.7f);
        return take.Room(0.7f, 0.15f, 0.7f);
    }

    /// <summary>Water runs into a toilet.</summary>
    private static Take Stream(int seed)
    {
        var take = new Take(2, seed, true);
        take.Noise(0, 2, time => 0.12f * (1 + 0.3f * Waver(time, 1)), _ => (1400, 6500))
            .Repeat(0, 2, _ => 75, at => Bubble(take, at, take.Draw(500, 1500), take.Draw(0.05f, 0.35f)), 0.8f);
        return take;
    }

    /// <summary>
    /// The remainder restarts the sweep from 640 to 960 every 0.6 s, so the take of 1.2 s holds
    /// exactly two. The level passes through 0 at each restart, with ramps of 0.01 s on both sides,
    /// which hides the jump in pitch; at 0.605 s it is at half strength.
    /// </summary>
    private static Take Alarm(int seed) => new Take(1.2f, seed, true)
        .Drone(0, 1.2f, time => 640 + 320 * (time % 0.6f) / 0.6f,
            time => 0.3f * MathF.Min(1, time % 0.6f / 0.01f) * MathF.Min(1, (0.6f - time % 0.6f) / 0.01f), 1, 0.5f, 0.6f, 0.25f, 0.3f)
        .Drive(1.5f);

    /// <summary>Two bell notes before a message.</summary>
    private static Take Intercom(int seed) => new Take(2, seed)
        .Ring(0, 784, Material.Bell, 0.28f, 0.7f, 0.004f)
        .Ring(0.34f, 587.3f, Material.Bell, 0.36f, 0.7f, 0.004f)
        .Thin(350).Drive(1.3f).Room(1, 0.15f);

    /// <summary>
    /// The beep begins at 0.4 s, when the sweep of the scanner has just faded.
    /// </summary>
    private static Take Scanner(int seed) => new Take(0.8f, seed)
        .Noise(0, 0.4f, time => 0.07f * Swell(time, 0.4f), time => (1500 + 3000 * time, 6000))
        .Drone(0.4f, 0.12f, _ => 1760, time => 0.3f * Held(time, 0.12f, 0.003f, 0.01f), 1, 0, 0.2f);

    /// <summary>A dissonant chord that stutters, and then a tone that sinks.</summary>
    private static Take ComputerCrash(int seed)
    {
        var take = new Take(2.2f, seed);
        for (var stutter = 0; stutter < 7; stutter++)
            take.Drone(stutter * 0.085f, 0.06f, _ => 311, _ => 0.25f, 1, 0.6f, 0.5f, 0.4f, 0.3f, 0.3f)
                .Drone(stutter * 0.085f, 0.06f, _ => 440, _ => 0.2f, 1, 0.5f, 0.5f);
        // The seven stutters last 0.06 s each with gaps of 0.025 s, and the last ends at 0.57 s.
        // The sinking tone takes up their lower note, 311, at 0.6 s and falls to about 46.
        return take
            .Drone(0.6f, 1.2f, time => 311 * MathF.Exp(-time * 1.6f), time => 0.4f * MathF.Exp(-time * 1.5f), 1, 0.7f, 0.6f, 0.5f, 0.4f,
                0.3f)
            .Noise(0.6f, 200, 6000, 0.05f, 0.6f)
            .Drive(1.8f);
    }

    /// <summary>Blades that slap the air twelve times a second, over a turbine.</summary>
    private static Take Rotor(int seed)
    {
        var take = new Take(2, seed, true);
        take.Drone(0, 2, _ => 1320, _ => 0.012f, 1, 0.5f).Noise(0, 2, _ => 0.05f, _ => (200, 1800));
        // 24 beats at twelve a second fill the take of 2 s exactly. The divisor must stay a float,
        // as whole-number division would pile the beats up at 0 and 1 s. Every other beat is
        // weaker.
        for (var blade = 0; blade < 24; blade++)
            take.Thump(blade / 12f, 130, 62, 0.015f, 0.03f, blade % 2 == 0 ? 0.6f : 0.45f).Noise(blade / 12f, 250, 1400, 0.016f, 0.5f);
        return take;
    }

    private static Take DialUp(int seed)
    {
        var take = new Take(3, seed, true);
        // Level and upper edge switch on the same sign of the waver, so the loud stretches are
        // also the bright ones.
        take.Noise(0, 3, time => 0.12f * (Waver(time, 3) > 0 ? 1 : 0.4f), time => (900, Waver(time, 3) > 0 ? 3400 : 2000));
        for (var beat = 0; beat < 12; beat++)
        {
            // Two low tones alternate with two high ones, and twelve beats of 0.25 s fill the 3 s.
            // The variable is declared inside the loop so that each drone's function keeps its own
            // pitch.
            var pitch = beat % 4 < 2 ? take.Draw(1080, 1280) : take.Draw(1750, 2250);
            take.Drone(beat * 0.25f, 0.25f, _ => pitch, time => 0.12f * Held(time, 0.25f, 0.005f, 0.005f), 1, 0.3f);
        }
        return take;
    }

    private static Take CameraShutter(int seed)
    {
        var take = new Take(0.3f, seed);
        // The shutter opens at 0 and closes at 0.065 s, and the faint noise between them ends at
        // 0.06 s.
        return take
            .Ring(0, take.Vary(2600), Material.Metal, 0.008f, 0.5f).Noise(0, 2000, 9000, 0.003f, 0.8f, 0.0003f)
            .Noise(0.01f, 0.05f, _ => 0.1f, _ => (2500, 6000))
            .Ring(0.065f, take.Vary(1900), Material.Metal, 0.01f, 0.5f).Noise(0.065f, 1500, 8000, 0.004f, 0.9f, 0.0003f);
    }
}
