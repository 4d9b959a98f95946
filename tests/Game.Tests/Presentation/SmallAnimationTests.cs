namespace CornerOffice.Tests;

public sealed class SmallAnimationTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly GameObject _thing = new();

    public void Dispose() => _stage.End();

    private Vector3 Scale => _thing.Transform.LocalScale;

    [Fact]
    public void GrowingStartsAfterItsDelayAndStopsAtItsTarget()
    {
        _thing.Transform.SetScale(0);
        var growth = _thing.AddComponent<GrowToScale>();
        growth.SetUp(growSpeed: 5, delay: 0.2f, destroyScript: true);
        Assert.False(_stage.RunUntil(() => Scale.X > 0, 0.18f));
        Assert.False(_stage.RunUntil(() => Scale.X > 1, 0.5f));
        Assert.Equal(Vector3.One, Scale);
        Assert.True(growth == null && _thing != null);
    }

    [Fact]
    public void AnObjectOnAStretchedParentRestoresItsScaleOnlyOnce()
    {
        _thing.AddComponent<RestoreScale>();
        var parent = new GameObject().Transform;
        parent.LocalScale = new(2, 4, 0.5f);
        _thing.Transform.SetParent(parent, keepWorldPose: false);
        _stage.Run(0.1f);
        Assert.Equal(Vector3.One, _thing.Transform.LossyScale);

        parent.LocalScale *= 2;
        _stage.Run(0.1f);
        Assert.Equal(2 * Vector3.One, _thing.Transform.LossyScale);
    }

    [Fact]
    public void ARemnantShrinksGentlyAtFirstAndAtLast()
    {
        var shrinking = _thing.AddComponent<ShrinkAfterTime>();
        shrinking.Author("_lifeTime", 0.5f);
        shrinking.Author("_shrinkTime", 1f);
        shrinking.Author("_shrinkTimeRandomM", 0f);
        _stage.Run(0.5f);
        foreach (var size in (float[])[1, 0.84f, 0.5f, 0.16f])
        {
            Assert.InRange(Vector3.Distance(size * Vector3.One, Scale), 0, 0.06f);
            _stage.Run(0.25f);
        }
        _stage.Run(0.05f);
        Assert.True(_thing == null);
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1.2f)]
    public void AnXZSpringSetsWidthAndDepthAndMayReduceTheHeight(bool squishes, float height)
    {
        _thing.Transform.LocalScale = new(1, 2, 1);
        var bounce = _thing.AddComponent<ScaleSpringBounceXZ>();
        bounce.Author("_squishYScale", squishes);
        bounce.SetTargets(1.5f, 3);
        _stage.Run(1.5f);
        Assert.InRange(Vector3.Distance(new(1.5f, height, 3), Scale), 0, 0.01f);
    }

    [Fact]
    public void ASpriteFadesFromItsOwnAlphaAtTheEndOfItsLife()
    {
        var sprite = _thing.AddComponent<SpriteRenderer>();
        sprite.Color = Color.White.WithAlpha(0.5f);
        _thing.AddComponent<FadeAfterTime>().MultiplyLife(0.5f);
        foreach (var (seconds, alpha) in new[] { (0.45f, 0.5f), (0.25f, 0.25f), (0.3f, 0) })
        {
            _stage.Run(seconds);
            Assert.Equal(alpha, sprite.Color.A, tolerance: 0.05f);
        }
    }

    [Fact]
    public void ASpriteStartsSmallTiltedAndDarkAndSpringsToItsOwnShape()
    {
        var sprite = _thing.AddComponent<SpriteRenderer>();
        _thing.AddComponent<SpringIn>();
        Assert.True(Scale.X < 0.2f && sprite.Color.R < 0.2f && MathF.Abs(_thing.Transform.Up.X) > 0.1f);
        _stage.Run(2);
        Assert.True(MathF.Abs(Scale.X - 1) < 0.01f && sprite.Color.R > 0.99f && MathF.Abs(_thing.Transform.Up.X) < 0.01f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASpriteFlipbookLoopsOrDestroysItsObjectAtTheEnd(bool loops)
    {
        var sprites = new[] { "Bolt", "Fist", "Heart", "Key" }.Select(name => Assets.Find<Sprite>(name)!).ToArray();
        _thing.SetActive(false);
        var renderer = _thing.AddComponent<SpriteRenderer>();
        var book = _thing.AddComponent<AnimatedSprite>();
        book.Author("_sprites", sprites);
        book.Author("_loop", loops);
        _thing.SetActive(true);
        _stage.WaitFor(() => renderer.Sprite == sprites[^1], 0.2f);
        _stage.Run(0.2f);
        Assert.Equal(loops, _thing != null);
    }

    [Theory]
    [InlineData(true, 160, 90)]
    [InlineData(false, 320, 180)]
    public void ARectanglesFlexibleSideKeepsItsAspectRatio(bool isWidthFlexible, float width, float height)
    {
        var rect = _thing.AddComponent<CanvasGroup>().RectTransform;
        rect.SetParent(new GameObject().AddComponent<Canvas>().Transform, keepWorldPose: false);
        var ratio = _thing.AddComponent<RectTransformAspectRatio>();
        ratio.ThisRect = rect;
        ratio.FlexibleWidth = isWidthFlexible;
        ratio.FlexibleHeight = !isWidthFlexible;
        rect.SizeDelta = new(320, 90);
        _stage.Run(0.1f);
        Assert.Equal((width, height), (rect.Width, rect.Height));
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 0.5f)]
    public void AScaleCurveRunsForItsOwnTimeOrForItsProjectilesLife(bool usesProjectile, float seconds)
    {
        _thing.AddComponent<Rigidbody>().UseGravity = false;
        _thing.AddComponent<Projectile>().Author("_life", 0.5f);
        _thing.RequireComponent<Projectile>().Enabled = false;
        _thing.AddComponent<ScaleToCurve>().Author("_useProjectileLife", usesProjectile);
        _stage.Run(0.25f);
        Assert.Equal(1 - 0.25f / seconds, Scale.X, tolerance: 0.05f);
    }

    [Fact]
    public void ATextureFlipbookLeavesTheSharedMaterialAlone()
    {
        Texture[] frames = [new(), new(), new()];
        _thing.SetActive(false);
        var line = _thing.AddComponent<LineRenderer>();
        var shared = line.SharedMaterial = new();
        var book = _thing.AddComponent<AnimatedLineSprites>();
        book.Author("_frames", frames);
        book.Author("_loop", true);
        _thing.SetActive(true);
        Assert.All(frames, frame => _stage.WaitFor(() => line.Material.texture == frame, 0.15f));
        Assert.Null(shared.texture);
    }
}
