namespace CornerOffice.Tests.Combat;

/// <summary>Three workers against one hero.</summary>
public sealed class FirstFightTests : IDisposable
{
    private const float Reach = 1.3f;

    private readonly Ring _ring = new();
    private readonly Unit[] _workers;

    public FirstFightTests() => _workers = [.. new[] { -4f, 4, 6 }.Select(x => Figures.Spawn(x, 0, "clerk").RequireComponent<Unit>())];

    public void Dispose() => _ring.Dispose();

    [Fact]
    public void WhoeverOnlyWatchesDiesWithinAMinuteButNotAtOnce()
    {
        Assert.False(_ring.RunUntil(() => !_ring.Hero.Health.IsAlive, 10));
        Assert.True(_ring.RunUntil(() => !_ring.Hero.Health.IsAlive, 50));
    }

    [Fact]
    public void WhoeverHitsBackWins()
    {
        Assert.True(_ring.RunUntil(Fence, 40));
        Assert.True(_ring.Hero.Health.NormalizedHealth > 0.3f);
    }

    /// <summary>Runs at whoever is nearest, and hits; true when nobody is left.</summary>
    private bool Fence()
    {
        var (hero, hands) = (_ring.Hero, _ring.Hands);
        hands.Release(Key.A);
        hands.Release(Key.D);
        var enemy = UnitManager.Instance.FindNearestEnemyUnit(hero, 0, hero.Floor);
        if (enemy == null) return true;

        var way = enemy.X - hero.X;
        if (MathF.Abs(way) > Reach || way > 0 != hero.Movement.FacingDirection > 0) hands.Hold(way > 0 ? Key.D : Key.A);
        else if (Time.Frame % 15 == 0) hands.Tap(Key.J);
        return false;
    }
}
