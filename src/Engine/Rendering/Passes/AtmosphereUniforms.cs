namespace CornerOffice.Engine;

/// <summary>
/// Fills in a frame's ambient light, its fog, and the global shader values. The global <c>FogColor</c> is the colour of the haze in front
/// of the back wall, not of the fog.
/// </summary>
internal static class AtmosphereUniforms
{
    public static void Fill(ref FrameBlock block)
    {
        block.Ambient = Linear(RenderSettings.AmbientLight);
        block.FogColor = FrameData.Row((Vector3)Linear(RenderSettings.FogColor), RenderSettings.Fog ? 1 : 0);
        var fogStart = RenderSettings.FogStart + RenderSettings.ClearDistance;
        block.FogRange = new(fogStart, MathF.Max(RenderSettings.FogEnd + RenderSettings.ClearDistance, fogStart + 0.01f), 0, 0);
        block.LevelColor = Global("LevelColor", Color.White);
        block.DepthColor = Global("FogColor", Color.White);
        var fogDistance = MathF.Max(Global("FogDistance", Color.White).X, 0.01f);
        block.DepthRange = new(Global("FogStart", Color.Clear).X, fogDistance, Global("FogMultiplier", Color.Clear).X, 0);
        block.UpwardColor = Global("UpwardColor", Color.Black);
        block.PosterColor = Global("PosterEmissionColor", Color.Black);
    }

    /// <summary>Returns a colour as linear amounts of light.</summary>
    public static Vector4 Linear(Color color) => new(Linear(color.R), Linear(color.G), Linear(color.B), color.A);

    private static float Linear(float channel) => MathF.Pow(MathF.Max(channel, 0), 2.2f);
    private static Vector4 Global(string name, Color otherwise) => Shader.TryGetGlobal(name, out var value) ? value : otherwise;
}
