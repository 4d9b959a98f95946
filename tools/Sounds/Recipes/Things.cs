/*
 * Makes impacts and breakages from a few kinds of layer: rings for the body of the material,
 * thumps for its weight and short noises for the contact. Simple knocks place these at or near
 * time zero, while breakages scatter many small ones with random starts and let the later ones
 * fade. Recipes are also building blocks: Collapse mixes whole takes of wood, cardboard and paper,
 * so a change to one of those alters it too. Drive comes after the layers it should roughen, and
 * Room, where used, comes last.
 */
using static CornerOffice.Sounds.Shapes;

namespace CornerOffice.Sounds;

/// <summary>Furniture and fittings that are bumped into, dropped or broken.</summary>
internal static class Things
{
    /// <summary>
    /// For each kind of sound: its name, the number of recordings, their loudness in LUFS, and the method that makes one.
    /// </summary>
    public static readonly Family[] All =
    [
        new("Glass Break", 3, -12, GlassBreak),
        new("Glass Crack", 3, -17, GlassCrack),
        new("Wood Break", 4, -15, WoodBreak),
        new("Carton Break", 3, -19, CartonBreak),
        new("Collapse", 2, -15, Collapse),
        new("Wood Knock", 5, -20, WoodKnock),
        new("Metal Knock", 5, -20, MetalKnock),
        new("Plastic Knock", 4, -21, PlasticKnock),
        new("Mug Knock", 3, -22, MugKnock),
        new("Cardboard Knock", 3, -22, CardboardKnock),
        new("Paper", 5, -25, Paper),
        new("Switch", 3, -22, Switch),
        new("Bubble Pop", 4, -22, BubblePop),
    ];

    /// <summary>A crack, then shards that each ring as they land.</summary>
    private static Take GlassBreak(int seed)
    {
        var take = new Take(2.2f, seed).Noise(0, 1500, 16000, 0.012f, 1.6f, 0.0003f).Thump(0, 320, 180, 0.01f, 0.03f, 0.7f)
            .Noise(0, 300, 1500, 0.02f, 0.7f);
        for (var shard = 0; shard < 90; shard++)
        {
            // The first 30 shards burst out within 0.05 s. The logarithm crowds the others early
            // and thins them out later: a draw of 0.5 lands at 0.23 s, and the lowest, 0.02, at
            // about 1.14 s. That lower bound keeps the logarithm finite and the last shards well
            // inside the 2.2 s.
            var at = shard < 30 ? take.Draw(0, 0.05f) : 0.04f - 0.28f * MathF.Log(take.Draw(0.02f, 1));
            var fading = MathF.Exp(-at * 1.9f);
            take.Ring(at, take.Draw(1700, 6800), Material.Glass, take.Draw(0.012f, 0.11f), 0.34f * fading * take.Draw(0.2f, 1), 0.0002f);
            if (shard % 3 == 0) take.Noise(at, 4000, 14000, 0.003f, 0.4f * fading, 0.0002f);
        }
        return take.Drive(1.4f).Room(0.5f, 0.12f, 0.8f);
    }

    private static Take GlassCrack(int seed)
    {
        var take = new Take(0.6f, seed).Thump(0, 380, 210, 0.008f, 0.02f, 0.5f);
        for (var line = 0; line < 10; line++)
        {
            // The ring and the click of a line share one start, so that they are heard as a single
            // crack.
            var at = take.Draw(0, 0.09f);
            take.Ring(at, take.Draw(2200, 6500), Material.Glass, take.Draw(0.01f, 0.03f), take.Draw(0.2f, 0.7f), 0.0002f)
                .Noise(at, 3000, 13000, 0.002f, 0.7f, 0.0002f);
        }
        return take.Drive(1.3f);
    }

    /// <summary>A hollow thud, and cardboard that tears.</summary>
    private static Take CartonBreak(int seed)
    {
        var take = new Take(0.45f, seed);
        var length = take.Draw(0.2f, 0.3f);
        // Here at counts from the start of the take. The factor 1 - 2.5 * at would turn negative
        // after 0.4 s, but the tearing ends by 0.02 + 0.3 = 0.32 s, where it is still 0.2. Keep
        // this in mind before drawing a greater length.
        return take.Ring(0, take.Vary(190), Material.Hollow, 0.035f, 0.9f).Noise(0, 200, 1800, 0.02f, 0.9f)
            .Repeat(0.02f, length, _ => 170, at => take.Noise(at, 700, 4500, 0.002f, take.Draw(0.1f, 0.6f) * (1 - 2.5f * at)), 0.7f)
            .Drive(1.6f);
    }

    private static Take WoodBreak(int seed)
    {
        var take = new Take(1.2f, seed).Thump(0, 190, 75, 0.015f, 0.06f, 0.8f).Noise(0, 250, 2600, 0.025f, 1.2f, 0.0006f);
        for (var splinter = 0; splinter < 22; splinter++)
        {
            // Splinters come thick at first and then thin out. The lowest draw, 0.05, gives the
            // latest start, about 0.27 s, where the fading factor has dropped to about 0.26.
            var at = -0.09f * MathF.Log(take.Draw(0.05f, 1));
            take.Ring(at, take.Draw(350, 1900), Material.Wood, take.Draw(0.008f, 0.035f), 0.7f * MathF.Exp(-at * 5) * take.Draw(0.3f, 1))
                .Noise(at, 1200, 7500, 0.003f, 0.4f, 0.0003f);
        }
        return take.Drive(1.8f).Room(0.35f, 0.12f);
    }

