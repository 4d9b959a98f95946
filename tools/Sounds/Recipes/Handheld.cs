/*
 * Builds the sounds of hand tools, drinking, bodily noises and a hamster, with All as the table
 * that hands out the private recipes. Each recipe fills a new Take from its seed. Burp and Fart
 * are trains of short pulses placed by Repeat, while the others shape continuous layers with
 * functions of time. Values drawn outside those functions stay fixed for one sound.
 */
using static CornerOffice.Sounds.Shapes;

namespace CornerOffice.Sounds;

/// <summary>Tools, drinks, burps, farts and a hamster.</summary>
internal static class Handheld
{
    public static readonly Family[] All =
    [
        new("Sip", 2, -21, Sip),
        new("Burp", 3, -16, Burp),
        new("Fart", 3, -18, Fart),
        new("Squeak", 3, -20, Squeak),
        new("Spray", 3, -22, Spray),
        new("Chainsaw", 1, -16, Chainsaw),
        new("Blade", 2, -21, Blade),
        new("Laser Hum", 1, -23, LaserHum),
    ];

    /// <summary>A rising slurp, and a gulp.</summary>
    private static Take Sip(int seed)
    {
        var take = new Take(0.5f, seed);
        var flutter = take.Draw(34, 46);
        // Both edges of the noise band climb, from 900 and 2000 to 2000 and 3980 at 0.22 s, which
        // gives the slurp its rise. The gulp waits until 0.26 s, after the slurp has ended.
        return take
            .Noise(0, 0.22f, time => 0.5f * Swell(time, 0.22f) * (1 + 0.7f * Waver(time, flutter)),
                time => (900 + 5000 * time, 2000 + 9000 * time))
            .Thump(0.26f, 130, take.Vary(340), 0.04f, 0.03f, 0.7f, 0.006f);
    }

    /// <summary>Slow, uneven pulses through an open mouth.</summary>
    private static Take Burp(int seed)
    {
        var take = new Take(0.9f, seed);
        var length = take.Draw(0.4f, 0.6f);
        // The rate falls with time but stays positive: at the longest length, 0.6 s, it is still
        // 53.
        return take.Repeat(0, length, time => 95 - 70 * time, Pulse, 0.25f).Drive(1.8f).Muffle(3200);

        void Pulse(float at)
        {
            // The moment serves directly as time within the burp because Repeat starts at 0. With
            // another start, that start would have to be subtracted here.
            var (strength, opening) = (Held(at, length, 0.03f, 0.12f), Swell(at, length));
            take.Tone(at, 380 + 260 * opening, 0.006f, 0.7f * strength).Tone(at, 900 + 250 * opening, 0.004f, 0.4f * strength)
                .Tone(at, 130, 0.008f, 0.5f * strength);
        }
    }

    /// <summary>Pulses that slow down, and then speed up again.</summary>
    private static Take Fart(int seed)
    {
        var take = new Take(0.6f, seed);
        var (length, pace) = (take.Draw(0.3f, 0.5f), take.Draw(95, 135));
        return take.Repeat(0, length, time => pace * (1 - 0.55f * Swell(time, length)), Pulse, 0.12f).Drive(2.2f).Muffle(2400);

        void Pulse(float at)
        {
            var strength = Held(at, length, 0.015f, 0.08f);
            // Both pitches vary anew for each pulse, which makes the train rough; Burp uses fixed
            // pitches moved only by its opening.
            take.Tone(at, take.Vary(270), 0.005f, 0.8f * strength).Tone(at, take.Vary(720, 0.2f), 0.002f, 0.5f * strength)
                .Noise(at, 500, 2500, 0.0015f, 0.25f * strength);
        }
    }

    /// <summary>A hamster squeaks twice.</summary>
    private static Take Squeak(int seed)
    {
        var take = new Take(0.3f, seed);
        // The second squeak starts at 0.1 s or later and a squeak lasts at most 0.1 s, so the two
        // don't overlap, and both end within the 0.3 s take.
        foreach (var at in new[] { 0, take.Draw(0.1f, 0.14f) })
        {
            var (length, pitch) = (take.Draw(0.06f, 0.1f), take.Draw(1900, 2500));
            take.Drone(at, length, time => pitch * (1 + 0.35f * Swell(time, length)), time => 0.3f * Swell(time, length), 1, 0.3f, 0.1f);
        }
        return take;
    }

    private static Take Spray(int seed) =>
        new Take(0.35f, seed).Noise(0, 0.26f, time => 0.5f * Held(time, 0.26f, 0.015f, 0.14f), time => (700, 8000 - 12000 * time));

    /// <summary>A two-stroke engine that is revved and let go.</summary>
    private static Take Chainsaw(int seed)
    {
        // A constant, because the static local function Throttle cannot capture a variable. Full
        // throttle lifts the base pitch from 50 to 165.
        const float length = 0.95f;
        return new Take(1.1f, seed)
            .Drone(0, length, time => 50 + 115 * Throttle(time) + 6 * Waver(time, 7), time => 0.3f * Held(time, length, 0.02f, 0.1f),
                1, 0.9f, 0.8f, 0.8f, 0.6f, 0.6f, 0.5f, 0.5f, 0.4f, 0.4f, 0.3f, 0.3f)
            .Noise(0, length, time => 0.2f * Throttle(time) * (1 + 0.6f * Waver(time, 80)), _ => (1500, 6500))
            .Drive(2.6f);

        static float Throttle(float time) => Held(time, length, 0.2f, 0.25f);
    }

    /// <summary>Steel that leaves its sheath.</summary>
    private static Take Blade(int seed)
    {
        var take = new Take(0.8f, seed);
        return take.Whip(0, 0.14f, 2500, 7000, 6000, 0.5f).Ring(0.1f, take.Vary(2700), Material.Metal, 0.14f, 0.3f, 0.01f);
    }

    /// <summary>
    /// The start-up chirp drops from 1520 to about 694 in 0.1 s and has almost settled at 620 by
    /// 0.2 s.
    /// </summary>
    private static Take LaserHum(int seed) => new Take(1.1f, seed)
        .Drone(0, 1, time => 620 + 900 * MathF.Exp(-time * 25) + 14 * Waver(time, 18),
            time => 0.2f * Held(time, 1, 0.005f, 0.08f), 1, 0.4f, 0.3f)
        .Noise(0, 1, time => 0.04f * Held(time, 1, 0.05f, 0.08f), _ => (4000, 9000));
}
