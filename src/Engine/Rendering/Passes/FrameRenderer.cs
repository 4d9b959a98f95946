using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>Draws frames with OpenGL, one pass after the other.</summary>
internal sealed class FrameRenderer : IDisposable
{
    // The maximum number of pixels in a picture. A larger one would fill the memory of most graphics cards.
    private const float MaxPixels = 7680 * 4320;

    private readonly GL _gl;
    private readonly Programs _programs;
    private readonly Images _images;
    private readonly SolidsPass _solids;
    private readonly EffectsPass _effects;
    private readonly OcclusionPass _occlusion;
    private readonly SeeThroughPass _seeThrough;
    private readonly CompilingPass _compiling;
    private readonly PicturePass _picture;
    private readonly UIPass _ui;
    private readonly FrameData _data = new();
    private readonly uint _block;
    private readonly uint _noArrays;
    private readonly int _longestSide;
    private Targets? _targets;

    public FrameRenderer(GL gl)
    {
        _gl = gl;
        _programs = new(gl);
        _images = new(gl);
        _solids = new(gl, _programs, _images);
        _effects = new(gl, _programs, _images);
        _occlusion = new(gl, _programs);
        _seeThrough = new(gl, _solids, _effects);
        _compiling = new(_solids, _seeThrough);
        _picture = new(gl, _programs);
        _ui = new(gl, _programs, _images);
        _block = gl.GenBuffer();
        _noArrays = gl.GenVertexArray();
        _longestSide = gl.GetInteger(GetPName.MaxTextureSize);
    }

    public int DrawCalls { get; private set; }
    public int Triangles => _solids.Triangles;

    /// <summary>
    /// Draws what all cameras show, then the canvases. Returns the finished picture, which also has the depths of the scene, except at
    /// the plain quality. The picture is smaller than asked for if it would exceed <see cref="MaxPixels"/> or the longest side that the
    /// graphics card allows.
    /// </summary>
    public GlTarget Draw(int width, int height)
    {
        var shrinking = Math.Min((float)_longestSide / Math.Max(width, height), MathF.Sqrt(MaxPixels / width / height));
        if (shrinking < 1) (width, height) = (Math.Max((int)(width * shrinking), 1), Math.Max((int)(height * shrinking), 1));
        var targets = TargetsFor(width, height);
        DrawCalls = _solids.Triangles = 0;
        _images.BeginFrame();
        if (Camera.Active.Count > 0) DrawScene(targets);
        targets.Picture.Bind();
        if (Camera.Active.Count == 0) Wipe(Color.Black, ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        DrawCalls += _ui.Draw(targets);
        return targets.Picture;
    }

    public void Dispose()
    {
        _targets?.Dispose();
        _solids.Dispose();
        _effects.Dispose();
        _ui.Dispose();
        _images.Dispose();
        _programs.Dispose();
        _gl.DeleteBuffer(_block);
        _gl.DeleteVertexArray(_noArrays);
    }

    private void DrawScene(Targets targets)
    {
        targets.Scene.Bind();
        Wipe(Color.Black, ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        if (Graphics.CompilesAhead && targets.Quality.IsPlain)
        {
            _gl.Enable(EnableCap.DepthTest);
            _compiling.Draw(_data, Camera.Active[0]);
        }
        var look = PostProcessing.Blend();
        for (var i = 0; i < Camera.Active.Count; i++)
            Draw(Camera.Active[i], targets, withNearEffects: !targets.Quality.IsPlain || i < Camera.Active.Count - 1);

        if (!targets.Quality.IsPlain) targets.Scene.CopyTo(targets.Picture, ClearBufferMask.DepthBufferBit);
        _gl.BindVertexArray(_noArrays);
        DrawCalls += _picture.Draw(targets, look);
        if (targets.Quality.IsPlain) DrawSharpEffects(targets, look);
    }

    /// <summary>
    /// Draws the near effects onto the finished picture. These are the sparks, ribbons, images and letters in the scene, but not a distant
    /// backdrop such as the sky. At the plain quality, the scene itself would be too coarse for them.
    /// </summary>
    private void DrawSharpEffects(Targets targets, in PostProcessing look)
    {
        var program = _programs.Find("effects", "effects", ShaderParts.Sharp);
        PicturePass.SetGrading(program, look);
        targets.UseDepths(program);
        _effects.AreSharp = true;
        DrawCalls += _seeThrough.DrawNearEffects(_data);
        _effects.AreSharp = false;
    }

    private void Draw(Camera camera, Targets targets, bool withNearEffects)
    {
        Graphics.BeforeCulling?.Invoke(camera);
        Gather(camera);
        Graphics.BeforeRendering?.Invoke(camera);

        _solids.Upload(_data);
        UploadBlock();
        _gl.FrontFace(FrontFaceDirection.CW);
        _gl.Enable(EnableCap.CullFace);
        _gl.Enable(EnableCap.DepthTest);
        if (_data.CastsShadows) DrawShadows(targets);

        targets.Scene.Bind();
        Wipe(camera.Background, camera.Clear == CameraClear.Color
            ? ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit
            : ClearBufferMask.DepthBufferBit);
        targets.Shadow.UseDepth(0);
        DrawCalls += _solids.Draw(_data);
        if (camera.Occlusion is { } occlusion && !targets.Quality.IsPlain)
        {
            _gl.BindVertexArray(_noArrays);
            DrawCalls += _occlusion.Draw(targets, camera, occlusion, _data.Block.Ambient);
            targets.Shadow.UseDepth(0);
        }
        DrawCalls += _seeThrough.Draw(_data, withNearEffects);
        Graphics.AfterRendering?.Invoke(camera);
    }

    private void Gather(Camera camera)
    {
        _data.Begin(camera);
        var seen = camera.CullingMask;
        foreach (var renderer in Renderer.Active)
            if (seen.Contains(renderer.GameObject.Layer)) renderer.Draw(_data);
        Graphics.DebugDrawings.Draw(_data, camera);
    }

    private void DrawShadows(Targets targets)
    {
        targets.Shadow.Bind();
        Wipe(Color.Black, ClearBufferMask.DepthBufferBit);
        _gl.Enable(EnableCap.DepthClamp);
        DrawCalls += _solids.DrawShadows(_data);
        _gl.Disable(EnableCap.DepthClamp);
    }

    private void UploadBlock()
    {
        _gl.BindBuffer(BufferTargetARB.UniformBuffer, _block);
        _gl.BufferData<FrameBlock>(BufferTargetARB.UniformBuffer, new ReadOnlySpan<FrameBlock>(in _data.Block), BufferUsageARB.StreamDraw);
        _gl.BindBufferBase(BufferTargetARB.UniformBuffer, FrameBlock.Binding, _block);
    }

    private void Wipe(Color color, ClearBufferMask what)
    {
        var light = AtmosphereUniforms.Linear(color);
        _gl.ClearColor(light.X, light.Y, light.Z, 1);
        _gl.Clear(what);
    }

    private Targets TargetsFor(int width, int height)
    {
        if (_targets is not null && (_targets.Width, _targets.Height, _targets.Quality) == (width, height, Quality.Current))
            return _targets;
        _targets?.Dispose();
        return _targets = new(_gl, width, height, Quality.Current);
    }
}
