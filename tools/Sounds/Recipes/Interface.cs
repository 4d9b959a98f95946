/*
 * Builds the menu and feedback sounds, from single clicks to short melodies. All hands out the
 * private recipes, each of which fills a new Take from its seed and returns it. Marimba and
 * DeskBell are extension methods that add one note and return the same take, so they chain with
 * the other layers. Some recipes build on shared ones: Fold and Unfold call Crease, the four combo
 * entries call Combo, and CashRegister mixes in whole takes made by Coin. The only shared data is
 * the table of pitch ratios, which is just read.
 */
using static CornerOffice.Sounds.Shapes;

namespace CornerOffice.Sounds;

/// <summary>The sounds of the menus. Many of them imitate stationery, such as pens, paper, stamps and a desk bell.</summary>
internal static class Interface
{
    /// <summary>
    /// Ratios to a root note: with 440 they give 440, 550, 660 and 880. Combo and PowerUp index
    /// this by note number, so a fifth note would need a fifth entry.
    /// </summary>
    private static readonly float[] _scale = [1, 1.25f, 1.5f, 2];

    /// <summary>
    /// The combo entries use lambdas because a recipe takes only a seed, while Combo also needs a
    /// level from 0 to 3.
    /// </summary>
    public static readonly Family[] All =
    [
        new("Tick", 4, -31, Tick),
        new("Click", 3, -26, Click),
        new("Confirm", 2, -22, Confirm),
        new("Deny", 2, -22, Deny),
        new("Pop In", 3, -26, PopIn),
        new("Pop Out", 3, -28, PopOut),
        new("Card", 4, -25, Card),
        new("Fold", 2, -24, Fold),
        new("Unfold", 2, -24, Unfold),
        new("Coin", 5, -23, Coin),
        new("Cash Register", 1, -19, CashRegister),
        new("Promotion", 1, -18, Promotion),
        new("Ready", 1, -23, Ready),
        new("Unlock", 1, -19, Unlock),
        new("Stamp", 3, -18, Stamp),
        new("Combo 1", 1, -21, seed => Combo(seed, 0)),
        new("Combo 2", 1, -20, seed => Combo(seed, 1)),
        new("Combo 3", 1, -19, seed => Combo(seed, 2)),
        new("Combo 4", 1, -18, seed => Combo(seed, 3)),
        new("Combo Break", 1, -20, ComboBreak),
        new("Countdown", 1, -22, Countdown),
        new("Countdown End", 1, -20, CountdownEnd),
        new("Join", 1, -20, Join),
        new("Heal", 1, -20, Heal),
        new("Power Up", 1, -19, PowerUp),
        new("Power Down", 1, -20, PowerDown),
        new("Overtime", 1, -17, Overtime),
        new("Confetti", 2, -19, Confetti),
        new("Slow Motion", 1, -18, SlowMotion),
        new("Hole Close", 1, -19, HoleClose),
        new("Hole Open", 1, -21, HoleOpen),
        new("Wipe", 2, -20, Wipe),
        new("Fade", 1, -24, Fade),
        new("Pulse", 1, -22, Pulse),
    ];

    /// <summary>A single note on a marimba.</summary>
    private static Take Marimba(this Take take, float at, float pitch, float strength) => take
        .Tone(at, pitch, 0.09f, strength, 0.002f)
        .Tone(at, pitch * 3.93f, 0.02f, strength * 0.3f)
        .Noise(at, 800, 4000, 0.003f, strength * 0.15f, 0.0005f);

    /// <summary>
    /// The strike noise scales with strength, so a quiet bell keeps the same balance between stroke
    /// and ring as a loud one.
    /// </summary>
    private static Take DeskBell(this Take take, float at, float pitch, float strength) => take
        .Ring(at, pitch, Material.Bell, 0.4f, strength, 0.001f)
        .Noise(at, 3000, 10000, 0.002f, strength * 0.3f, 0.0003f);

    private static Take Tick(int seed)
    {
        var take = new Take(0.12f, seed);
        return take.Ring(0, take.Vary(2300), Material.Wood, 0.005f, 0.8f).Noise(0, 2500, 9000, 0.0015f, 0.5f, 0.0003f);
    }

