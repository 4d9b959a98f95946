namespace CornerOffice.Sounds;

/// <summary>
/// A single speech sound: its length, the resonances of the mouth in hertz, and how much of it is voice, breath and hiss. Letters name
/// the sounds of an invented language.
/// </summary>
internal sealed record Phoneme(float Length, float First, float Second, float Third, float Voice, float Breath = 0, float Hiss = 0,
    float HissLow = 0, float HissHigh = 0)
{
    private static readonly Phoneme _pause = new(0.06f, 500, 1500, 2500, 0);

    private static readonly Dictionary<char, Phoneme> _all = new()
    {
        // Seconds, three resonances in hertz, voice, breath, hiss, and the limits of the hiss in hertz.
        ['a'] = new(0.15f, 750, 1150, 2500, 1),
        ['e'] = new(0.13f, 530, 1840, 2480, 1),
        ['i'] = new(0.12f, 290, 2290, 3010, 0.9f),
        ['o'] = new(0.14f, 520, 860, 2410, 1),
        ['u'] = new(0.13f, 320, 800, 2240, 0.9f),
        ['ä'] = new(0.15f, 690, 1680, 2450, 1),
        ['ö'] = new(0.13f, 480, 1480, 2300, 1),
        ['m'] = new(0.07f, 260, 1000, 2200, 0.45f),
        ['n'] = new(0.06f, 260, 1600, 2600, 0.45f),
        ['l'] = new(0.06f, 330, 1100, 2800, 0.7f),
        ['r'] = new(0.06f, 330, 1100, 1500, 0.7f),
        ['w'] = new(0.07f, 300, 620, 2200, 0.7f),
        ['j'] = new(0.06f, 270, 2150, 3000, 0.7f),
        ['b'] = new(0.05f, 250, 800, 2200, 0.15f),
        ['d'] = new(0.05f, 250, 1700, 2600, 0.15f, 0, 0.15f, 3000, 6000),
        ['g'] = new(0.05f, 250, 1900, 2300, 0.15f, 0, 0.1f, 1500, 3000),
        ['p'] = new(0.07f, 400, 900, 2300, 0, 0.2f, 0.25f, 500, 2500),
        ['t'] = new(0.06f, 400, 1700, 2600, 0, 0, 0.4f, 3500, 8000),
        ['k'] = new(0.07f, 400, 1900, 2400, 0, 0.1f, 0.4f, 1500, 3500),
        ['s'] = new(0.1f, 400, 1700, 2600, 0, 0, 0.5f, 5000, 9500),
        ['z'] = new(0.08f, 300, 1700, 2600, 0.3f, 0, 0.3f, 5000, 9500),
        ['c'] = new(0.1f, 400, 1800, 2500, 0, 0, 0.6f, 2200, 6000),
        ['f'] = new(0.09f, 400, 1100, 2300, 0, 0, 0.2f, 1500, 9000),
        ['v'] = new(0.06f, 300, 1100, 2300, 0.4f, 0, 0.1f, 1500, 9000),
        ['h'] = new(0.08f, 600, 1300, 2500, 0, 1),
    };

    /// <summary>Returns the speech sound of a letter. Any other character is a pause.</summary>
    public static Phoneme Of(char letter) => _all.GetValueOrDefault(letter, _pause);
}
