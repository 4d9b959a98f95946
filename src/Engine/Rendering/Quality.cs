namespace CornerOffice.Engine;

/// <summary>A level of quality, which decides how much work goes into each frame.</summary>
/// <param name="Samples">The samples for each pixel. More of them make smoother edges.</param>
/// <param name="ShadowSize">The width and height of the shadow map in pixels.</param>
/// <param name="Sharpness">
/// The height in pixels at which the scene is drawn, as a share of the screen's height. Canvases are always sharp.
/// </param>
/// <param name="IsPlain">
/// Whether shadows, ambient occlusion, glow and the finest meshes are left out, for machines without a graphics card.
/// </param>
public sealed record Quality(int Samples, int ShadowSize, float Sharpness = 1, bool IsPlain = false)
{
    /// <summary>The index of the best plain level. Plain levels differ only in their sharpness.</summary>
    public const int SharpestPlainLevel = 3;

    /// <summary>The index of the plain level that suits most machines without a graphics card.</summary>
    public const int PlainLevel = 5;

    /// <summary>All levels, from the best to the fastest.</summary>
    public static IReadOnlyList<Quality> Levels { get; } =
        [new(4, 2048), new(2, 1024), new(1, 512), Plain(1), Plain(5 / 6f), Plain(2 / 3f), Plain(1 / 2f)];

    [PerRun] private static int _level;

    /// <summary>Whether the player has asked for the plain quality, even if the machine could do better.</summary>
    [PerRun] public static bool IsPlainWanted;

    /// <summary>The index of the current level in <see cref="Levels"/>.</summary>
    public static int Level { get => _level; set => _level = Mathf.Clamp(value, 0, Levels.Count - 1); }

    public static Quality Current => IsPlainWanted ? Levels[Math.Max(_level, PlainLevel)] : Levels[_level];

    private static Quality Plain(float sharpness) => new(1, 1, sharpness, IsPlain: true);
}
