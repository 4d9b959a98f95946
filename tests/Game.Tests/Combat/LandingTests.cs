namespace CornerOffice.Tests.Combat;

/// <summary>What a fall does to the character who falls, and to those on whom it lands.</summary>
public sealed class LandingTests : IDisposable
{
    private readonly Ring _ring = new();

    public void Dispose() => _ring.Dispose();

    [Theory]
    [InlineData(3, false)]
    [InlineData(12, true)]
    public void ADeepFallHurtsAndAShortOneDoesNot(float height, bool hurts)
    {
        var worker = _ring.Send(6);
        worker.Health.SetMaxHealth(20);
        worker.Health.Reset();
        _ring.Run(1);
        Drop(worker, height);
        Assert.Equal(hurts, worker.Health.CurrentHealth < 20);
    }

    [Fact]
    public void ThingsThatFallBelowTheLevelAreRemovedOrStopped()
    {
        var remover = new GameObject("Below").AddComponent<FallenBodyRemover>();
        remover.Transform.Position = Vector3.Down * 20;
        var (chair, ghost) = (Drop(0), Drop(1.5f));
        foreach (var collider in ghost.GetComponentsInChildren<Collider>()) collider.Enabled = false;
        var clerk = Figures.Spawn(3, -30, "clerk");
        var hero = Figures.Spawn(6, -30);
        var standing = Figures.Spawn(9, 0, "clerk");
        var (boss, fallenBoss) = (Figures.Spawn(-3, -30, "caretaker"), Figures.Spawn(-6, -30, "caretaker"));
        var fallenHero = Figures.Spawn(12, -30);
        TowerRun.Fell(fallenBoss.RequireComponent<Unit>());
        TowerRun.Fell(fallenHero.RequireComponent<Unit>());
        // The pieces of a broken weapon are children of its owner's object, but must be removed without the owner.
        var (piece, bossPiece) = (Drop(15, standing), Drop(18, boss));
        _ring.Run(3);
        Assert.True(chair == null && ghost == null && clerk == null && fallenBoss == null && piece == null && bossPiece == null);
        Assert.True(hero != null && standing != null && boss != null);
        Assert.All(fallenHero.GetComponentsInChildren<Rigidbody>(), static body => Assert.True(body.IsKinematic));
    }

    /// <summary>A blow or a blast can throw a shard out of a high floor, and across half the town.</summary>
    [Fact]
    public void AShardThatFliesFarIsRemovedAsWell()
    {
        new GameObject("Below").AddComponent<FallenBodyRemover>().Transform.Position = Vector3.Down * 20;
        var shard = EngineObject.Instantiate(Assets.Find<Rigidbody>("glass-shard")!, new(110, 50, 0), Quaternion.Identity);
        _ring.Frame();
        shard.Velocity = Vector3.Right * 240;
        _ring.WaitFor(() => shard == null, 6);
    }

    [Fact]
    public void AHeroWhoLandsOnAnEnemyHurtsOnlyTheEnemy()
    {
        var worker = _ring.Send(6);
        worker.Health.SetMaxHealth(20);
        worker.Health.Reset();
        _ring.Run(1);
        var hero = _ring.Hero.Movement;
        hero.CharacterPhysics.TeleportPosition(new Vector3(worker.Position.X, 12, 0) - hero.Torso.Position, true);
        hero.FallingDamageCalculator.SetToFallingState();
        _ring.Run(3);
        Assert.True(worker.Health.CurrentHealth < 20);
        Assert.Equal(_ring.Hero.Health.MaxHealth, _ring.Hero.Health.CurrentHealth);
    }

