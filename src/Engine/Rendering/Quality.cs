namespace CornerOffice.Engine;

/// <summary>How much work goes into a picture.</summary>
/// <param name="Samples">How many points of a pixel are looked at: more make smoother edges.</param>
/// <param name="ShadowSize">How finely shadows are drawn.</param>
/// <param name="Sharpness">The scene's height in pixels, as a share of the picture's. Canvases are always sharp.</param>
/// <param name="IsPlain">Leaves out shadows, dark corners, shine and the finest shapes, for machines without a graphics card.</param>
public sealed record Quality(int Samples, int ShadowSize, float Sharpness = 1, bool IsPlain = false)
{
    /// <summary>The best of the plain levels, which differ only in their sharpness.</summary>
    public const int SharpestPlainLevel = 3;

    /// <summary>The plain level that suits most machines without a graphics card.</summary>
    public const int PlainLevel = 5;

    /// <summary>From the best to the quickest.</summary>
    public static IReadOnlyList<Quality> Levels { get; } =
        [new(4, 2048), new(2, 1024), new(1, 512), Plain(1), Plain(5 / 6f), Plain(2 / 3f), Plain(1 / 2f)];

    [PerRun] private static int _level;

    /// <summary>The player has asked for quick pictures, whatever the machine could draw.</summary>
    [PerRun] public static bool IsPlainWanted;

    /// <summary>The best that this machine is given, as a place in <see cref="Levels"/>.</summary>
    public static int Level { get => _level; set => _level = Mathf.Clamp(value, 0, Levels.Count - 1); }

    public static Quality Current => IsPlainWanted ? Levels[Math.Max(_level, PlainLevel)] : Levels[_level];

    private static Quality Plain(float sharpness) => new(1, 1, sharpness, IsPlain: true);
}
