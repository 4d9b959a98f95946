/*
 * Makes the sounds of blows by layering short tones, noises and rings on a Take. The table All
 * ties each name to a private method, and a method is reached through its entry there. A method
 * creates its own Take from the seed and draws small differences from it, so recordings vary and
 * share no state, which matters because Program makes up to four at once. The layers are written
 * as a chain, but the loops ignore the returned value and rely on the calls changing the take
 * itself.
 */
using static CornerOffice.Sounds.Shapes;

namespace CornerOffice.Sounds;

/// <summary>
/// The sounds of fists, feet and swung objects. A falling tone gives them weight, and short bands of noise make them sharp.
/// </summary>
internal static class Blows
{
    /// <summary>The sounds, each with its number of recordings and its loudness in LUFS.</summary>
    public static readonly Family[] All =
    [
        new("Swish", 5, -23, Swish),
        new("Swish Heavy", 4, -20, SwishHeavy),
        new("Hit Soft", 6, -16, Punch),
        new("Hit Hard", 5, -14, PunchHard),
        new("Kick", 4, -15, Kick),
        new("Slap", 4, -16, Slap),
        new("Head Knock", 3, -16, HeadKnock),
        new("Groin Hit", 3, -16, GroinHit),
        new("Slice", 3, -17, Slice),
        new("Shot Hit", 4, -19, ShotHit),
        new("Ground Slam", 2, -13, GroundSlam),
        new("Car Hit", 2, -14, CarHit),
        new("Crack", 4, -16, Crack),
        new("Clap", 3, -18, Clap),
        new("Grab", 3, -21, Grab),
    ];

    private static Take Swish(int seed)
    {
        var take = new Take(0.5f, seed);
        // One factor scales all the frequencies of both layers, so a variant moves up or down as a
        // whole. The second layer starts 0.01 s late and is a tenth shorter: with a length of 0.28
        // s it ends at about 0.26 s, inside the first.
        var (pitch, length) = (take.Vary(1, 0.22f), take.Draw(0.18f, 0.28f));
        return take
            .Whip(0, length, 260 * pitch, 1900 * pitch, 420 * pitch, 1, 2.8f, 0.62f)
            .Whip(0.01f, length * 0.9f, 1000 * pitch, 5200 * pitch, 1500 * pitch, 0.3f, 1.2f, 0.6f);
    }

    /// <summary>
    /// Made like Swish, but longer, and with its main layer at half the frequencies or less. The
    /// third layer is not scaled by the pitch, so its low rush stays the same in each variant.
    /// </summary>
    private static Take SwishHeavy(int seed)
    {
        var take = new Take(0.7f, seed);
        var (pitch, length) = (take.Vary(1, 0.15f), take.Draw(0.3f, 0.4f));
        return take
            .Whip(0, length, 130 * pitch, 780 * pitch, 170 * pitch, 1.2f, 3.2f, 0.6f)
            .Whip(0.02f, length * 0.9f, 500 * pitch, 2600 * pitch, 700 * pitch, 0.35f, 1.4f, 0.62f)
            .Whip(0.05f, length * 0.5f, 150, 320, 120, 0.5f, 4);
    }

    private static Take Punch(int seed)
    {
        var take = new Take(0.5f, seed);
        // The pitch moves the falling tone only. The noise bands stay where they are, and a
        // second, weaker click comes 8 to 14 ms after the first.
        var pitch = take.Vary(1, 0.12f);
        return take
            .Thump(0, 230 * pitch, 78 * pitch, 0.016f, 0.04f, 0.62f)
            .Noise(0, 900, 4200, 0.01f, 0.95f, 0.0006f)
            .Noise(0.002f, 220, 1300, 0.028f, 1, 0.0015f)
            .Noise(take.Draw(0.008f, 0.014f), 1500, 5600, 0.007f, 0.42f)
            .Drive(1.9f)
            // The shirt that the blow hits.
            .Noise(0.02f, 2200, 7000, 0.03f, 0.05f, 0.015f);
    }