    private static Take Click(int seed)
    {
        var take = new Take(0.2f, seed);
        // The press at 0 and the release at 0.028 s share this pitch, with the release 1.3 times
        // higher: 1700 leads to 2210. One draw keeps that interval fixed.
        var pitch = take.Vary(1700, 0.05f);
        return take
            .Ring(0, pitch, Material.Plastic, 0.006f, 0.7f).Noise(0, 2200, 9000, 0.002f, 0.8f, 0.0003f)
            .Ring(0.028f, pitch * 1.3f, Material.Plastic, 0.006f, 0.8f).Noise(0.028f, 2800, 10000, 0.002f, 0.7f, 0.0003f)
            .Thump(0.028f, 320, 240, 0.01f, 0.008f, 0.3f);
    }

    private static Take Confirm(int seed)
    {
        var take = new Take(0.9f, seed);
        // A single factor moves both notes, so the step from 587.3 up to 880 stays in tune
        // whatever the seed.
        var pitch = take.Vary(1, 0.01f);
        return take.Marimba(0, 587.3f * pitch, 0.7f).Marimba(0.075f, 880 * pitch, 0.8f).Room(0.4f, 0.1f);
    }

    private static Take Deny(int seed)
    {
        var take = new Take(0.7f, seed);
        // Here the two knocks vary separately. Their centres, 210 and 165, lie far enough apart
        // that 3 percent of variation keeps the second one lower.
        return take
            .Ring(0, take.Vary(210, 0.03f), Material.Wood, 0.05f, 0.9f).Noise(0, 400, 2500, 0.006f, 0.5f)
            .Ring(0.11f, take.Vary(165, 0.03f), Material.Wood, 0.07f, 1).Noise(0.11f, 300, 2200, 0.008f, 0.5f)
            .Drive(1.3f);
    }

    private static Take PopIn(int seed)
    {
        var take = new Take(0.4f, seed);
        // The thump rises and comes in at 0.06 s, before the whip ends at 0.09 s, so the pop seems
        // to finish the movement. PopOut reverses this, with a falling thump first and the air
        // after it.
        return take.Whip(0, 0.09f, 1500, take.Vary(4200), 5000, 0.3f, 1, 0.7f)
            .Thump(0.06f, 300, take.Vary(620), 0.02f, 0.028f, 0.8f, 0.003f);
    }

    private static Take PopOut(int seed)
    {
        var take = new Take(0.4f, seed);
        return take.Thump(0, take.Vary(560), 270, 0.02f, 0.026f, 0.8f, 0.003f).Whip(0.02f, 0.1f, 4000, 4200, 1500, 0.25f, 1, 0.2f);
    }

    /// <summary>A playing card that is snapped onto the desk.</summary>
    private static Take Card(int seed)
    {
        var take = new Take(0.3f, seed);
        // The slap and the wooden knock share 0.075 s, just before the swish ends at 0.08 s.
        // Moving only one of the three would separate the card from the desk.
        return take
            .Whip(0, 0.08f, 2000, take.Vary(5200), 6500, 0.5f, 0.9f, 0.7f)
            .Noise(0.075f, 1200, 7000, 0.004f, 1, 0.0003f)
            .Ring(0.075f, take.Vary(480, 0.15f), Material.Wood, 0.012f, 0.5f);
    }

    private static Take Fold(int seed) => Crease(seed, 0.9f);
    private static Take Unfold(int seed) => Crease(seed, 1.25f);

    /// <summary>
    /// Makes three creases, 0.1 s apart, each scaled by a power of rise. Fold passes 0.9 and
    /// darkens through 1, 0.9 and 0.81; Unfold passes 1.25 and brightens through 1, 1.25 and about
    /// 1.56. The crackle's upper edge stays at 8500 while its lower edge moves, so a rise above
    /// about 2.3 would make them cross by the third crease.
    /// </summary>
    private static Take Crease(int seed, float rise)
    {
        var take = new Take(0.9f, seed);
        for (var crease = 0; crease < 3; crease++)
        {
            var (at, bright) = (0.1f * crease, MathF.Pow(rise, crease));
            take.Whip(at, 0.13f, 1400 * bright, 3600 * bright, 2600 * bright, 0.5f, 0.8f, 0.6f)
                .Noise(at + 0.1f, 1500 * bright, 8500, 0.005f, 0.7f, 0.0006f)
                .Thump(at + 0.1f, 260, 190, 0.01f, 0.01f, 0.25f);
        }
        return take;
    }

