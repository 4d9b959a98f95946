using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>Darkens corners and the places where things touch. It finds them in the depth buffer of the scene.</summary>
internal sealed class OcclusionPass(GL gl, Programs programs)
{
    /// <summary>The radius in units that is searched around a point when <see cref="AmbientOcclusion.Offset"/> is 1.</summary>
    private const float ReachPerOffset = 3;

    /// <summary>
    /// The factor for <see cref="AmbientOcclusion.BleedingIntensity"/>. The light of the darkest places is multiplied by the ambient
    /// colour, the intensity and this factor.
    /// </summary>
    private const float BleedUnit = 0.1f;

    /// <summary>Darkens the scene. Returns the number of draw calls.</summary>
    public int Draw(Targets targets, Camera camera, AmbientOcclusion settings, Vector4 ambient)
    {
        targets.Scene.CopyTo(targets.Picture, ClearBufferMask.DepthBufferBit);
        gl.Disable(EnableCap.DepthTest);

        targets.Occlusion.Bind();
        var search = programs.Find("picture", "occlusion");
        var half = MathF.Tan(camera.FieldOfView * Mathf.DegToRad / 2);
        search.Set("depths", 0);
        search.Set("lens", new Vector4(half * camera.Aspect, half, camera.Near, camera.Far));
        search.Set("search", new Vector4(settings.Offset * ReachPerOffset, settings.Bias, settings.Intensity, settings.Exponent));
        targets.Picture.UseDepth(0);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);

        targets.Scene.Bind();
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.DstColor, BlendingFactor.Zero);
        var darken = programs.Find("picture", "occlude");
        darken.Set("occlusion", 0);
        darken.Set("texel", new Vector2(1f / targets.Occlusion.Width, 1f / targets.Occlusion.Height));
        darken.Set("shade", ambient * (settings.BleedingIntensity * BleedUnit));
        targets.Occlusion.UseColor(0);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.Disable(EnableCap.Blend);
        gl.Enable(EnableCap.DepthTest);
        return 2;
    }
}