    /// <summary>A shelf breaks, and its load falls down piece by piece.</summary>
    private static Take Collapse(int seed)
    {
        var take = new Take(2.6f, seed).Mix(WoodBreak(seed + 1));
        for (var piece = 0; piece < 13; piece++)
        {
            var at = take.Draw(0.12f, 1.3f);
            var strength = take.Draw(0.3f, 0.9f) * MathF.Exp(-at);
            // Only the chosen knock is made. Its seed moves by 3 for each piece, so that two
            // pieces of the same material still differ. The latest piece starts at 1.3 s and is
            // 0.5 s long, which leaves time for it to end within the 2.6 s.
            take.Mix(take.Chance(0.5f) ? WoodKnock(seed + piece * 3) : CardboardKnock(seed + piece * 3), at, strength);
        }
        return take.Mix(Paper(seed + 5), 0.4f, 0.3f).Mix(Paper(seed + 6), 0.9f, 0.25f).Drive(1.4f).Room(0.45f, 0.12f);
    }

    private static Take WoodKnock(int seed)
    {
        var take = new Take(0.5f, seed);
        var pitch = take.Vary(270, 0.25f);
        return take
            .Ring(0, pitch, Material.Wood, 0.05f, 0.9f)
            .Thump(0, 190, 100, 0.01f, 0.025f, 0.5f)
            .Noise(0, 500, 3800, 0.007f, 0.9f, 0.0005f)
            .Drive(1.4f);
    }

    private static Take MetalKnock(int seed)
    {
        var take = new Take(0.9f, seed);
        // Both rings use this one pitch, so the interval of 2.4 between them stays the same
        // however the knock varies: 310 goes with 744.
        var pitch = take.Vary(310, 0.3f);
        return take
            .Ring(0, pitch, Material.Sheet, 0.13f, 0.7f)
            .Ring(0, pitch * 2.4f, Material.Metal, 0.09f, 0.35f)
            .Noise(0, 800, 7000, 0.006f, 0.9f, 0.0004f)
            .Thump(0, 180, 110, 0.01f, 0.02f, 0.4f)
            .Drive(1.3f);
    }

    private static Take PlasticKnock(int seed)
    {
        var take = new Take(0.4f, seed);
        return take
            .Ring(0, take.Vary(640, 0.3f), Material.Plastic, 0.02f, 0.9f)
            .Noise(0, 900, 5500, 0.006f, 0.9f, 0.0004f)
            .Ring(take.Draw(0.03f, 0.06f), take.Vary(820, 0.2f), Material.Plastic, 0.012f, 0.35f)
            .Thump(0, 230, 150, 0.01f, 0.012f, 0.3f);
    }

    private static Take MugKnock(int seed)
    {
        var take = new Take(0.6f, seed);
        return take
            .Ring(0, take.Vary(1450, 0.15f), Material.Glass, 0.07f, 0.8f)
            .Noise(0, 1500, 8000, 0.004f, 0.7f, 0.0003f)
            .Thump(0, 280, 190, 0.01f, 0.012f, 0.4f);
    }

    private static Take CardboardKnock(int seed)
    {
        var take = new Take(0.5f, seed);
        return take
            .Ring(0, take.Vary(150, 0.2f), Material.Hollow, 0.035f, 0.8f)
            .Noise(0, 250, 2200, 0.018f, 1, 0.001f)
            .Noise(0.03f, 1500, 5500, 0.02f, 0.2f, 0.01f);
    }

    /// <summary>A sheet that is picked up, or a stack that slides.</summary>
    private static Take Paper(int seed)
    {
        var take = new Take(0.6f, seed);
        // The lower edge also sets the pitches of the whip, so the sweep and the rustling vary
        // together. It is at most 2600, which stays below the upper edge of at least 6000 that is
        // drawn for each grain.
        var (low, length) = (take.Draw(1500, 2600), take.Draw(0.18f, 0.34f));
        take.Whip(0, length, low, low * 2.2f, low * 1.4f, 0.3f, 0.8f, 0.4f);
        // Swell gets a span that is 0.03 s longer than the rustling, so the last grains, at up to
        // length + 0.01, still lie inside it.
        return take.Repeat(0.01f, length, _ => 190,
            at => take.Noise(at, low, take.Draw(6000, 12000), take.Draw(0.001f, 0.004f), take.Draw(0.05f, 0.5f) * Swell(at, length + 0.03f),
                0.0005f), 0.8f);
    }

    private static Take Switch(int seed)
    {
        var take = new Take(0.3f, seed);
        // Two clicks make one switch: the press at 0, and a lower, duller one 0.035 s later. The
        // thump has to start together with the second click to give it weight.
        return take
            .Ring(0, take.Vary(1900, 0.15f), Material.Plastic, 0.008f, 0.8f)
            .Noise(0, 1500, 8000, 0.002f, 0.8f, 0.0002f)
            .Ring(0.035f, take.Vary(1300, 0.15f), Material.Plastic, 0.01f, 0.6f)
            .Thump(0.035f, 240, 170, 0.01f, 0.012f, 0.4f);
    }

    /// <summary>A bubble of packing film that bursts.</summary>
    private static Take BubblePop(int seed)
    {
        var take = new Take(0.2f, seed);
        // The burst drops from 1.8 times this pitch down to it, for example from 1116 to 620.
        var pitch = take.Vary(620, 0.3f);
        return take
            .Thump(0, pitch * 1.8f, pitch, 0.004f, 0.011f, 0.9f, 0.0003f)
            .Noise(0, 1200, 9000, 0.003f, 0.9f, 0.0002f)
            .Noise(0.004f, 2500, 7000, 0.012f, 0.12f);
    }
}