    private static Take Coin(int seed)
    {
        var take = new Take(0.7f, seed);
        // The second ring is this pitch times 1.26, so 3100 is followed by 3906. CashRegister
        // reuses the whole recipe for its falling coins.
        var pitch = take.Vary(3100, 0.07f);
        return take.Ring(0, pitch, Material.Metal, 0.09f, 0.6f).Ring(0.045f, pitch * 1.26f, Material.Metal, 0.13f, 0.6f)
            .Noise(0, 3000, 12000, 0.002f, 0.4f, 0.0002f);
    }

    private static Take CashRegister(int seed)
    {
        var take = new Take(1.9f, seed);
        // Press adds to the take directly and returns nothing, so the two key strokes stand as
        // statements before the chain.
        Press(0);
        Press(0.11f);
        // The drawer noise grows in a straight line and reaches 0.25 at 0.48 s, exactly when the
        // drawer hits its stop. The coins get seeds one, two and three above this one so that they
        // are not three copies of the same sound, and each comes in later and weaker than the one
        // before.
        return take
            .DeskBell(0.24f, 2093, 0.6f)
            .Noise(0.26f, 0.22f, time => 0.25f * time / 0.22f, _ => (300, 2500))
            .Thump(0.48f, 170, 85, 0.012f, 0.05f, 0.9f).Ring(0.48f, 330, Material.Sheet, 0.08f, 0.5f)
            .Mix(Coin(seed + 1), 0.5f, 0.35f).Mix(Coin(seed + 2), 0.58f, 0.25f).Mix(Coin(seed + 3), 0.63f, 0.2f)
            .Drive(1.2f).Room(0.3f, 0.1f);

        void Press(float at) => take.Ring(at, 600, Material.Metal, 0.015f, 0.5f).Noise(at, 900, 6000, 0.005f, 0.8f)
            .Thump(at, 220, 130, 0.01f, 0.02f, 0.5f);
    }

    /// <summary>Rising notes with the clicks of a typewriter, and then two desk bells.</summary>
    private static Take Promotion(int seed)
    {
        var take = new Take(2.6f, seed);
        for (var note = 0; note < 5; note++)
        {
            // The five notes fall between 0 and 0.34 s, and the bells follow from 0.45 s. The
            // array of ratios must have as many entries as the loop has passes: the last, 2.5,
            // gives about 1308.
            var at = 0.085f * note;
            take.Marimba(at, 523.25f * new[] { 1, 1.25f, 1.5f, 2, 2.5f }[note], 0.5f).Noise(at, 1800, 7000, 0.003f, 0.35f, 0.0003f);
        }
        return take.DeskBell(0.45f, 2093, 0.5f).DeskBell(0.47f, 1567.98f, 0.35f).Marimba(0.45f, 1046.5f, 0.5f).Room(0.8f, 0.15f);
    }

    private static Take Ready(int seed) => new Take(0.8f, seed).DeskBell(0, 1760, 0.5f).Room(0.4f, 0.08f);

    /// <summary>
    /// The lock clicks at 0 and 0.1 s, and only then do the notes climb at 0.22, 0.3 and 0.38 s.
    /// </summary>
    private static Take Unlock(int seed) => new Take(1.8f, seed)
        .Ring(0, 900, Material.Metal, 0.02f, 0.6f).Noise(0, 900, 7000, 0.005f, 0.8f)
        .Ring(0.1f, 1300, Material.Metal, 0.03f, 0.5f).Thump(0.1f, 230, 120, 0.01f, 0.03f, 0.5f)
        .Marimba(0.22f, 659.3f, 0.5f).Marimba(0.3f, 987.8f, 0.6f).DeskBell(0.38f, 1975.5f, 0.35f)
        .Room(0.6f, 0.14f);

    /// <summary>A rubber stamp comes down.</summary>
    private static Take Stamp(int seed)
    {
        var take = new Take(0.6f, seed);
        // Thump, wood and noise strike together at 0; the weak plastic ring at 0.09 s follows as a
        // separate, smaller contact.
        return take
            .Thump(0, take.Vary(170), 68, 0.015f, 0.05f, 1)
            .Ring(0, take.Vary(230), Material.Wood, 0.06f, 0.6f)
            .Noise(0, 300, 3200, 0.012f, 1.1f, 0.0005f)
            .Ring(0.09f, take.Vary(800), Material.Plastic, 0.012f, 0.2f)
            .Drive(1.7f).Room(0.25f, 0.1f);
    }

