/*
 * Layers filtered noise, drones and mixed-in takes into ambience. A row of the table leads to a
 * recipe, which opens a Take with the seed, adds its layers to that same Take in place and returns
 * it. The functions for level and band get a time that starts at zero with their own layer. Order
 * matters in a chain, because Muffle, Drive and Room work on what has been laid so far. Traffic
 * borrows Horn, and OfficeCrowd borrows the staff's chatter, so changes to those are heard here
 * too.
 */
using static CornerOffice.Sounds.Shapes;

namespace CornerOffice.Sounds;

/// <summary>Background noise: people, air, weather and traffic.</summary>
internal static class Places
{
    /// <summary>
    /// The fifth value marks a loop. It has to agree with the third argument that the recipe gives
    /// to its Take: both are true for Wind, and both are left out for Thunder.
    /// </summary>
    public static readonly Family[] All =
    [
        new("Office Crowd", 1, -24, OfficeCrowd, true),
        new("Air Conditioning", 1, -30, AirConditioning, true),
        new("Wind", 1, -24, Wind, true),
        new("Rain", 1, -24, Rain, true),
        new("Thunder", 2, -14, Thunder),
        new("Traffic", 1, -25, Traffic, true),
        new("Car", 1, -22, Car, true),
        new("Horn", 2, -19, Horn),
        new("Flap", 3, -24, Flap),
        new("Rumble", 1, -17, Rumble),
    ];

    /// <summary>Many colleagues who talk at the same time. Nobody can be understood.</summary>
    private static Take OfficeCrowd(int seed)
    {
        const float length = 10;
        var take = new Take(length, seed, true);
        for (var talker = 0; talker < 44; talker++)
        {
            // Steps of 31 give the 44 talkers different seeds, and unchecked lets a large seed
            // wrap around instead of throwing. A murmur is a take of 2.4 s, so on average 44 * 2.4
            // / 10, or about 10, overlap.
            var voice = Voices.Murmur(unchecked(seed + talker * 31));
            voice.Muffle(take.Draw(1400, 4200));
            take.Mix(voice, take.Draw(0, length), take.Draw(0.15f, 0.6f));
        }
        return take.Room(0.9f, 0.35f);
    }

    private static Take AirConditioning(int seed) => new Take(4, seed, true)
        .Noise(0, 4, _ => 0.3f, _ => (90, 900))
        .Noise(0, 4, _ => 0.05f, _ => (1500, 6000))
        .Drone(0, 4, _ => 100, _ => 0.05f, 1, 0.5f, 0.3f);

    private static Take Wind(int seed)
    {
        // One curve steers both level and band, so strong gusts are brighter as well as louder.
        // Rate times loop length is a whole number, 0.125 * 8 = 1 and 0.375 * 8 = 3; keep it so if
        // the length changes.
        float Gust(float time) => 0.55f + 0.3f * Waver(time, 0.125f) + 0.15f * Waver(time, 0.375f);
        return new Take(8, seed, true)
            .Noise(0, 8, time => 0.7f * Gust(time), time => (120, 250 + 700 * Gust(time)))
            .Noise(0, 8, time => 0.12f * Gust(time) * Gust(time), time => (500 + 500 * Gust(time), 900 + 800 * Gust(time)));
    }

    private static Take Rain(int seed)
    {
        var take = new Take(4, seed, true);
        // Cubing the draw makes most drops faint and a few loud: 0.5 gives 0.125 * 0.6 = 0.075,
        // but 1 gives 0.6.
        take.Noise(0, 4, _ => 0.16f, _ => (1200, 9000)).Noise(0, 4, _ => 0.06f, _ => (250, 1200))
            .Repeat(0, 4, _ => 140,
                at => take.Noise(at, take.Draw(1200, 3500), take.Draw(5000, 11000), take.Draw(0.001f, 0.004f),
                    MathF.Pow(take.Draw(0, 1), 3) * 0.6f, 0.0004f), 0.9f);
        return take;
    }

    private static Take Thunder(int seed)
    {
        var take = new Take(5, seed);
        for (var crack = 0; crack < 6; crack++)
            take.Noise(take.Draw(0, 0.3f), 400, take.Draw(3000, 9000), 0.03f, take.Draw(0.4f, 1.2f), 0.001f);
        // The sine makes the thunder roll. Its factor stays between 0.3 and 1.7, so the noise
        // swells and sinks without a gap, about once a second.
        var (roll, pace) = (take.Draw(0.5f, 1), take.Draw(2.5f, 4));
        return take
            .Noise(0.05f, 4.2f,
                time => 1.6f * MathF.Min(1, time / 0.08f) * MathF.Exp(-time * 0.9f) * (1 + 0.7f * MathF.Sin(pace * time * 2 + roll)),
                    time => (35, 180 + 1500 * MathF.Exp(-time * 2.4f)))
            .Drive(1.8f).Room(2, 0.2f, 0.3f);
    }

    private static Take Traffic(int seed)
    {
        float Flow(float time) => 0.7f + 0.3f * Waver(time, 0.125f);
        var take = new Take(8, seed, true)
            .Noise(0, 8, time => 0.5f * Flow(time), _ => (60, 500))
            .Noise(0, 8, time => 0.1f * Flow(time + 3), _ => (600, 3000));
        return take.Mix(Horn(seed + 1).Muffle(1200), 2.2f, 0.1f).Mix(Horn(seed + 2).Muffle(900), 5.6f, 0.07f);
    }

    private static Take Car(int seed) => new Take(2, seed, true)
        .Drone(0, 2, _ => 62, time => 0.25f * (1 + 0.1f * Waver(time, 15.5f)), 1, 0.8f, 0.6f, 0.6f, 0.4f, 0.4f, 0.2f)
        .Noise(0, 2, _ => 0.28f, _ => (150, 1900));

    private static Take Horn(int seed)
    {
        var take = new Take(1, seed);
        var (pitch, length) = (take.Draw(330, 430), take.Draw(0.25f, 0.6f));
        float Pressed(float time) => Held(time, length, 0.02f, 0.04f);
        return take
            .Drone(0, length, _ => pitch, time => 0.3f * Pressed(time), 0.6f, 1, 0.8f, 0.7f, 0.5f, 0.4f, 0.2f)
            .Drone(0, length, _ => pitch * 1.26f, time => 0.25f * Pressed(time), 0.6f, 1, 0.8f, 0.7f, 0.5f, 0.4f)
            .Room(0.7f, 0.12f);
    }

    /// <summary>Three beats of a bird's wings.</summary>
    private static Take Flap(int seed)
    {
        var take = new Take(0.6f, seed);
        // The drawn spacing is multiplied by the beat, so the first beat is at 0, the second at
        // 0.085 to 0.1 and the third at 0.17 to 0.2.
        for (var beat = 0; beat < 3; beat++)
            take.Whip(beat * take.Draw(0.085f, 0.1f), 0.09f, 350, take.Vary(1100, 0.2f), 500, 0.9f, 1.2f, 0.4f)
                .Noise(beat * 0.09f + 0.03f, 1500, 5000, 0.008f, 0.2f, 0.003f);
        return take;
    }

    private static Take Rumble(int seed) => new Take(2.8f, seed)
        .Noise(0, 2.3f, time => Held(time, 2.3f, 0.3f, 0.9f), time => (40, 260 + 120 * MathF.Sin(9 * time)))
        .Noise(0, 2.3f, time => 0.14f * Held(time, 2.3f, 0.3f, 0.9f), _ => (500, 2600))
        .Drive(1.8f);
}
