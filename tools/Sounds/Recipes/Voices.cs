/*
 * Lets invented syllables be spoken, screamed or sobbed by a random or a fixed speaker. A typical
 * recipe draws a Speaker and a text from its own Take, has the speaker say the text along two
 * curves, and mixes the result back into that Take. The first curve bends the pitch as a multiple
 * of the speaker's own, and the second shapes the loudness. Kiss and Bite use no speaker and are
 * built from noise and thumps. Murmur opens the chatter to other classes, so changes to it also
 * reach the office crowd.
 */
namespace CornerOffice.Sounds;

/// <summary>The voices of the staff, who speak an invented language, and of a goat.</summary>
internal static class Voices
{
    private static readonly string[] _efforts = ["huaa", "hjaa", "häää", "hoaa", "jaah", "huui"];
    private static readonly string[] _pains = ["au", "uff", "oah", "ähk", "aui", "ouw", "ngah"];
    /// <summary>
    /// Each word starts with a consonant and ends with a vowel, so that any two can be joined
    /// without a space and still be spoken, as in "badakeli".
    /// </summary>
    private static readonly string[] _words = ["bada", "keli", "moru", "finsa", "hobi", "tenno", "gila", "pläka", "wusi", "dobre", "sali",
        "jemo", "rika", "nolu"];

    public static readonly Family[] All =
    [
        new("Effort", 6, -19, Effort),
        new("Hurt", 7, -18, Hurt),
        new("Startled", 4, -19, Startled),
        new("Panic", 5, -17, Panic),
        new("Death", 5, -17, Death),
        new("Death Scream", 4, -15, DeathScream),
        new("Fall Scream", 3, -16, FallScream),
        new("Relief", 3, -21, Relief),
        new("Shout", 4, -16, Shout),
        new("Chatter", 8, -20, Chatter),
        new("Weep", 3, -20, Weep),
        new("Laugh", 3, -19, Laugh),
        new("Choke", 1, -22, Choke, true),
        new("Kiss", 2, -21, Kiss),
        new("Bite", 3, -19, Bite),
        new("Goat", 3, -17, Goat),
    ];

    /// <summary>Returns a random voice of the staff, man or woman, large or small.</summary>
    private static Speaker Anybody(Take random, float strain = 0.1f, float breath = 0.06f) => random.Chance(0.5f)
        ? new(random.Draw(105, 150), random.Draw(0.95f, 1.06f), breath, strain)
        : new(random.Draw(185, 240), random.Draw(1.12f, 1.22f), breath, strain);

    /// <summary>
    /// The cast cuts off the fraction, and the 0.001 keeps the index in range even if the upper
    /// limit itself is drawn: for 6 choices, 5.999 becomes 5. The list must not be empty, because
    /// index 0 would then fail.
    /// </summary>
    private static T Any<T>(Take random, IReadOnlyList<T> choices) => choices[(int)random.Draw(0, choices.Count - 0.001f)];

    /// <summary>
    /// The points are pairs of position and value. The callers give them in rising order, from 0
    /// for the start of the utterance to 1 for its end.
    /// </summary>
    private static AnimationCurve Curve(params (float, float)[] points) => AnimationCurve.Through(points);

    private static Take Effort(int seed)
    {
        var take = new Take(0.8f, seed);
        // Arguments are evaluated from left to right, so the speaker is drawn first, then the
        // text, then the peak of the pitch. Another order would hand the random values to other
        // uses and change the recordings.
        return take.Mix(Anybody(take, 0.45f, 0.12f).Say(Any(take, _efforts), seed,
            Curve((0, 1.1f), (0.35f, take.Draw(1.5f, 1.8f)), (1, 0.95f)), Curve((0, 0.7f), (0.4f, 1), (0.8f, 0.6f), (1, 0)), 1.5f));
    }

    private static Take Hurt(int seed)
    {
        var take = new Take(0.9f, seed);
        return take.Mix(Anybody(take, 0.5f, 0.1f).Say(Any(take, _pains), seed,
            Curve((0, 1.9f), (0.15f, take.Draw(2, 2.4f)), (1, 0.9f)), Curve((0, 1), (0.5f, 0.9f), (1, 0)), take.Draw(0.9f, 1.2f)));
    }

