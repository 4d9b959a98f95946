/*
 * Tests when props break, whom they hurt, and how broken or moved props are restored. `Float`
 * hangs a crate in the air, so that nothing but the test can break it, and `Strike` hits a prop
 * directly, without a fighter. Time passes only when a test runs the shared `_ring`, so a blow,
 * its effects and the check need frames between them. A destroyed prop compares equal to null,
 * which is how the tests see that it broke.
 */
namespace CornerOffice.Tests.Props;

public sealed class BreakablePropTests : IDisposable
{
    private readonly Ring _ring = new();

    /// <summary>
    /// Counts the active remains that shrink away after a prop has broken.
    /// </summary>
    private static int Pieces => Scenes.FindAll<ShrinkAfterTime>().Count(static piece => piece.GameObject.ActiveInHierarchy);

    public void Dispose() => _ring.Dispose();

    /// <summary>
    /// A ball on the layer of the ground or of fighters breaks the prop if its speed times its mass is more than 8. On other layers, more
    /// than 16 is needed. Mass above 1.2 does not count. A prop with `mustBreakOnGround` breaks on the ground at any speed, and also if a
    /// ball heavier than 0.55 hits it.
    /// </summary>
    [Theory]
    [InlineData(7, 1, LayerNumbers.Enemy, false, false)]
    [InlineData(9, 1, LayerNumbers.Enemy, false, true)]
    [InlineData(6, 5, LayerNumbers.Enemy, false, false)]
    [InlineData(12, 0.5f, LayerNumbers.Enemy, false, false)]
    [InlineData(15, 1, LayerNumbers.Default, false, false)]
    [InlineData(17, 1, LayerNumbers.Default, false, true)]
    [InlineData(2, 0.6f, LayerNumbers.Default, true, true)]
    [InlineData(2, 0.5f, LayerNumbers.Default, true, false)]
    public void APropBreaksDependingOnSpeedMassAndLayer(float speed, float mass, int layer, bool mustBreakOnGround, bool breaks)
    {
        var crate = Float(new(6, 5)).With("breakForce", 8f).With("mustBreakOnGround", mustBreakOnGround);

        PropKit.Throw(new(5, 5.3f), speed, mass, layer);

        // Speed 6 with mass 5 counts as 6 × 1.2 = 7.2, which is below 8, while 9 × 1 is enough.
        // Where the crate must hold, the whole half second passes and the result is false.
        Assert.Equal(breaks, _ring.RunUntil(() => crate == null, 0.5f));
    }

