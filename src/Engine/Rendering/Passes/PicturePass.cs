using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>
/// Turns the light of the scene into the finished picture. First it adds a glow around bright things, except at the plain quality. Then
/// tone mapping turns amounts of light into colours.
/// </summary>
internal sealed class PicturePass(GL gl, Programs programs)
{
    private const float BrightEnoughToShine = 1;

    /// <summary>Draws the finished picture. Returns the number of draw calls.</summary>
    public int Draw(Targets targets, in PostProcessing look)
    {
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        if (targets.Quality.IsPlain)
        {
            Finish(targets, targets.Scene, targets.Resolved, look);
            Enlarge(targets);
            return 3;
        }
        var calls = Resolve(targets) + Spread(targets);
        Finish(targets, targets.Resolved, targets.Picture, look);
        return calls + 1;
    }

    public static void SetGrading(GlProgram program, in PostProcessing look)
    {
        program.Set("grade", AtmosphereUniforms.Linear(look.Tint) with { W = look.Exposure });
        program.Set("amounts", new Vector4(look.Bloom, look.Vignette, look.Contrast, look.Saturation));
    }

    /// <summary>Turns amounts of light into colours for the screen.</summary>
    private void Finish(Targets targets, GlTarget light, GlTarget colors, in PostProcessing look)
    {
        var finish = programs.Find("picture", "finish");
        finish.Set("scene", 0);
        finish.Set("shine", 1);
        SetGrading(finish, look);
        targets.Bloom[0].UseColor(1);
        Pass(finish, light, colors);
    }

    /// <summary>
    /// Enlarges the scene of the plain quality to the size of the picture, and smooths its edges. Its colours are already final, because
    /// computing them takes less time before the scene is enlarged.
    /// </summary>
    private void Enlarge(Targets targets)
    {
        var soften = programs.Find("picture", "soften");
        soften.Set("source", 0);
        Pass(soften, targets.Resolved, targets.Softened);

        targets.Picture.Bind();
        programs.Find("enlarge", "enlarge").Set("source", 0);
        targets.Softened.UseColor(0);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 6);
    }

    /// <summary>
    /// Smooths the edges of the scene. If each pixel has several samples, it gets their average. If it has only one, jagged edges are
    /// searched for in the picture and blurred. Returns the number of draw calls.
    /// </summary>
    private int Resolve(Targets targets)
    {
        if (targets.Quality.Samples > 1)
        {
            targets.Scene.CopyTo(targets.Resolved, ClearBufferMask.ColorBufferBit);
            return 0;
        }
        var smooth = programs.Find("picture", "smooth");
        smooth.Set("source", 0);
        Pass(smooth, targets.Scene, targets.Resolved);
        return 1;
    }

    /// <summary>
    /// Makes the glow: copies the bright parts to smaller and smaller pictures, then adds these up from the smallest. Returns the number
    /// of draw calls.
    /// </summary>
    private int Spread(Targets targets)
    {
        var bloom = targets.Bloom;
        var source = targets.Resolved;
        var shrink = programs.Find("picture", "shrink");
        shrink.Set("source", 0);
        for (var i = 0; i < bloom.Count; i++)
        {
            shrink.Set("threshold", i == 0 ? BrightEnoughToShine : 0);
            Pass(shrink, source, bloom[i]);
            source = bloom[i];
        }

        var grow = programs.Find("picture", "grow");
        grow.Set("source", 0);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.One);
        for (var i = bloom.Count - 1; i > 0; i--) Pass(grow, bloom[i], bloom[i - 1]);
        gl.Disable(EnableCap.Blend);
        return bloom.Count * 2 - 1;
    }

    private void Pass(GlProgram program, GlTarget from, GlTarget to)
    {
        to.Bind();
        program.Set("texel", new Vector2(1f / from.Width, 1f / from.Height));
        from.UseColor(0);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }
}
