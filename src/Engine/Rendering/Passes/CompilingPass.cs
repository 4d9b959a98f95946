using System.Diagnostics;

namespace CornerOffice.Engine;

/// <summary>
/// Pass that prepares the looks that solids have in fights. A look is a material with a pattern. Each is drawn once where the camera does
/// not see it. Without a graphics card, the processor compiles a look when it is first drawn, which would hold up a fight for a tenth of
/// a second.
/// </summary>
internal sealed class CompilingPass(SolidsPass solids, SeeThroughPass seeThrough)
{
    /// <summary>The least time that compiling takes. A look that the driver has kept from an earlier run is drawn sooner.</summary>
    private static readonly TimeSpan _quickestCompiling = TimeSpan.FromMilliseconds(30);

    private static readonly Material _lit = new();
    private static readonly Material _figure = new() { shader = "figure" };

    /// <summary>
    /// Looks that fights show, by material and pattern. The first is the mark that warns of a blow. It is never drawn before a fight, so
    /// the time that it takes tells whether the driver has kept the looks.
    /// </summary>
    private static readonly (Material material, bool isSeeThrough, Pattern[] patterns)[] _looks =
    [
        (_figure, true, [Pattern.Fade, Pattern.None]),
        (_figure, false, [Pattern.Screen, Pattern.Planks, Pattern.Lines, Pattern.Stripes]),
        (_lit, true, [Pattern.None, Pattern.Fade, Pattern.Halo, Pattern.Lines]),
        (_lit, false, [Pattern.Books, Pattern.Carpet, Pattern.Facade, Pattern.Lines]),
        (_lit, false, [Pattern.Planks, Pattern.Screen, Pattern.Stripes, Pattern.Tiles]),
    ];

    /// <summary>Draws all looks, or only the first if the driver has kept that one.</summary>
    public void Draw(FrameData data, Camera camera)
    {
        var start = Stopwatch.GetTimestamp();
        var inCamera = Matrix4x4.TRS(camera.Transform.Position, Quaternion.Identity, Vector3.Zero);
        foreach (var (material, isSeeThrough, patterns) in _looks)
            foreach (var pattern in patterns)
            {
                data.Begin(camera);
                data.Add(Solids.Box, inCamera, material, castsShadows: false, isSeeThrough, DrawOrder.Things, pattern);
                solids.Upload(data);
                solids.Draw(data);
                seeThrough.Draw(data, withNearEffects: false);
                if (Stopwatch.GetElapsedTime(start) < _quickestCompiling) return;
            }
    }
}
