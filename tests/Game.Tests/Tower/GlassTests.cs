/*
 * Breaks glass doors by walking, blows and slams, and checks who gets through and where the shards
 * fly. Before each test, the constructor lays a floor, puts one door at 0 and runs the game for
 * 0.7 s. A broken pane is destroyed, so the tests see the break when _pane equals null. The tests
 * with a lobby and a glass ceiling use FloorTour to enter a tower floor, and look for their
 * objects there.
 */
namespace CornerOffice.Tests.Tower;

public sealed class GlassTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly GameObject _door;
    private readonly GlassShatter _pane;

    public GlassTests()
    {
        Figures.LayFloor();
        _door = EngineObject.Instantiate(Assets.Find<GameObject>("glass-door")!, Vector3.Zero, Quaternion.Identity);
        _pane = _door.RequireComponentInChildren<GlassShatter>();
        _stage.Run(0.7f);
    }

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData("hero", -3)]
    [InlineData("hero", 0.6f)]
    [InlineData("intern", -0.6f)]
    public void AGlassDoorBreaksWhenWalkedIntoAndBlocksNobody(string template, float from)
    {
        var figure = Figures.Spawn(from, template: template);
        // The figure walks from its start through the pane at 0. From 0.6, way is -1, so the wait
        // below ends when the torso is left of -3.
        var way = -Math.Sign(from);
        Assert.False(_pane == null);

        figure.Lead().Way = way;

        _stage.WaitFor(() => figure.Body("Torso").Position.X * way > 3, 3);
        Assert.True(_pane == null);
    }

    /// <summary>
    /// Both causes push to the right: the blow by its vector, the runner because he starts at -3.
    /// Up to 4 of the 12 shards may stray.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void GlassShardsFlyInTheDirectionOfABlowOrARunner(bool isBlow)
    {
        if (isBlow) _pane.TakeDamage(new(null, 1, DamageType.Melee, Vector3.Up * 1.5f, Vector3.Right * 8, null));
        else Figures.Spawn(-3).Lead().Way = 1;
        _stage.WaitFor(() => _pane == null, 1);
        _stage.Run(0.05f);

        var shards = _door.GetComponentsInChildren<Rigidbody>();
        Assert.Equal(12, shards.Length);
        Assert.InRange(shards.Count(shard => shard.Velocity.X > 1), 8, 12);
    }

    [Fact]
    public void NeitherABlowNorASlamThrowsShardsOntoTheNextFloor()
    {
        var floor = FloorTour.Begin(_stage.Run, "lobby-regulars");
        TowerRun.Empty(floor);
        // These 17 doors are children of the floor, so the searches below find their panes and
        // shards through it.
        for (var x = -8; x <= 8; x++)
            EngineObject.Instantiate(Assets.Find<GameObject>("glass-door")!, new(x, floor.Bottom), Quaternion.Identity, floor.Transform);
        foreach (var pane in floor.GetComponentsInChildren<GlassShatter>())
            pane.TakeDamage(new(null, 1, DamageType.Melee, pane.Transform.Position, Vector3.Up * 25, null));
        _stage.Run(1);
        Assert.Equal(0, CountShardsAbove());

        TowerRun.Put(TowerRun.Hero(), Vector3.Up * floor.Bottom);
        TowerRun.Hero().PlayMovementState(Assets.Find<CharacterMovementState>("Arm Slam")!, forceInterrupt: true);
        _stage.Run(2);
        Assert.Equal(0, CountShardsAbove());

        // Counts all bodies under the floor's transform, not only shards, so the staff are removed
        // first.
        int CountShardsAbove() =>
            floor.GetComponentsInChildren<Rigidbody>().Count(body => body.Position.Y > floor.Bottom + floor.height - 0.2f);
    }

    /// <summary>The pane is at 0, and the clerk faces right.</summary>
    [Theory]
    [InlineData(-2, true)]
    [InlineData(-3, false)]
    [InlineData(1.8f, false)]
    public void AnImpatientClerkBreaksOnlyAPaneCloseInFront(float x, bool breaks)
    {
        // Without its AI, the clerk can't decide to walk up to the pane, so the distance x
        // decides.
        Figures.Spawn(x, template: "impatient-clerk").RequireComponent<EnemyAI>().Enabled = false;

        Assert.Equal(breaks, _stage.RunUntil(() => _pane == null, 2.5f));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void StaffOnAGlassCeilingComeDownForAHeroBelow(bool jumps)
    {
        var floor = FloorTour.Begin(_stage.Run, "open-plan-glass");
        var staff = TowerRun.StaffOn(floor);
        var above = staff.FindAll(unit => unit.Position.Y > floor.Bottom + 3);
        staff.Except(above).ToList().ForEach(static unit => unit.GameObject.SetActive(false));
        // Nobody may come down before the hero is put below them, or the next wait would prove
        // nothing.
        Assert.False(_stage.RunUntil(() => above.Exists(unit => unit.Position.Y < floor.Bottom + 3), 6));

        var hero = TowerRun.Hero();
        TowerRun.Put(hero, new(above.Min(static unit => unit.X), floor.Bottom));
        _stage.Run(0.3f);
        if (jumps) _stage.Hands.Hold(Key.Space);
        _stage.WaitFor(() => above.Exists(unit => unit.Position.Y < floor.Bottom + 2), jumps ? 2 : 5);
        _stage.Hands.Release(Key.Space);

        _stage.WaitFor(() => hero.Unit.Loss() > 0, 8);
    }
}
