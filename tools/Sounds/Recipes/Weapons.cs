/*
 * Builds shots, blasts, machines and magical effects by stacking layers whose level and band are
 * functions of time. Many levels follow exp(-time / x), which falls to about 37 % after x seconds,
 * and the upper edge of the band often falls as well, so that a bang gets darker as it fades.
 * Drive roughens what has been laid before it, so layers added later stay clean, and Room comes at
 * the end where it is used. RifleShot reuses Reload, and SpinDown takes over from the values of
 * Spin, so these pairs should be changed together.
 */
using static CornerOffice.Sounds.Shapes;

namespace CornerOffice.Sounds;

/// <summary>Guns, gadgets, explosions and fire.</summary>
internal static class Weapons
{
    /// <summary>
    /// IsSharp is passed by name because the fifth position belongs to the loop flag. That flag has
    /// to match the third argument of the recipe's Take, as it does for Fire, Booster, Spin and
    /// Force.
    /// </summary>
    public static readonly Family[] All =
    [
        new("Gunshot", 4, -12, Gunshot, IsSharp: true),
        new("Shotgun", 3, -11, Shotgun, IsSharp: true),
        new("Rapid Shot", 4, -16, RapidShot),
        new("Rifle Shot", 1, -13, RifleShot),
        new("Cannon", 2, -11, Cannon),
        new("Dry Fire", 2, -23, DryFire),
        new("Reload", 2, -21, Reload),
        new("Weapon Pick Up", 2, -21, PickUp),
        new("Ricochet", 4, -19, Ricochet),
        new("Explosion", 3, -11, Explosion),
        new("Fire Start", 2, -17, FireStart),
        new("Fire", 1, -22, Fire, true),
        new("Electric", 3, -17, Electric),
        new("Laser", 3, -17, Laser),
        new("Beam", 1, -14, Beam),
        new("Launch", 2, -16, Launch),
        new("Booster", 1, -20, Booster, true),
        new("Spin", 1, -22, Spin, true),
        new("Spin Down", 1, -22, SpinDown),
        new("Warning", 1, -19, Warning),
        new("Lock On", 1, -21, LockOn),
        new("Gas", 2, -22, Gas),
        new("Charm", 2, -20, Charm),
        new("Magnet", 1, -18, Magnet),
        new("Force", 1, -23, Force, true),
        new("Force Release", 2, -17, ForceRelease),
        new("Suction", 1, -17, Suction),
        new("Teleport", 2, -17, Teleport),
    ];

    private static Take Gunshot(int seed)
    {
        var take = new Take(2, seed);
        // Three stages overlap: a click of about a millisecond, a bright burst that is down to 37
        // % after 0.013 s, and a darker tail that lasts about four times as long. The faint metal
        // ring of the gun follows Drive, so it is not distorted, but it still gets the echo of the
        // room.
        return take
            .Thump(0, 1400, 260, 0.0012f, 0.003f, 2.2f, 0.0001f)
            .Noise(0, 0.11f, time => 4.2f * MathF.Exp(-time / 0.013f), time => (250, 17000 * MathF.Exp(-time * 12)))
            .Noise(0.002f, 0.45f, time => 1.5f * MathF.Exp(-time / 0.055f), time => (110, 900 + 4100 * MathF.Exp(-time * 14)))
            .Thump(0.001f, take.Vary(150), 55, 0.03f, 0.06f, 0.8f)
            .Drive(2.6f)
            .Ring(0.085f, 2300, Material.Metal, 0.02f, 0.03f)
            .Room(1.1f, 0.2f, 0.45f);
    }

    private static Take Shotgun(int seed)
    {
        var take = new Take(2.4f, seed);
        // Against the pistol, the burst and the tail decay more slowly, 0.025 and 0.09 s instead
        // of 0.013 and 0.055, and reach less high. That makes the shot wider and heavier.
        return take
            .Noise(0, 0.2f, time => 4 * MathF.Exp(-time / 0.025f), time => (150, 14000 * MathF.Exp(-time * 9)))
            .Noise(0.002f, 0.7f, time => 1.8f * MathF.Exp(-time / 0.09f), time => (80, 600 + 3800 * MathF.Exp(-time * 10)))
            .Thump(0, take.Vary(170), 42, 0.03f, 0.1f, 1.3f)
            .Drive(2.6f)
            .Room(1.3f, 0.22f, 0.4f);
    }