    /// <summary>
    /// A falling hero is turned upright by a single push, when the state for falling begins. The hero in this test plays another move, so
    /// there must be no push at all. If there were one in every frame, the pushes during the pause would add up, and throw the hero upward
    /// when the pause ends.
    /// </summary>
    [Fact]
    public void APauseInAFallDoesNotThrowAHeroIntoTheAir()
    {
        var hero = _ring.Hero.Movement;
        hero.CharacterPhysics.TeleportPosition(Vector3.Up * 30, stopMotion: true);
        _ring.Run(0.3f);
        _ring.Play("Party");
        _ring.Run(0.1f);
        TimeManager.Instance.FreezeTime(hero);
        _ring.Run(2);
        TimeManager.Instance.UnfreezeTime(hero);
        _ring.Run(0.4f);
        Assert.InRange(hero.Torso.Velocity.Y, -25, -12);
    }

    [Fact]
    public void HittingAFragileHeadHurtsOnlyOnce()
    {
        var worker = _ring.Send(6);
        _ring.Run(1);
        Assert.Equal(1, LossFromHittingHead(worker));
    }

    /// <summary>A combo makes the hero's hits stronger. Only players who have bought the accounts department have combos.</summary>
    [Fact]
    public void ALongComboDoesNotHurtTheHerosOwnHeadMore()
    {
        Saves.Load();
        GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetExpansionPurchased(ExpansionData.AccountsDepartment);
        PlayerManager.OnPlayersChangedEvent!();
        _ring.Combo.IncreaseComboCount(20);
        _ring.Combo.StartComboTimer();
        _ring.Frame();
        Assert.True(PlayerManager.GetHighestComboLevel() > 0);
        Assert.Equal(1, LossFromHittingHead(_ring.Hero));
    }

    /// <summary>The hero is put just beyond the bounds, which are at x 16. A wall at x 30 is too far away to save the hero.</summary>
    [Theory]
    [InlineData(16.4f, true)]
    [InlineData(30, false)]
    public void AHeroWhoSinksIntoASideWallIsNotOutOfBounds(float wallX, bool survives)
    {
        Figures.Build(new(wallX, 2, 0), new(0.8f, 4, 6));
        _ring.Run(1);
        _ring.Hero.Movement.CharacterPhysics.TeleportPosition(new(16.15f - _ring.Hero.X, 0, 0), stopMotion: true);
        _ring.Run(1);
        Assert.Equal(survives, _ring.Hero.Health.IsAlive);
    }

    [Fact]
    public void AHeroFreedFromASideWallEndsUpInsideTheRoom()
    {
        Figures.Build(new(16.4f, 2, 0), new(0.8f, 4, 6));
        Figures.Build(new(0, 3.8f, 0), new(33, 0.4f, 6));
        var hero = _ring.Hero.Movement;
        hero.CharacterPhysics.TeleportPosition(new Vector3(16.3f, 3.1f, 0) - hero.Position, stopMotion: true);
        _ring.RunUntil(() =>
        {
            hero.Torso.Velocity = hero.Torso.Velocity.WithX(MathF.Max(hero.Torso.Velocity.X, 0) + 3);
            return !hero.Torso.GetComponentInChildren<Collider>()!.Enabled;
        }, 0.5f);
        hero.AddVelocityToAllBodies(new(8, 0, 0));
        _ring.Run(1);
        Assert.True(_ring.Hero.Health.IsAlive);
        Assert.InRange(hero.Position.X, 0, 16);
    }

    private float LossFromHittingHead(Unit unit)
    {
        var before = unit.Health.CurrentHealth;
        unit.Movement.HeadBecomeFragile(true);
        unit.Movement.TumbleFromStanding();
        unit.Movement.SetStunTime(2);
        unit.Movement.Head.AddForce(new(6, -8, 0), ForceMode.VelocityChange);
        _ring.Run(2);
        return before - unit.Health.CurrentHealth;
    }

    /// <summary>Creates a chair below the floor.</summary>
    private static GameObject Drop(float x, GameObject? owner = null) =>
        EngineObject.Instantiate(Assets.Find<GameObject>("office-chair")!, new(x, -5, 0), Quaternion.Identity, owner?.Transform);

    private void Drop(Unit unit, float height)
    {
        unit.Movement.CharacterPhysics.TeleportPosition(new(0, height, 0), true);
        _ring.Run(3);
    }
}