    /// <summary>
    /// Plays level + 1 rising notes, 0.06 s apart. Level 3 gives 440, 550, 660 and 880, and its
    /// bell joins the last note at 0.18 s, an octave higher at 1760. Bells start at level 2. A
    /// level above 3 would read past the end of the ratios and throw.
    /// </summary>
    private static Take Combo(int seed, int level)
    {
        var take = new Take(1.2f, seed);
        for (var note = 0; note <= level; note++) take.Marimba(0.06f * note, 440 * _scale[note], 0.6f);
        if (level >= 2) take.DeskBell(0.06f * level, 440 * _scale[level] * 2, 0.3f);
        return take.Thump(0, 180, 90, 0.015f, 0.03f, 0.4f).Room(0.5f, 0.12f);
    }

    /// <summary>
    /// The notes fall where those of Combo rise, and the burst of noise lands on the third and
    /// lowest of them.
    /// </summary>
    private static Take ComboBreak(int seed) => new Take(1, seed)
        .Marimba(0, 440, 0.6f).Marimba(0.08f, 349.2f, 0.6f).Marimba(0.16f, 277.2f, 0.7f)
        .Noise(0.16f, 900, 5000, 0.02f, 0.3f).Room(0.4f, 0.1f);

    private static Take Countdown(int seed) => new Take(0.4f, seed).Ring(0, 980, Material.Wood, 0.03f, 0.9f)
        .Noise(0, 1500, 6000, 0.003f, 0.5f);

    private static Take CountdownEnd(int seed) => new Take(1, seed).Ring(0, 980, Material.Wood, 0.03f, 0.5f).DeskBell(0, 1318.5f, 0.7f)
        .Room(0.4f, 0.1f);

    private static Take Join(int seed) => new Take(1.2f, seed)
        .Marimba(0, 392, 0.6f).Marimba(0.07f, 523.25f, 0.6f).Marimba(0.14f, 659.3f, 0.7f)
        .Whip(0, 0.22f, 400, 1800, 2500, 0.3f, 1.5f, 0.8f).Room(0.5f, 0.12f);

    private static Take Heal(int seed)
    {
        var take = new Take(1.8f, seed);
        // A long sip of coffee.
        take.Repeat(0, 0.35f, _ => 60,
            at => take.Thump(at, take.Draw(350, 700), take.Draw(900, 1500), 0.02f, 0.01f, take.Draw(0.05f, 0.3f)), 0.6f)
            .Noise(0, 0.4f, time => 0.25f * Swell(time, 0.4f), time => (1200 + 2500 * time, 6500));
        // The first note waits for 0.4 s, when the noise of the sip ends.
        return take.Marimba(0.4f, 523.25f, 0.4f).Marimba(0.5f, 783.99f, 0.45f).Marimba(0.6f, 1046.5f, 0.5f).Room(0.7f, 0.15f);
    }

    private static Take PowerUp(int seed)
    {
        var take = new Take(1.6f, seed);
        const float root = 440;
        for (var note = 0; note < 4; note++) take.Marimba(0.07f * note, root * _scale[note], 0.5f);
        // The drone starts two octaves below the root, at 110, and climbs in a straight line to
        // 220 at 0.5 s. The notes above it use the same root, so changing that constant moves
        // both.
        return take
            .Drone(0, 0.5f, time => root * 0.25f * (1 + 2 * time), time => 0.35f * Swell(time, 0.5f), 1, 0.7f, 0.5f, 0.3f)
            .Whip(0, 0.35f, 500, 2600, 3800, 0.35f, 1.6f, 0.8f)
            .Room(0.5f, 0.12f);
    }

    /// <summary>
    /// The drone sinks from 230 to about 57 over 0.7 s, and its level drops from 0.35 to about
    /// 0.02, so it is nearly gone when it is cut.
    /// </summary>
    private static Take PowerDown(int seed) => new Take(1.4f, seed)
        .Marimba(0, 784, 0.4f).Marimba(0.08f, 587.3f, 0.45f).Marimba(0.16f, 392, 0.5f)
        .Drone(0, 0.7f, time => 230 * MathF.Exp(-time * 2), time => 0.35f * MathF.Exp(-time * 4), 1, 0.6f, 0.4f)
        .Room(0.5f, 0.12f);