    /// <summary>A dry, short shot, so that twenty in a second can be told apart.</summary>
    private static Take RapidShot(int seed)
    {
        var take = new Take(0.2f, seed);
        // At twenty shots a second the next one comes after 0.05 s. By then the first noise has
        // dropped to about 0.4 % and the second to about 12 %, so the gaps stay audible. There is
        // no Room, because its echo would fill them.
        return take
            .Noise(0, 0.08f, time => 3.5f * MathF.Exp(-time / 0.009f), time => (300, 13000 * MathF.Exp(-time * 18)))
            .Noise(0.001f, 0.18f, time => 1.2f * MathF.Exp(-time / 0.024f), _ => (160, 2400))
            .Thump(0, take.Vary(210), 85, 0.012f, 0.022f, 0.9f)
            .Drive(2.4f)
            .Ring(0.035f, take.Vary(1900), Material.Metal, 0.01f, 0.06f);
    }

    /// <summary>A crack, its echo from the opposite wall, and the bolt.</summary>
    private static Take RifleShot(int seed)
    {
        var crack = new Take(0.6f, seed)
            .Noise(0, 0.1f, time => 5 * MathF.Exp(-time / 0.012f), time => (900, 16000 * MathF.Exp(-time * 8)))
            .Noise(0.002f, 0.55f, time => 1.4f * MathF.Exp(-time / 0.07f), time => (200, 1400 + 5000 * MathF.Exp(-time * 12)))
            .Thump(0, 240, 70, 0.015f, 0.05f, 0.8f)
            .Drive(3);
        // The crack has to be mixed in here, before the next statement: Muffle changes the crack
        // itself, and the echo is that same take, dulled. The bolt is a whole Reload at 0.55 s,
        // which is 0.9 s long and so ends at 1.45 s.
        var take = new Take(2, seed).Mix(crack);
        return take.Mix(crack.Muffle(2200), 0.23f, 0.2f).Mix(Reload(seed), 0.55f, 0.2f).Room(1.5f, 0.18f, 0.5f);
    }

    /// <summary>A boom from a wide tube.</summary>
    private static Take Cannon(int seed)
    {
        var take = new Take(1.8f, seed);
        return take
            .Noise(0, 0.15f, time => 3 * MathF.Exp(-time / 0.02f), time => (120, 7000 * MathF.Exp(-time * 12)))
            .Noise(0.003f, 0.9f, time => 1.5f * MathF.Exp(-time / 0.13f), time => (70, 500 + 1800 * MathF.Exp(-time * 7)))
            .Thump(0, take.Vary(150), 48, 0.04f, 0.12f, 1.3f)
            .Ring(0.004f, take.Vary(260), Material.Hollow, 0.13f, 0.7f)
            .Drive(2.8f)
            .Room(1.1f, 0.18f, 0.35f);
    }

    private static Take DryFire(int seed)
    {
        var take = new Take(0.3f, seed);
        return take.Ring(0, take.Vary(1700), Material.Metal, 0.012f, 0.8f).Noise(0, 1800, 8000, 0.003f, 0.8f, 0.0003f)
            .Thump(0, 280, 190, 0.01f, 0.01f, 0.3f);
    }

    private static Take Reload(int seed)
    {
        var take = new Take(0.9f, seed);
        // The slide hisses from 0.1 to 0.24 s, just before the second and louder clack at 0.26 s.
        // RifleShot uses this sound too.
        return take
            .Ring(0, take.Vary(800), Material.Metal, 0.015f, 0.5f).Noise(0, 900, 6000, 0.006f, 0.8f)
            .Noise(0.1f, 0.14f, time => 0.2f * Swell(time, 0.14f), _ => (1500, 6500))
            .Ring(0.26f, take.Vary(1100), Material.Metal, 0.02f, 0.8f).Noise(0.26f, 900, 8000, 0.006f, 1, 0.0004f)
            .Thump(0.26f, 230, 130, 0.01f, 0.02f, 0.6f)
            .Drive(1.3f);
    }