    [Fact]
    public void TwoHitsInOneFrameBreakAPropOnlyOnce()
    {
        var clouds = Assets.Find<EnemyMovementTrigger>("gas-cloud")!;
        var crate = Float(new(6, 1)).With("createTrigger", true).With("triggerPrefab", clouds);

        Strike(crate);
        // No frame has passed since the first blow, so the crate can still be hit. The second blow
        // must not create another cloud.
        Strike(crate);
        _ring.Frame();

        Assert.True(crate == null);
        Assert.Single(Ring.Triggers);
        Assert.NotEqual(0, Pieces);
        _ring.WaitFor(() => Pieces == 0, 10);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AThrownPropHurtsAndOnlyAHeroIsCredited(bool byHero)
    {
        // The first worker stands in the path of the crate. The second one is far away on the
        // other side and only serves as the thrower.
        var staff = _ring.SendSturdy(8, -8);
        var crate = Float(new(6.5f, 0.8f));
        crate.SetUp(byHero ? _ring.Hero.Movement : staff[1].Movement);
        crate.RequireComponent<Rigidbody>().Velocity = Vector3.Right * 18;

        _ring.WaitFor(() => crate == null, 0.5f);

        Assert.True(staff[0].Health.CurrentHealth < Ring.SturdyHealth);
        Assert.Equal(byHero ? _ring.Hero : null, staff[0].Movement.LastDamagingUnit);
    }

    [Theory]
    [InlineData("hot-desk")]
    [InlineData("file-trolley")]
    [InlineData("rolling-printer")]
    [InlineData("statue")]
    public void FurnitureBreaksFromAPunchButNotByItself(string template)
    {
        var furniture = PropKit.Place(template, new(1.05f, 0, 0.25f)).GetComponentsInChildren<BreakableProp>();
        // Gives the furniture time to settle, and shows that landing and touching the hero don't
        // break it.
        _ring.Run(0.6f);
        Assert.DoesNotContain(furniture, static prop => prop == null);

        _ring.Play("Punch");

        _ring.WaitFor(() => furniture.Any(static prop => prop == null), 1);
    }

    /// <summary>Staff who are on their way to a hero run into it, and must not slip before anybody has kicked it.</summary>
    [Fact]
    public void OnlyABlowBreaksThePrinterOnWheelsAndStaffSlipOnItsPaper()
    {
        var printer = PropKit.Place("rolling-printer", new(4, 0, 0.2f)).RequireComponent<BreakableProp>();
        var runner = _ring.Hero.Movement.GameObject.Lead();
        runner.Way = 1;
        // The printer stands at 4, so a hero who gets beyond 8 has run into it or past it.
        _ring.WaitFor(() => _ring.Hero.X > 8, 2);
        runner.Way = 0;
        Assert.True(printer != null);

        // The printer may have been pushed along, so the worker is placed beside where it is now.
        var worker = _ring.SendSturdy(printer.Transform.Position.X + 0.8f)[0];
        Strike(printer);
        _ring.WaitFor(() => worker.Movement.IsCurrentlyPlaying(Assets.Find<CharacterMovementState>("Slip Backwards")), 0.5f);
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(2, false)]
    [InlineData(-8, true)]
    public void APropInRangeIsRestoredOnlyOnceAtAnyHeight(float height, bool isDestroyed)
    {
        var rememberer = new GameObject().AddComponent<BreakableObjectRememberer>();
        var home = new Vector3(10, height);
        var crate = Float(home);
        _ring.Frame();
        if (isDestroyed) Strike(crate);
        else crate.Transform.Position += new Vector3(2, 4);
        _ring.Frame();

        // The crate's home is 10 away along the ground, so a range of 9 misses it and 11 reaches
        // it. Height must not count: at -8, the home is about 12.8 from the origin and still has
        // to be restored.
        rememberer.RestoreMemories(Vector3.Zero, range: 9);
        Assert.Equal(isDestroyed ? 0 : 1, Scenes.FindAll<BreakableProp>().Length);
        rememberer.RestoreMemories(Vector3.Up * 50, range: 11);
        // The crate is already being restored or back in place, and a second call must not build
        // another one.
        rememberer.RestoreMemories(Vector3.Zero, range: 11);
        _ring.Run(0.5f);

        var rebuilt = Assert.Single(Scenes.FindAll<BreakableProp>());
        var collider = rebuilt.RequireComponent<Collider>();
        Assert.False(collider.Enabled, "The collider is on before the prop has arrived");
        // The collider comes on when the crate arrives, so only then is its place compared with
        // its home.
        _ring.WaitFor(() => collider.Enabled, 1);
        Assert.InRange(Vector3.Distance(home, rebuilt.Transform.Position), 0, 0.01f);
        Assert.False(rebuilt.RequireComponent<Rigidbody>().IsKinematic);
    }

    /// <summary>The stacks come back to where their pieces lie.</summary>
    [Fact]
    public void RestoredStacksStandUntilTheirLowestCartonsBreak()
    {
        var rememberer = new GameObject().AddComponent<BreakableObjectRememberer>();
        for (var x = 3; x < 9; x += 2) PropKit.Place("carton-stack", new(x, 0));
        _ring.Run(1);
        var heights = FindHeights();
        // All cartons are collected before the first blow, so the list doesn't change while they
        // break.
        FindCartons().ForEach(Strike);
        _ring.Run(0.5f);
        rememberer.RestoreMemories(Vector3.Zero, range: 11);
        _ring.Run(4);
        // Both lists are sorted by height, so it doesn't matter which carton lies where, only that
        // the same heights are filled again.
        Assert.All(FindHeights().Zip(heights), static height => Assert.Equal(height.Second, height.First, 0.1f));

        FindCartons().Take(6).ToList().ForEach(Strike);
        _ring.Run(1);
        // With the lowest cartons gone, those above must have fallen to the floor and not hang in
        // the air.
        Assert.All(FindHeights().Take(3), static height => Assert.InRange(height, -0.1f, 0.4f));

        static List<float> FindHeights() => FindCartons().ConvertAll(static carton => carton.Transform.Position.Y);
        static List<BreakableProp> FindCartons() =>
            [.. Scenes.FindAll<BreakableProp>().OrderBy(static carton => carton.Transform.Position.Y)];
    }

    private static BreakableProp Float(Vector3 place)
    {
        var crate = PropKit.Place("crate", place);
        crate.RequireComponent<Rigidbody>().UseGravity = false;
        return crate.RequireComponent<BreakableProp>();
    }

    /// <summary>
    /// The blow comes from no unit and pushes to the right. It calls the prop directly, so no
    /// animation or collision has to happen first.
    /// </summary>
    private static void Strike(BreakableProp prop) =>
        prop.TakeDamage(new(null, 0, DamageType.Melee, prop.Transform.Position, Vector3.Right * 5, null));
}