    private static Take Startled(int seed)
    {
        var take = new Take(1, seed);
        // The pitch keeps climbing to the very end, unlike in the cries of pain, which makes it
        // sound surprised.
        return take.Mix(Anybody(take, 0.2f, 0.15f).Say(Any(take, ["huoa", "wuah", "ohohu", "hii"]), seed,
            Curve((0, 1.2f), (0.5f, take.Draw(1.7f, 2)), (1, 2.3f)), Curve((0, 0.5f), (0.3f, 1), (1, 0)), 1.15f));
    }

    private static Take Panic(int seed)
    {
        var take = new Take(2, seed);
        // The text is drawn before the speaker here. The pitch then zigzags, and its peaks rise
        // from 2.4 to 2.6 to 2.7 while its dips rise as well, so the panic grows.
        var text = Any(take, ["wawawawawaaa", "aaiaiaiaiaiai", "hohohohohoaa", "lalalalaliiii", "oioioioioioo"]);
        return take.Mix(Anybody(take, 0.4f, 0.1f).Say(text, seed,
            Curve((0, 1.9f), (0.2f, 2.4f), (0.4f, 2), (0.6f, 2.6f), (0.8f, 2.2f), (1, 2.7f)), Curve((0, 0.8f), (0.8f, 1), (1, 0)), 1.35f));
    }

    private static Take Death(int seed)
    {
        var take = new Take(2, seed);
        // The pitch sinks below the speaker's normal one: a voice of 110 ends at 0.6 * 110 = 66.
        return take.Mix(Anybody(take, 0.55f, 0.15f).Say(Any(take, ["uaaööh", "oouuhh", "äägöh", "uhuääh", "aaruuh"]), seed,
            Curve((0, 1.7f), (0.2f, 1.9f), (0.6f, 1.1f), (1, 0.6f)), Curve((0, 1), (0.5f, 0.8f), (1, 0)), 0.8f)).Room(0.3f, 0.06f);
    }

    private static Take DeathScream(int seed)
    {
        var take = new Take(2.4f, seed);
        return take.Mix(Anybody(take, 0.75f, 0.15f).Say(Any(take, ["waaaaaah", "uaaaaaah", "aaaaaaooh", "näaaaaah"]), seed,
            Curve((0, 1.6f), (0.12f, 3.1f), (0.5f, 2.8f), (0.8f, 2.2f), (1, 1.1f)),
            Curve((0, 0.7f), (0.15f, 1), (0.75f, 0.9f), (1, 0)), 0.95f)).Room(0.6f, 0.08f);
    }

    /// <summary>Somebody falls out of the window. The voice gets lower and further away.</summary>
    private static Take FallScream(int seed)
    {
        var take = new Take(2.8f, seed);
        return take.Mix(Anybody(take, 0.5f, 0.1f).Say("waaaaaaaaaaaah", seed,
            Curve((0, 2), (0.1f, 3), (0.4f, 2.7f), (1, 1.2f)), Curve((0, 0.8f), (0.1f, 1), (0.4f, 0.6f), (1, 0)), 0.95f)).Room(1.2f, 0.12f);
    }

    private static Take Relief(int seed)
    {
        var take = new Take(1.6f, seed);
        // No strain and a breath of 0.5, the most in this class, turn the voice into a sigh.
        return take.Mix(Anybody(take, 0, 0.5f).Say(Any(take, ["hhuuuh", "pfuuuh", "hhaaah"]), seed,
            Curve((0, 1.3f), (0.4f, 1.05f), (1, 0.75f)), Curve((0, 0.6f), (0.3f, 1), (1, 0)), 0.75f));
    }

    private static Take Shout(int seed)
    {
        var take = new Take(1.4f, seed);
        return take.Mix(Anybody(take, 0.6f).Say(Any(take, ["hei", "oijee", "gadabaa", "neinjaa"]), seed,
            Curve((0, 1.6f), (0.3f, 2.3f), (1, 1.5f)), Curve((0, 0.9f), (0.6f, 1), (1, 0)), 0.95f)).Room(0.5f, 0.1f);
    }

    /// <summary>Returns the chatter of one voice, for mixing into a crowd.</summary>
    public static Take Murmur(int seed) => Chatter(seed);

