using System.Diagnostics;

namespace CornerOffice.Engine;

/// <summary>
/// Draws each look of a solid once, where the camera does not see it. A processor that draws compiles a look when it first meets it, and
/// would hold up a fight for a tenth of a second.
/// </summary>
internal sealed class CompilingPass(SolidsPass solids, SeeThroughPass seeThrough)
{
    /// <summary>What the driver has kept from an earlier run is there sooner.</summary>
    private static readonly TimeSpan _quickestCompiling = TimeSpan.FromMilliseconds(30);

    private static readonly Material _lit = new();
    private static readonly Material _figure = new() { shader = "figure" };

    /// <summary>The first is the warning before a blow, which no scene shows before there is a fight.</summary>
    private static readonly (Material material, bool isSeeThrough, Pattern[] patterns)[] _looks =
    [
        (_figure, true, [Pattern.Fade, Pattern.None]),
        (_figure, false, [Pattern.Screen, Pattern.Planks, Pattern.Lines, Pattern.Stripes]),
        (_lit, true, [Pattern.None, Pattern.Fade, Pattern.Halo, Pattern.Lines]),
        (_lit, false, [Pattern.Books, Pattern.Carpet, Pattern.Facade, Pattern.Lines]),
        (_lit, false, [Pattern.Planks, Pattern.Screen, Pattern.Stripes, Pattern.Tiles]),
    ];

    /// <summary>Ends after the first look if the driver has kept that one, and so all.</summary>
    public void Draw(FrameData data, Camera camera)
    {
        var start = Stopwatch.GetTimestamp();
        var inCamera = Matrix4x4.TRS(camera.Transform.Position, Quaternion.Identity, Vector3.Zero);
        foreach (var (material, isSeeThrough, patterns) in _looks)
            foreach (var pattern in patterns)
            {
                data.Begin(camera);
                data.Add(Solids.Box, inCamera, material, castsShadows: false, isSeeThrough, DrawTurn.Things, pattern);
                solids.Upload(data);
                solids.Draw(data);
                seeThrough.Draw(data, withNearEffects: false);
                if (Stopwatch.GetElapsedTime(start) < _quickestCompiling) return;
            }
    }
}