    private static Take PickUp(int seed)
    {
        var take = new Take(0.6f, seed);
        return take
            .Noise(0, 400, 2500, 0.015f, 0.6f, 0.003f)
            .Ring(0.03f, take.Vary(950), Material.Metal, 0.03f, 0.5f)
            .Whip(0.03f, 0.16f, 700, 2600, 1800, 0.35f, 1.6f)
            .Ring(0.15f, take.Vary(1500), Material.Metal, 0.02f, 0.35f);
    }

    private static Take Ricochet(int seed)
    {
        var take = new Take(0.9f, seed).Noise(0, 700, 9000, 0.007f, 1.2f, 0.0003f).Thump(0, 330, 150, 0.008f, 0.018f, 0.6f);
        // Both pitches are drawn even if the whine is then left out. With the whine, two tones
        // fall side by side, from 3000 to 1400 and from 4530 to 2072 for example. The factors 1.51
        // and 1.48 differ a little, so the interval shifts on the way down.
        var (from, to) = (take.Draw(2600, 3600), take.Draw(1100, 1700));
        if (take.Chance(0.6f))
            take.Thump(0.008f, from, to, 0.12f, 0.09f, 0.3f, 0.004f).Thump(0.008f, from * 1.51f, to * 1.48f, 0.12f, 0.06f, 0.12f, 0.004f);
        for (var crumb = 0; crumb < 6; crumb++) take.Noise(take.Draw(0.02f, 0.22f), 1500, 7000, 0.002f, take.Draw(0.05f, 0.25f), 0.0004f);
        return take.Drive(1.3f);
    }

    private static Take Explosion(int seed)
    {
        var take = new Take(3, seed);
        // The size sets how long both the thump and the rumble last, so they grow together. The
        // darkening sets how fast the highs vanish: after 0.5 s the upper edge is near 1260 for
        // 3.2, but near 570 for 6.
        var (size, darkening) = (take.Draw(0.2f, 0.38f), take.Draw(3.2f, 6));
        take.Thump(0, take.Vary(130, 0.2f), take.Draw(28, 42), 0.06f, size, 1.4f, 0.002f)
            .Noise(0, 0.25f, time => 3 * MathF.Exp(-time / 0.03f), time => (200, 12000 * MathF.Exp(-time * 8)))
            .Noise(0.004f, 2.2f, time => 1.9f * MathF.Exp(-time / size), time => (45, 350 + 4500 * MathF.Exp(-time * darkening)))
            .Drive(2.4f);
        for (var debris = 0; debris < (int)take.Draw(15, 40); debris++)
        {
            // Debris is laid after Drive and so stays clean. Later pieces are weaker: the factor
            // is 0.82 at 0.2 s and 0.22 at 1.5 s.
            var at = take.Draw(0.2f, 1.5f);
            take.Ring(at, take.Draw(500, 2600), Material.Wood, 0.012f, 0.13f * MathF.Exp(-at))
                .Noise(at, 1200, 6500, 0.003f, 0.16f * MathF.Exp(-at), 0.0005f);
        }
        return take.Room(1.4f, 0.15f, 0.4f);
    }

    private static Take FireStart(int seed)
    {
        var take = new Take(1.4f, seed);
        // The flames swell for 0.06 s before they decay, so this is a whoosh and not a bang. The
        // crackle ends by 0.9 s, where 1 - at is still 0.1 and thus positive.
        return take
            .Noise(0, 0.9f, time => 1.1f * MathF.Min(1, time / 0.06f) * MathF.Exp(-time * 4.5f),
                time => (70, 450 + 3200 * MathF.Exp(-time * 5)))
            .Thump(0, 60, 110, 0.08f, 0.09f, 0.6f, 0.02f)
            .Repeat(0.1f, 0.8f, _ => 28, at => take.Noise(at, 1800, 8000, 0.002f, take.Draw(0.1f, 0.5f) * (1 - at), 0.0003f), 0.8f);
    }

