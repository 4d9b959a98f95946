/*
 * Renders small scenes to an image file and checks single pixels of it. A test usually places
 * renderers with Add, calls TakePicture, and then reads a world point through PixelAt,
 * BrightnessAt or ColorAt, which project it with the same camera that drew the picture. Quality,
 * RenderSettings and Graphics are static, so the constructor sets the quality for every test, and
 * tests about light set the ambient light themselves. Most scenes glow or are lit by few lamps, so
 * that the expected colours are easy to tell.
 */
using SkiaSharp;

namespace CornerOffice.Engine.Tests;

/// <summary>Objects in front of a camera must be in the picture with the right light, and cost little time.</summary>
public sealed class DrawingTests : IDisposable
{
    /// <summary>
    /// At this size one pixel covers a good part of a world unit, so tests sample the middle of
    /// objects and not their edges.
    /// </summary>
    private readonly Stage _stage = new(width: 96, height: 54);
    private readonly string _file = Path.GetTempFileName();
    private readonly Camera _camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();

    public DrawingTests()
    {
        // The camera looks along positive z, so objects at z 0 are 10 away and a smaller z is
        // nearer.
        _camera.Transform.Position = new(0, 0, -10);
        _camera.Background = Color.Black;
        Quality.Level = Quality.SharpestPlainLevel - 1;
    }

    public void Dispose()
    {
        File.Delete(_file);
        _stage.Dispose();
    }

