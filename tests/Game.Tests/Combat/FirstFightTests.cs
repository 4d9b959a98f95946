namespace CornerOffice.Tests.Combat;

/// <summary>Three workers against one hero.</summary>
public sealed class FirstFightTests : IDisposable
{
    private const float Reach = 1.3f;

    private readonly Ring _ring = new();
    private readonly Unit[] _workers;

    public FirstFightTests() => _workers = [.. new[] { -4f, 4, 6 }.Select(x => Figures.Spawn(x, 0, "visitor").RequireComponent<Unit>())];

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

    /// <summary>One strikes, or as many as there are more; the others keep away from a hero who is struck already.</summary>
    [Fact]
    public void TheyTakeTurns()
    {
        _ring.Hero.Health.SetInvulnerable(1000);
        var mostAtOnce = 0;
        for (var time = 0f; time < 12; time += 0.1f)
        {
            _ring.Run(0.1f);
            mostAtOnce = Math.Max(mostAtOnce, _workers.Count(worker => worker.AI!.IsStriking));
        }
        Assert.Equal(1, mostAtOnce);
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