    private static Take Fire(int seed)
    {
        var take = new Take(4, seed, true);
        // The rates 1.25, 3.5, 1 and 2.75 times the 4 s of the loop give 5, 14, 4 and 11. Keep
        // these products whole when you change a rate or the length.
        take.Noise(0, 4, time => 0.25f * (1 + 0.35f * Waver(time, 1.25f) + 0.25f * Waver(time, 3.5f)),
            time => (60, 420 + 160 * Waver(time, 1)))
            .Noise(0, 4, time => 0.05f * (1 + 0.5f * Waver(time, 2.75f)), _ => (700, 4500))
            .Repeat(0, 4, _ => 26, Crackle, 0.9f);
        return take;

        // The cube keeps most crackles quiet: a draw of 0.5 gives about 0.16, the highest 1.3.
        void Crackle(float at) =>
            take.Noise(at, take.Draw(900, 2500), 9000, take.Draw(0.001f, 0.004f), MathF.Pow(take.Draw(0, 1), 3) * 1.3f, 0.0003f);
    }

    private static Take Electric(int seed)
    {
        var take = new Take(0.9f, seed);
        var length = take.Draw(0.28f, 0.42f);
        // Sparks repeat at the same rate of 100 as the pitch of the hum, so the two blend. The hum
        // is steady until 0.05 s before the end and then falls evenly to zero, which avoids a hard
        // cut.
        return take
            .Repeat(0, length, _ => 100, Spark, 0.25f)
            .Drone(0, length, _ => 100, time => 0.12f * MathF.Min(1, (length - time) / 0.05f), 1, 0.8f, 0.8f, 0.7f, 0.6f, 0.6f, 0.5f, 0.5f)
            .Noise(0, 800, 12000, 0.006f, 1.4f, 0.0002f)
            .Drive(1.8f);

        void Spark(float at) => take
            .Noise(at, 1200, take.Draw(6000, 14000), 0.0018f, take.Draw(0.2f, 1.3f), 0.0002f)
            .Ring(at, take.Draw(300, 900), Material.String, 0.003f, 0.4f);
    }

    private static Take Laser(int seed)
    {
        var take = new Take(0.7f, seed);
        // A factor near 1 that scales the whole glide, so its shape stays the same. At exactly 1
        // the tone falls from 2860 to 840 within 0.1 s and ends near 280.
        var pitch = take.Vary(1, 0.12f);
        return take
            .Drone(0, 0.32f, time => pitch * (260 + 2600 * MathF.Exp(-time * 15)), time => 0.4f * MathF.Exp(-time * 9), 1, 0.5f, 0.4f,
                0.25f)
            .Noise(0, 1500, 9000, 0.01f, 0.6f, 0.0005f)
            .Thump(0, 200, 90, 0.01f, 0.03f, 0.5f)
            .Drive(1.6f).Room(0.4f, 0.12f);
    }

    /// <summary>A boom and a trembling hum, which fade away together.</summary>
    private static Take Beam(int seed) => new Take(2.4f, seed)
        .Thump(0, 140, 45, 0.05f, 0.25f, 1.2f, 0.002f)
        .Drone(0, 1.3f, time => 110 + 160 * MathF.Exp(-time * 5), time => 0.35f * MathF.Exp(-time * 2.2f) * (1 + 0.3f * Waver(time, 23)), 1,
            0.8f, 0.7f, 0.5f, 0.4f, 0.4f, 0.3f)
        .Noise(0, 1.5f, time => 0.9f * MathF.Exp(-time * 2.6f), time => (300, 1200 + 7000 * MathF.Exp(-time * 4)))
        .Drive(2).Room(1, 0.15f);