    private static Take PunchHard(int seed)
    {
        var take = new Take(0.7f, seed);
        var pitch = take.Vary(1);
        return take
            .Thump(0, 270 * pitch, 62 * pitch, 0.02f, 0.06f, 0.8f)
            .Noise(0, 1200, 9000, 0.008f, 1.3f, 0.0004f)
            .Noise(0.002f, 200, 1600, 0.04f, 1.2f)
            .Noise(take.Draw(0.015f, 0.022f), 2000, 7000, 0.006f, 0.6f)
            .Noise(0.03f, 350, 2500, 0.03f, 0.45f, 0.002f)
            .Drive(2.4f)
            .Room(0.25f, 0.12f);
    }

    private static Take Kick(int seed)
    {
        var take = new Take(0.7f, seed);
        var pitch = take.Vary(1);
        // The leg is heard before it lands: the whoosh lasts 0.07 s, and the blow falls at 0.04 s,
        // while it is still going. Move the layers at 0.04 s together, or the blow comes apart.
        return take
            .Whip(0, 0.07f, 350, 1300, 700, 0.3f)
            .Thump(0.04f, 190 * pitch, 56 * pitch, 0.024f, 0.065f, 0.85f)
            .Noise(0.04f, 300, 2200, 0.026f, 1.15f, 0.0008f)
            .Noise(0.04f, 1500, 6500, 0.006f, 0.75f, 0.0005f)
            .Noise(0.047f, 130, 700, 0.045f, 0.6f, 0.004f)
            .Drive(2);
    }

    private static Take Slap(int seed)
    {
        var take = new Take(0.5f, seed);
        // Four fingers and a palm, which land at slightly different moments.
        for (var finger = 0; finger < 4; finger++) take.Noise(take.Draw(0, 0.006f), 1100, take.Draw(5000, 9000), 0.007f, 0.8f, 0.0003f);
        return take
            .Noise(0.001f, 600, 2600, 0.018f, 1.2f, 0.0005f)
            .Thump(0, 420, take.Vary(230), 0.008f, 0.014f, 0.5f)
            .Drive(2.2f)
            .Room(0.3f, 0.15f, 0.7f);
    }

    private static Take HeadKnock(int seed)
    {
        var take = new Take(0.5f, seed);
        return take
            .Ring(0, take.Vary(420, 0.15f), Material.Hollow, 0.045f, 1)
            .Thump(0, 260, 110, 0.012f, 0.03f, 0.7f)
            .Noise(0, 800, 3500, 0.007f, 0.8f, 0.0005f)
            .Drive(1.6f)
            .Room(0.2f, 0.1f);
    }

    /// <summary>A dull blow, and a spring that twangs after it.</summary>
    private static Take GroinHit(int seed)
    {
        var take = new Take(0.9f, seed);
        var pitch = take.Vary(150, 0.1f);
        // The spring's pitch climbs steadily while its wobble dies away. At 0.5 s the climb has
        // reached 1.45 times the start, and the depth of the wobble has shrunk from 0.25 to about
        // 0.02. The strength rises from zero in 10 ms, which avoids a click, and then fades.
        return take
            .Thump(0, 200, 70, 0.02f, 0.05f, 0.8f)
            .Noise(0, 300, 1800, 0.02f, 1)
            .Drive(1.8f)
            .Drone(0.03f, 0.5f, time => pitch * (1 + 0.9f * time) * (1 + 0.25f * MathF.Exp(-time * 5) * Waver(time, 17)),
                time => 0.35f * MathF.Min(1, time / 0.01f) * MathF.Exp(-time / 0.13f), 1, 0.6f, 0.5f, 0.3f, 0.25f, 0.15f);
    }

    private static Take Slice(int seed)
    {
        var take = new Take(0.6f, seed);
        // The blade's whoosh lasts 0.16 s. The metal rings at 0.06 s, and the cut follows at 0.09
        // s, where the noise and the tone must stay together.
        return take
            .Whip(0, 0.16f, 1800, take.Vary(6500), 4200, 0.9f, 2, 0.6f)
            .Ring(0.06f, take.Vary(2900), Material.Metal, 0.07f, 0.25f)
            .Noise(0.09f, 400, 3200, 0.03f, 0.9f, 0.004f)
            .Thump(0.09f, 180, 90, 0.015f, 0.025f, 0.4f)
            .Drive(1.5f);
    }