    /// <summary>Desk bells in quick succession, and a chord at the end.</summary>
    private static Take Overtime(int seed)
    {
        var take = new Take(2.8f, seed);
        // Each stroke picks one of two pitches by chance, so the order of the bells depends on the
        // seed. The strokes stop at 0.9 s to leave room for the chord at 0.95 s.
        take.Repeat(0, 0.9f, _ => 13, at => take.DeskBell(at, take.Chance(0.5f) ? 1567.98f : 2093, 0.35f), 0.05f);
        return take.Thump(0, 160, 50, 0.03f, 0.15f, 0.8f).Marimba(0.95f, 523.25f, 0.6f).Marimba(0.95f, 783.99f, 0.5f)
            .DeskBell(0.95f, 1046.5f, 0.5f).Room(0.9f, 0.16f);
    }

    /// <summary>A bang, and bits of paper that fall.</summary>
    private static Take Confetti(int seed)
    {
        // Drive is called here, before the bits of paper are added, and Room only after them. Keep
        // that order when adding layers.
        var take = new Take(1.6f, seed).Thump(0, 420, 90, 0.012f, 0.04f, 1).Noise(0, 500, 8000, 0.014f, 1.3f, 0.0004f).Drive(1.5f);
        // The rate decays from 130 towards a floor of 10, so bits keep falling, ever more thinly,
        // until the end. A new strength for each bit makes some of them stand out.
        take.Repeat(0.06f, 1, time => 120 * MathF.Exp(-time * 2) + 10,
            at => take.Noise(at, 2500, 11000, 0.002f, take.Draw(0.02f, 0.22f), 0.0004f), 0.8f);
        return take.Room(0.5f, 0.1f);
    }

    /// <summary>
    /// The pitch falls from 285 to about 49 in 1.2 s. The level first climbs for 0.02 s instead of
    /// starting at full strength, and then decays.
    /// </summary>
    private static Take SlowMotion(int seed) => new Take(1.8f, seed)
        .Drone(0, 1.2f, time => 45 + 240 * MathF.Exp(-time * 3.5f), time => 0.5f * MathF.Min(1, time / 0.02f) * MathF.Exp(-time * 1.8f), 1,
            0.6f, 0.4f, 0.3f, 0.2f)
        .Whip(0, 0.9f, 2600, 2700, 250, 0.7f, 2, 0.1f)
        .Drive(1.4f).Room(0.8f, 0.15f);

    /// <summary>The round hole of a scene transition closes, with a rush of air and a thud at the end.</summary>
    private static Take HoleClose(int seed) => new Take(1.3f, seed)
        .Whip(0, 0.6f, 2600, 2400, 240, 0.9f, 2.4f, 0.25f)
        .Thump(0.52f, 190, 62, 0.02f, 0.07f, 0.9f).Noise(0.52f, 250, 2000, 0.014f, 0.6f)
        .Room(0.4f, 0.1f);

    /// <summary>
    /// Runs HoleClose backwards in outline: the thump comes first and rises from 90 to 240, and the
    /// air moves from low to high.
    /// </summary>
    private static Take HoleOpen(int seed) => new Take(1.3f, seed)
        .Thump(0, 90, 240, 0.04f, 0.05f, 0.7f, 0.004f)
        .Whip(0.02f, 0.6f, 260, 2400, 3200, 0.8f, 2.2f, 0.75f)
        .Room(0.4f, 0.1f);

    /// <summary>A sheet is pulled across the desk.</summary>
    private static Take Wipe(int seed)
    {
        var take = new Take(1.2f, seed);
        // The scratches run from 0.05 to 0.65 s and swell on the take's own clock. The last noise,
        // at 0.7 s, marks the edge of the sheet just before the pull ends at 0.75 s.
        return take
            .Whip(0, 0.75f, 700, take.Vary(2900), 1200, 0.7f, 1, 0.5f)
            .Repeat(0.05f, 0.6f, _ => 160, at => take.Noise(at, 2200, 9000, 0.002f, 0.25f * Swell(at, 0.7f), 0.0005f), 0.7f)
            .Noise(0.7f, 900, 5500, 0.006f, 0.4f);
    }

    private static Take Fade(int seed) => new Take(1.6f, seed).Whip(0, 1.4f, 350, 900, 300, 0.8f, 1, 0.5f).Room(0.8f, 0.2f);

    private static Take Pulse(int seed) => new Take(0.8f, seed)
        .Drone(0, 0.4f, _ => 233, time => 0.4f * Swell(time, 0.4f), 1, 0.7f, 0.5f, 0.3f, 0.2f);
}