    private static Take Launch(int seed)
    {
        var take = new Take(1.8f, seed);
        // The band narrows from both sides: after 1.3 s the lower edge has risen from 250 to 900
        // and the upper has sunk from 7000 to about 1900, so they do not cross.
        return take
            .Thump(0, 200, 60, 0.02f, 0.06f, 0.9f)
            .Noise(0, 1.3f, time => 1.1f * MathF.Min(1, time / 0.015f) * MathF.Exp(-time * 3.2f),
                time => (250 + 500 * time, 1500 + 5500 * MathF.Exp(-time * 2)))
            .Whip(0.02f, 0.8f, 300, take.Vary(1700), 2600, 0.4f, 2.5f, 0.4f)
            .Drive(1.6f).Room(0.6f, 0.12f);
    }

    private static Take Booster(int seed)
    {
        var take = new Take(2, seed, true);
        return take
            .Noise(0, 2, time => 0.5f * (1 + 0.15f * Waver(time, 8)), _ => (90, 2600))
            .Drone(0, 2, _ => 72, _ => 0.2f, 1, 0.7f, 0.5f, 0.4f)
            .Drive(1.5f);
    }

    private static Take Spin(int seed) => new Take(1, seed, true)
        .Drone(0, 1, _ => 210, time => 0.2f * (1 + 0.2f * Waver(time, 30)), 1, 0.7f, 0.5f, 0.6f, 0.3f, 0.3f, 0.2f)
        .Noise(0, 1, time => 0.12f * (1 + 0.5f * Waver(time, 30)), _ => (900, 4500));

    /// <summary>
    /// Picks up where Spin leaves off: the pitch starts at 30 + 180 = 210, the noise at 0.12 with
    /// an upper edge of 800 + 3700 = 4500, and the last seven numbers of the drone are the same.
    /// Change both together, or the switch from loop to ending will be heard.
    /// </summary>
    private static Take SpinDown(int seed) => new Take(1.6f, seed)
        .Drone(0, 1.3f, time => 30 + 180 * MathF.Exp(-time * 2.2f), time => 0.25f * MathF.Exp(-time * 2), 1, 0.7f, 0.5f, 0.6f, 0.3f, 0.3f,
            0.2f)
        .Noise(0, 1.3f, time => 0.12f * MathF.Exp(-time * 3), time => (400, 800 + 3700 * MathF.Exp(-time * 2)))
        .Ring(1.2f, 700, Material.Metal, 0.02f, 0.25f);

    private static Take Warning(int seed)
    {
        var take = new Take(1.2f, seed);
        // A beep of 0.09 s every 0.16 s leaves pauses of 0.07 s.
        for (var beep = 0; beep < 4; beep++)
            take.Drone(beep * 0.16f, 0.09f, _ => 1480, time => 0.3f * Held(time, 0.09f, 0.003f, 0.006f), 1, 0.2f, 0.35f);
        return take;
    }

    /// <summary>
    /// The second tone is about 4/3 as high as the first, a musical fourth.
    /// </summary>
    private static Take LockOn(int seed) => new Take(0.5f, seed).Tone(0, 1567, 0.03f, 0.6f, 0.002f).Tone(0.07f, 2093, 0.06f, 0.7f, 0.002f);

    /// <summary>
    /// Time appears twice in the sine, so the throbbing speeds up faster than 6 + 10 * time
    /// suggests: the real rate is 6 + 20 * time, from 6 a second at the start to 24 at 0.9 s.
    /// </summary>
    private static Take Magnet(int seed) => new Take(1.4f, seed)
        .Drone(0, 0.9f, time => 58 + 60 * time,
            time => 0.4f * Held(time, 0.9f, 0.05f, 0.3f) * (1 + 0.5f * MathF.Sin(2 * MathF.PI * (6 + 10 * time) * time)), 1, 0.8f, 0.8f,
                0.6f, 0.6f, 0.4f, 0.4f, 0.3f)
        .Ring(0.02f, 420, Material.Metal, 0.2f, 0.3f)
        .Drive(1.6f).Room(0.5f, 0.12f);