    /// <summary>A bone breaks: many short cracks.</summary>
    private static Take Crack(int seed)
    {
        var take = new Take(0.5f, seed);
        for (var i = 0; i < 7; i++)
        {
            // The ring and the noise share this moment, so they are heard as one crack. Each of
            // the seven draws its own moment, pitch and strength, and they may overlap.
            var at = take.Draw(0, 0.055f);
            take.Ring(at, take.Draw(900, 2600), Material.Wood, 0.006f, take.Draw(0.4f, 1)).Noise(at, 1500, 8000, 0.003f, 0.8f, 0.0003f);
        }
        return take.Thump(0.01f, 170, 70, 0.015f, 0.045f, 0.8f).Noise(0.015f, 250, 1500, 0.025f, 0.6f).Drive(1.8f);
    }

    private static Take Clap(int seed)
    {
        var take = new Take(0.6f, seed);
        return take
            .Noise(0, take.Vary(900), 3200, 0.012f, 1.2f, 0.0005f)
            .Noise(take.Draw(0.004f, 0.009f), 1300, 5200, 0.009f, 0.8f, 0.0004f)
            .Drive(1.6f)
            .Room(0.6f, 0.25f, 0.6f);
    }

    private static Take Grab(int seed)
    {
        var take = new Take(0.4f, seed);
        return take
            .Noise(0, 250, 1600, 0.02f, 1, 0.003f)
            .Thump(0, 170, 100, 0.01f, 0.02f, 0.4f)
            .Noise(0.02f, 1800, 6500, 0.035f, 0.35f, 0.02f)
            .Noise(take.Draw(0.07f, 0.1f), 2200, 7500, 0.025f, 0.22f, 0.012f);
    }

    /// <summary>A small projectile that hits a jacket.</summary>
    private static Take ShotHit(int seed)
    {
        var take = new Take(0.2f, seed);
        return take
            .Noise(0, 1400, 7000, 0.004f, 1.2f, 0.0003f)
            .Noise(0.002f, 350, take.Vary(1700, 0.2f), 0.018f, 0.9f)
            .Thump(0, take.Vary(420, 0.15f), 130, 0.008f, 0.02f, 0.9f)
            .Drive(2);
    }

    /// <summary>The floor takes a blow, and what stands on it rattles.</summary>
    private static Take GroundSlam(int seed)
    {
        var take = new Take(1.3f, seed)
            .Thump(0, 170, 48, 0.025f, 0.11f, 1.2f)
            .Noise(0, 150, 2600, 0.045f, 1.5f)
            .Ring(0, 210, Material.Wood, 0.09f, 0.8f)
            .Drive(2.4f);
        // The rattle starts at 0.08 s, after the blow itself, and Room comes last in the chain,
        // after the rattle.
        return take.Repeat(0.08f, 0.55f, _ => 30, Rattle, 0.7f).Room(0.7f, 0.15f, 0.4f);

        // Writes one knock to the take of the method around it. Each has a new pitch, and later
        // ones are weaker: the strength is about 0.22 at 0.08 s and 0.03 at 0.55 s.
        void Rattle(float at) => take.Ring(at, take.Draw(450, 2200), Material.Wood, 0.014f, 0.3f * MathF.Exp(-at * 4));
    }

    /// <summary>Sheet metal is dented.</summary>
    private static Take CarHit(int seed)
    {
        var take = new Take(0.9f, seed);
        // The second ring, at 0.13 s, is higher, shorter and less than half as strong, like a
        // panel that springs back.
        return take
            .Thump(0, 190, 65, 0.02f, 0.06f, 1)
            .Noise(0, 250, 4500, 0.025f, 1.1f)
            .Ring(0.002f, take.Vary(240), Material.Sheet, 0.12f, 0.8f)
            .Ring(0.13f, take.Vary(330), Material.Sheet, 0.06f, 0.35f)
            .Drive(2);
    }
}