    [Fact]
    public void DistantThinLinesFadeEvenly()
    {
        var lines = new Texture();
        // One white column in 32 is repeated so often across the board that the lines are far
        // thinner than a pixel of the picture.
        lines.SetPixels(32, 1, [.. Enumerable.Range(0, 32).Select(static x => x == 0 ? Color.White : Color.Clear)]);
        var board = Add<Model>(0);
        board.Parts = [new() { box = new(12, 8, 0.1f), color = new(1, 1, 1, 0.9f), glow = 1, edge = 0 }];
        board.SharedMaterial = new() { texture = lines, TextureScale = new(101, 1) };

        var picture = TakePicture();
        var row = Enumerable.Range(30, 36).Select(x => (int)picture.GetPixel(x, 27).Green).ToArray();
        // The lines must stay visible, at 10 or more, and neighbouring pixels may differ by 10 at
        // most. Badly averaged lines would show as stripes.
        Assert.InRange(row.Min(), 10, row.Max());
        Assert.InRange(row.Max(), row.Min(), row.Min() + 10);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(Quality.PlainLevel)]
    public void EveryKindOfRendererDrawsAtItsPlaceInItsColour(int quality)
    {
        Quality.Level = quality;
        // The five renderers stand 2 units apart, each with its own way to set a colour. They glow
        // or need no light, so a wrong colour is not a matter of lighting.
        Add<Model>(-4).Parts = [new() { box = Vector3.One, color = Color.Red, glow = 1 }];
        var mesh = Add<MeshRenderer>(-2);
        mesh.Mesh = new()
        {
            Vertices = [new(-1, -1, 0), new(0, 1, 0), new(1, -1, 0)],
            Normals = [Vector3.Back, Vector3.Back, Vector3.Back],
            Triangles = [0, 1, 2],
        };
        mesh.Material.SetColor("_EmissionColor", Color.Green);
        var line = Add<LineRenderer>(0);
        line.SetPositions([new(0, -1, 0), new(0, 1, 0)]);
        (line.StartWidth, line.EndWidth, line.StartColor, line.EndColor) = (1, 1, Color.Blue, Color.Blue);
        Add<SpriteRenderer>(2).Color = Color.Red;
        var text = Add<TextMesh>(4);
        (text.Text, text.Size, text.Color) = ("■", 1, Color.Green);

        var picture = TakePicture();
        Assert.Equal(["red", "green", "blue", "red", "green"], new[] { -4, -2, 0, 2, 4 }.Select(x => ColorAt(picture, new(x, 0, 0))));
        // The line ends at y 1, so the background must show above it.
        Assert.Equal("black", ColorAt(picture, new(0, 2, 0)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(Quality.PlainLevel)]
    public void ASkyFadesOutAtItsUpperEdge(int quality)
    {
        Quality.Level = quality;
        var sky = Add<SpriteRenderer>(0);
        (sky.Fill, sky.Size) = (SpriteFill.Fade, new(30, 6));
        for (var i = 0; i < 20; i++)
        {
            // Small steps shift the edge against the pixel grid, because a hard edge might look
            // soft at one lucky position.
            sky.Transform.Position = new(0, i * 0.02f, i * 0.03f);
            var picture = TakePicture();
            var column = Enumerable.Range(0, 54).Select(y => (int)picture.GetPixel(40, y).Green).ToArray();
            // Row 0 is the top of the picture, so the first green pixel is the upper edge. If
            // there is none, the index -1 makes the test fail on the next line.
            var edge = Array.FindIndex(column, static green => green > 0);
            Assert.InRange(column[edge], 0, 80);
            Assert.InRange(column[edge + 16], column[edge] + 1, 255);
        }
    }

    [Fact]
    public void CompilingShadersAheadDoesNotChangeThePicture()
    {
        Quality.Level = Quality.PlainLevel;
        _camera.Background = Color.White;
        Add<Model>(2).Parts = [new() { box = Vector3.One, color = Color.Red, glow = 1 }];
        Add<SpriteRenderer>(-2).Color = Color.Green;
        var before = TakePicture().Bytes;
        Graphics.CompileAhead();
        // Two pictures are compared byte by byte, so that changed drawing state is noticed in the
        // first frame or in the one after it.
        Assert.Equal(before, TakePicture().Bytes);
        Assert.Equal(before, TakePicture().Bytes);
    }

    [Fact]
    public void NearObjectsHideFarOnesAndOtherLayersAreNotDrawn()
    {
        Add<Model>(0).Parts = [new() { box = Vector3.One, at = new(0, 0, 2), color = Color.Green, glow = 1 }];
        var near = Add<Model>(0);
        near.Parts = [new() { box = Vector3.One, color = Color.Red, glow = 1 }];
        Assert.Equal("red", ColorAt(TakePicture(), Vector3.Zero));

        // Hiding the near box by its layer must reveal the green one, which proves that it was
        // there all along.
        near.GameObject.Layer = 5;
        _camera.CullingMask = ~(1 << 5);
        Assert.Equal("green", ColorAt(TakePicture(), Vector3.Zero));
    }

    /// <summary>
    /// Plain levels draw sprites on top of glass, except for very distant ones such as the sky. So the sprite is very distant in the plain
    /// case.
    /// </summary>
    [Theory]
    [InlineData(2, 3)]
    [InlineData(Quality.PlainLevel, 170)]
    public void ObjectsBehindGlassAreVisible(int quality, float depth)
    {
        Quality.Level = quality;
        RenderSettings.AmbientLight = Color.White;
        Add<Model>(0).Parts = [new() { box = Vector3.One, color = new(1, 0, 0, 0.5f) }];
        var behind = Add<SpriteRenderer>(0);
        (behind.Color, behind.Transform.Position) = (Color.Green, new(0, 0, depth));
        // The size grows with the depth, so the sprite still covers the sampled pixel when it is
        // 170 away.
        behind.Size = Vector2.One * depth;

        var pixel = PixelAt(TakePicture(), Vector3.Zero);
        // Both colours must be strong: red from the glass and green from what lies behind it.
        Assert.True(pixel.Red > 80 && pixel.Green > 80, $"{pixel}");
    }

    [Fact]
    public void ObjectsCastShadows()
    {
        var sun = new GameObject("Sun").AddComponent<Light>();
        sun.Type = LightType.Directional;
        // The light travels equally far along x and z. The caster at x -2, z 0 therefore throws
        // its shadow on the wall, whose front is at z 2, around x 0. The point at x 2 stays lit.
        sun.Transform.EulerAngles = new(0, 45, 0);
        RenderSettings.AmbientLight = Color.Black;
        Add<Model>(0).Parts = [new() { box = new(20, 20, 0.1f), at = new(0, 0, 2.05f) }];
        var caster = Add<Model>(-2);
        caster.Parts = [new() { box = new(1, 4, 0.1f) }];

        var (shadow, light) = (new Vector3(0, 0, 2), new Vector3(2, 0, 2));
        var picture = TakePicture();
        Assert.True(BrightnessAt(picture, shadow) < BrightnessAt(picture, light) / 3);

        // The same two points must now be about equally bright, so the dark spot was the shadow
        // and not uneven lighting.
        caster.CastsShadows = false;
        picture = TakePicture();
        Assert.Equal(BrightnessAt(picture, light), BrightnessAt(picture, shadow), 12.0);
    }

    [Fact]
    public void AnEffectBehindGlassDoesNotChangeTheGlass()
    {
        var sun = new GameObject("Sun").AddComponent<Light>();
        (sun.Type, sun.Transform.EulerAngles) = (LightType.Directional, new(0, 45, 0));
        RenderSettings.AmbientLight = Color.Black;
        Add<Model>(0).Parts = [new() { box = new(4, 4, 0.1f), color = new(1, 1, 1, 0.5f) }];
        var alone = BrightnessAt(TakePicture(), Vector3.Zero);
        Assert.InRange(alone, 60, 255);

        // Seen from the camera, the sprite appears at 6 * 10 / 15 = 4 on the plane of the glass,
        // beside its edge at 2. It cannot cover the sampled pixel, so the brightness must stay
        // exactly equal.
        Add<SpriteRenderer>(6).Transform.Position += Vector3.Forward * 5;
        Assert.Equal(alone, BrightnessAt(TakePicture(), Vector3.Zero));
    }

    [Fact]
    public void ManyLampsEachLightTheirSurroundings()
    {
        RenderSettings.AmbientLight = Color.Black;
        Add<Model>(0).Parts = [new() { box = new(20, 20, 0.1f) }];
        // Ten columns and four rows: i / 10 is an integer division, so i 25 gives column 0.5 and
        // row 0.75.
        var places = Enumerable.Range(0, 40).Select(i => new Vector3(i % 10 - 4.5f, i / 10 * 1.5f - 2.25f, 0)).ToList();
        foreach (var place in places)
        {
            var lamp = new GameObject("Lamp").AddComponent<Light>();
            // Each lamp is 0.35 in front of the wall with a range of 0.7. Neighbours are at least
            // 1 apart, so a spot is lit by its own lamp alone, and one missing lamp leaves a dark
            // spot.
            lamp.Transform.Position = place + Vector3.Back * 0.4f;
            (lamp.Range, lamp.Intensity) = (0.7f, 20);
        }
        var picture = TakePicture();
        Assert.All(places, place => Assert.InRange(BrightnessAt(picture, place), 100, 255));
        // The nearest lamps are at y 2.25, more than their range away.
        Assert.Equal("black", ColorAt(picture, new(0, 3.4f, 0)));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(Quality.PlainLevel)]
    public void ALampLightsOnlyTheNearPartOfAWideWall(int quality)
    {
        Quality.Level = quality;
        RenderSettings.AmbientLight = Color.Black;
        Add<Model>(0).Parts = [new() { box = new(20, 20, 0.1f) }];
        var lamp = new GameObject("Lamp").AddComponent<Light>();
        (lamp.Transform.Position, lamp.Range, lamp.Intensity) = (Vector3.Back, 4, 4);
        var picture = TakePicture();
        Assert.InRange(BrightnessAt(picture, Vector3.Zero), 100, 255);
        // This point is more than 5 from the lamp, whose range is 4, although it belongs to the
        // same wall as the lit one.
        Assert.Equal("black", ColorAt(picture, new(5, 0, 0)));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(Quality.PlainLevel)]
    public void TextsInTheSceneAreHiddenByNearerObjects(int quality)
    {
        Quality.Level = quality;
        // The front of the wall is at z 0.05, just behind the text and the canvas at z 0, so small
        // depth differences must count.
        Add<Model>(0).Parts = [new() { box = new(20, 20, 0.1f), at = new(0, 0, 0.1f), color = Color.Red, glow = 1 }];
        var text = Add<TextMesh>(-2);
        (text.Text, text.Size, text.Color) = ("■", 3, Color.Green);
        var canvas = new GameObject("Canvas").AddComponent<Canvas>();
        canvas.Mode = CanvasMode.World;
        canvas.RectTransform.SizeDelta = Vector2.One * 2;
        (canvas.Transform.Position, canvas.Transform.LocalScale) = (new(2, 0, 0), Vector3.One);
        canvas.GameObject.AddComponent<Image>().Color = Color.Green;
        var picture = TakePicture();
        Assert.Equal(["green", "green"], new[] { -2, 2 }.Select(x => ColorAt(picture, new(x, 0, 0))));

        // The blue box covers x -4 to 4 in front of both, and must hide them although it was added
        // last.
        Add<Model>(0).Parts = [new() { box = new(8, 8, 0.1f), at = new(0, 0, -1), color = Color.Blue, glow = 1 }];
        picture = TakePicture();
        Assert.Equal(["blue", "blue"], new[] { -2, 2 }.Select(x => ColorAt(picture, new(x, 0, 0))));
    }

    [Fact]
    public void IfThereAreTooManyLampsTheNearestShine()
    {
        RenderSettings.AmbientLight = Color.Black;
        Add<Model>(0).Parts = [new() { box = new(20, 20, 0.1f) }];
        // The near lamp comes last, after 100 lamps that stand 30 behind the wall. Choosing lamps
        // by their order of creation would leave it out.
        foreach (var place in Enumerable.Repeat(new Vector3(0, 0, 30), 100).Append(Vector3.Back * 0.4f))
        {
            var lamp = new GameObject("Lamp").AddComponent<Light>();
            (lamp.Transform.Position, lamp.Range, lamp.Intensity) = (place, 1, 20);
        }
        Assert.InRange(BrightnessAt(TakePicture(), Vector3.Zero), 100, 255);
    }

    [Fact]
    public void ObjectsOutsideTheViewAreDrawnOnlyForTheirShadow()
    {
        var sun = new GameObject("Sun").AddComponent<Light>();
        (sun.Type, sun.Transform.EulerAngles) = (LightType.Directional, new(60, 0, 0));
        RenderSettings.AmbientLight = Color.Black;
        Add<Model>(0).Parts = [new() { box = new(30, 30, 0.1f) }];
        // The light falls at 60 degrees, so over 4 units of z it drops 4 * tan 60° = 6.9. The
        // board's shadow therefore lands at y 0 on the wall, while the board itself is above the
        // view.
        Add<Model>(-3).Parts = [new() { box = new(3, 0.1f, 2), at = new(0, 6.9f, -4) }];
        var picture = TakePicture();
        Assert.True(BrightnessAt(picture, new(-3, 0, 0)) < BrightnessAt(picture, new(3, 0, 0)) / 3);

        var triangles = Graphics.Triangles;
        // Over 2 units of z the light drops about 3.5. The shadows would meet the wall's plane
        // near y -15.5 and 36.5, beyond its edges at -15 and 15, so neither sphere may add
        // triangles.
        Add<Model>(0).Parts = [new() { sphere = 1, at = new(0, -12, -2) }, new() { sphere = 1, at = new(0, 40, -2) }];
        TakePicture();
        Assert.Equal(triangles, Graphics.Triangles);
    }

    [Fact]
    public void AMirroredModelShowsItsOutside()
    {
        var model = Add<Model>(0);
        // The green sphere is inside the red box. Mirroring reverses the winding of the triangles,
        // and if the wrong sides were left out, the sphere would show.
        model.Parts = [new() { box = Vector3.One * 4, color = Color.Red, glow = 1 }, new() { sphere = 1, color = Color.Green, glow = 1 }];
        model.Transform.LocalScale = new(-1, 1, 1);
        Assert.Equal("red", ColorAt(TakePicture(), Vector3.Zero));
    }

    [Fact]
    public void ManySolidsTakeFewDrawCallsAndNoAllocations()
    {
        // These are 180 models with four parts each, 720 parts in total. At most 100 draw calls
        // means that parts of different models share a call.
        for (var i = 0; i < 180; i++)
            Add<Model>(i % 10 - 5).Parts =
            [
                new() { box = Vector3.One, count = 4 }, new() { capsule = new(0.1f, 1), count = 3 },
                new() { cylinder = new(0.1f, 1), count = 2 }, new() { box = Vector3.One, color = new(1, 1, 1, 0.5f) },
            ];
        TakePicture();
        Assert.InRange(Graphics.DrawCalls, 1, 100);

        // A few frames run first, so that buffers which grow once are not counted. After that not
        // a single byte may be allocated on this thread.
        for (var i = 0; i < 3; i++) Graphics.Draw();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++) Graphics.Draw();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private static T Add<T>(float x) where T : Renderer, new()
    {
        var added = new GameObject(typeof(T).Name).AddComponent<T>();
        added.Transform.Position = new(x, 0, 0);
        return added;
    }

    /// <summary>
    /// Renders a new frame into the shared file and decodes it. An error reported by the engine
    /// fails the test here, before a pixel is judged.
    /// </summary>
    private SKBitmap TakePicture()
    {
        _stage.SavePicture(_file);
        Assert.Empty(_stage.Errors);
        return SKBitmap.Decode(_file);
    }

    private SKColor PixelAt(SKBitmap picture, Vector3 world)
    {
        var screen = _camera.WorldToScreenPoint(world);
        // Screen y counts upwards but rows of the bitmap count downwards, so screen y 0 is row 53
        // of 54.
        return picture.GetPixel((int)screen.X, picture.Height - 1 - (int)screen.Y);
    }

    /// <summary>
    /// Green alone stands for brightness, which suits the white surfaces and lamps of the tests
    /// that use it.
    /// </summary>
    private float BrightnessAt(SKBitmap picture, Vector3 world) => PixelAt(picture, world).Green;

    /// <summary>
    /// Names the strongest channel, or black if none reaches 60, so shading does not matter. On a
    /// tie red wins over green and green over blue, so a white pixel is called red.
    /// </summary>
    private string ColorAt(SKBitmap picture, Vector3 world)
    {
        var pixel = PixelAt(picture, world);
        var strongest = Math.Max(pixel.Red, Math.Max(pixel.Green, pixel.Blue));
        if (strongest < 60) return "black";
        if (strongest == pixel.Red) return "red";
        return strongest == pixel.Green ? "green" : "blue";
    }
}