    private static Take Gas(int seed)
    {
        var take = new Take(1.6f, seed);
        var (length, pitch) = (take.Draw(0.8f, 1.2f), take.Draw(1800, 2600));
        // The lower edge wobbles by a tenth, about four times a second. It reaches at most 2600 *
        // 1.1 = 2860, far below 9500.
        return take
            .Ring(0, 1300, Material.Metal, 0.012f, 0.3f)
            .Noise(0, length, time => 0.5f * Held(time, length, 0.02f, 0.3f), time => (pitch * (1 + 0.1f * MathF.Sin(25 * time)), 9500));
    }

    /// <summary>Soft high notes, for mind control.</summary>
    private static Take Charm(int seed)
    {
        var take = new Take(2, seed);
        // Notes come from a five-step scale in semitones. The index note * 3 % 5 runs 0, 3, 1, 4,
        // 2, so the tune leaps by 0, 7, 2, 9, 4. The integer division note / 7 raises the second
        // half by an octave: note 7 takes step 2 and sounds at 880 * 2^(2/12 + 1), about 1976. The
        // random delay of up to 0.03 s is shorter than the spacing of 0.05 s, so the notes stay in
        // order.
        for (var note = 0; note < 14; note++)
            take.Ring(0.05f * note + take.Draw(0, 0.03f), 880 * MathF.Pow(2, new[] { 0, 2, 4, 7, 9 }[note * 3 % 5] / 12f + note / 7),
                Material.Glass, 0.09f, 0.25f * Swell(note + 1, 15));
        return take.Drone(0, 0.9f, time => 220 + 90 * time, time => 0.15f * Swell(time, 0.9f), 1, 0.4f, 0.2f).Room(1.2f, 0.25f, 0.8f);
    }

    /// <summary>
    /// The Waver rates 1, 5 and 3.5 times the 2 s of the loop are whole: 2, 10 and 7.
    /// </summary>
    private static Take Force(int seed) => new Take(2, seed, true)
        .Drone(0, 2, time => 82 + 2 * Waver(time, 1), time => 0.25f * (1 + 0.4f * Waver(time, 5)), 1, 0.7f, 0.6f, 0.4f, 0.4f, 0.2f)
        .Drone(0, 2, _ => 247, time => 0.08f * (1 + 0.6f * Waver(time, 3.5f)), 1, 0.4f, 0.3f);

    private static Take ForceRelease(int seed)
    {
        var take = new Take(1, seed);
        return take
            .Thump(0, take.Vary(260), 45, 0.03f, 0.09f, 1)
            .Whip(0, 0.35f, 900, 1600, 200, 0.8f, 2.5f, 0.15f)
            .Drive(1.6f).Room(0.5f, 0.12f);
    }

    /// <summary>
    /// Noise and drone grow from silence and stop at 1.5 s, exactly where the thump sets in. Move
    /// the three times together, or a gap or an overlap appears. The square holds the noise back:
    /// halfway it has a quarter of its final level.
    /// </summary>
    private static Take Suction(int seed) => new Take(2.2f, seed)
        .Noise(0, 1.5f, time => 0.8f * MathF.Pow(time / 1.5f, 2), time => (150 + 300 * time, 600 + 2600 * time))
        .Drone(0, 1.5f, time => 50 + 70 * time * time, time => 0.4f * MathF.Pow(time / 1.5f, 1.5f), 1, 0.6f, 0.5f, 0.3f)
        .Thump(1.5f, 300, 60, 0.02f, 0.07f, 0.9f)
        .Drive(1.4f).Room(0.6f, 0.1f);

    private static Take Teleport(int seed)
    {
        var take = new Take(1.3f, seed);
        var pitch = take.Vary(1, 0.06f);
        // Each note is a quarter of an octave higher, so nine notes climb two octaves, from 520 to
        // 2080 before the variation. The 4f matters, because whole-number division would make the
        // notes repeat in groups of four.
        for (var note = 0; note < 9; note++) take.Ring(0.022f * note, pitch * 520 * MathF.Pow(2, note / 4f), Material.Glass, 0.06f, 0.25f);
        return take.Whip(0, 0.32f, 400, 4200, 5200, 0.5f, 2, 0.85f).Thump(0.26f, 420, 90, 0.02f, 0.05f, 0.8f).Room(0.7f, 0.2f, 0.8f);
    }
}