    private static Take Chatter(int seed)
    {
        var take = new Take(2.4f, seed);
        // The cast turns the draw into 3, 4 or 5 words, and words may repeat. Select is lazy, so
        // the words are drawn only while Join runs, after the separator and the count. About three
        // in ten takes put spaces between the words, and the others run them together.
        var text = string.Join(take.Chance(0.3f) ? "  " : "", Enumerable.Range(0, (int)take.Draw(3, 5.9f)).Select(_ => Any(take, _words)));
        // A question ends high, at 1.7 times the speaker's pitch, and a statement falls to 0.75.
        var isQuestion = take.Chance(0.35f);
        return take.Mix(Anybody(take).Say(text, seed,
            Curve((0, 1.1f), (0.2f, take.Draw(1.2f, 1.5f)), (0.45f, 1), (0.65f, take.Draw(1.1f, 1.35f)), (1, isQuestion ? 1.7f : 0.75f)),
            Curve((0, 0.9f), (0.5f, 1), (0.9f, 0.8f), (1, 0)), take.Draw(1.15f, 1.5f)));
    }

    private static Take Weep(int seed)
    {
        var take = new Take(2.6f, seed);
        return take.Mix(Anybody(take, 0.15f, 0.3f).Say("hu hu huhuu uuhuuu", seed,
            Curve((0, 1.9f), (0.2f, 1.6f), (0.4f, 1.9f), (0.6f, 1.5f), (0.75f, 1.8f), (1, 1)), Curve((0, 0.8f), (0.6f, 1), (1, 0)), 1.1f));
    }

    private static Take Laugh(int seed)
    {
        var take = new Take(2, seed);
        // The loudness ends at 0.2 and not at 0, so the last syllable is still heard.
        return take.Mix(Anybody(take, 0.25f, 0.2f).Say(Any(take, ["hahahaha", "hehehehe", "hohohoho"]), seed,
            Curve((0, 1.5f), (0.15f, 1.9f), (1, 1.05f)), Curve((0, 0.8f), (0.2f, 1), (1, 0.2f)), 1.3f));
    }

    /// <summary>Somebody is choked. The sound is a loop that plays as long as the hand holds on.</summary>
    private static Take Choke(int seed)
    {
        var take = new Take(2.4f, seed, true);
        var victim = new Speaker(130, 1, 0.35f, 0.7f);
        // The start time also shifts the seed, by 0, 4, 10 and 16, so that the gasps differ from
        // each other. The last one starts at 1.6 s, which leaves it 0.8 s before the loop of 2.4 s
        // begins again.
        foreach (var (at, text) in new[] { (0f, "gäk"), (0.45f, "kghö"), (1.05f, "ähk"), (1.6f, "gghkö") })
            take.Mix(victim.Say(text, seed + (int)(at * 10), Curve((0, 1.3f), (0.5f, take.Draw(1.5f, 1.9f)), (1, 1.1f)),
                Curve((0, 0.6f), (0.4f, 1), (1, 0)), 1.1f), at);
        // Muffling comes last, so it dulls the four gasps together.
        return take.Muffle(2600);
    }

    private static Take Kiss(int seed)
    {
        var take = new Take(0.5f, seed);
        // Closed lips draw in air, and then open.
        return take
            .Whip(0, 0.13f, 1800, take.Vary(3600), 4800, 0.35f, 4, 0.8f)
            .Thump(0.13f, 700, take.Vary(1700), 0.008f, 0.012f, 0.9f)
            .Noise(0.13f, 1200, 5000, 0.006f, 0.8f, 0.0005f);
    }

    private static Take Bite(int seed)
    {
        var take = new Take(0.6f, seed);
        // The lower edge is at most 2000 and the upper at least 4000, so the random bands cannot
        // turn upside down.
        for (var crumb = 0; crumb < 9; crumb++)
            take.Noise(take.Draw(0, 0.11f), take.Draw(900, 2000), take.Draw(4000, 9000), 0.004f, take.Draw(0.4f, 1), 0.0004f);
        return take.Thump(0, 300, 140, 0.01f, 0.02f, 0.6f).Noise(0.02f, 500, 2000, 0.02f, 0.6f).Drive(1.5f);
    }

    private static Take Goat(int seed)
    {
        var take = new Take(1.5f, seed);
        // Built by hand, because the pitch of 280 to 360 lies above the range of the staff, which
        // ends at 240.
        var goat = new Speaker(take.Draw(280, 360), 1.25f, 0.1f, 0.55f);
        return take.Mix(goat.Say("määhähähähähä", seed,
            Curve((0, 1), (0.3f, 1.25f), (1, 0.85f)), Curve((0, 0.8f), (0.3f, 1), (1, 0.1f)), 2.2f));
    }
}
