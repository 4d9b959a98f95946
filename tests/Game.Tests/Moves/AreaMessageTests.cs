namespace CornerOffice.Tests.Moves;

/// <summary>Tests of calls from animation clips that affect everybody nearby, or the size of the hero.</summary>
public sealed class AreaMessageTests : IDisposable
{
    private readonly Ring _ring = new();

    private SendAnimationMessages Messages => _ring.Hero.AnimationMessages!;

    public void Dispose() => _ring.Dispose();

    [Fact]
    public void AShockwaveHitsTheNearestFirst()
    {
        var (far, near, beyond, behind) = (_ring.Send(3.4f), _ring.Send(1.5f), _ring.Send(6), _ring.Send(-1.5f));
        _ring.Run(0.3f);
        Messages.ForwardShockwave(Data(data => (data.range, data.damageData) = (12, DamageData.AirShockwaveDamage)));
        Assert.Equal([true, false], [IsHurt(near), IsHurt(far)]);
        _ring.Run(0.15f);
        Assert.Equal([true, false, false], [IsHurt(far), IsHurt(beyond), IsHurt(behind)]);
    }

    /// <summary>
    /// A count of -1 stands for null. The clap then looks for extra damage itself, and finds none, so it stuns without taking health.
    /// With an empty list, it doesn't even stun.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, true)]
    [InlineData(0, 0, false)]
    [InlineData(2, 2, true)]
    public void AClapDealsEachOfItsExtraDamagesOnce(int count, float lost, bool reacts)
    {
        var worker = _ring.Send(2);
        _ring.Run(0.3f);
        var damages = count < 0 ? null : Enumerable.Repeat(DamageData.PunchDamage, count).ToList();
        Messages.CauseThunderClap(_ring.Hero.Position, force: 1, range: 4, screenShake: 0, strikeEffects: false, damages);
        Assert.Equal(lost, worker.Health.MaxHealth - worker.Health.CurrentHealth);
        Assert.Equal(reacts, worker.Movement.IsStunned);
    }

    /// <summary>
    /// While a hero's hits count double, a blast must throw people no farther than usual. The same is true of a punch after <c>Flex 2</c>,
    /// which makes the hero grow.
    /// </summary>
    [Theory]
    [InlineData("Hand Clap")]
    [InlineData("Hand Clap 2")]
    [InlineData("Flex 2")]
    public void ABlastThrowsACrowdJustAsFarWithDoubleDamage(string move)
    {
        Assert.Equal(ThrowFrom(move, isHigh: false), ThrowFrom(move, isHigh: true), 1.5f);

        static float ThrowFrom(string move, bool isHigh)
        {
            using var ring = new Ring();
            new GameObject("Passives").AddComponent<PassiveManager>();
            var crowd = ring.SendSturdy(1.6f, 2.4f, 3);
            if (isHigh) ring.Combo.SetDoubleDamageFor(9);
            ring.Play(move);
            if (move == "Flex 2")
            {
                ring.Run(1);
                ring.Play("Punch");
            }
            ring.Run(2);
            return crowd.Average(static unit => unit.X);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BreakWeaponsSparesFriendsUnlessFriendlyFireIsOn(bool friendlyFire)
    {
        var (friend, guard) = (Figures.Spawn(1.2f).RequireComponent<Unit>(), _ring.Send(-1.2f));
        _ring.Run(0.1f);
        LevelManager.FriendlyFire = friendlyFire;
        foreach (var unit in (Unit[])[_ring.Hero, friend, guard]) unit.Movement.WeaponVisibility.ShowWeapon(WeaponType.Baton);
        _ring.Run(0.2f);
        Messages.BreakWeapons(Data(static data => (data.range, data.forwardForce) = (4, 3)));
        _ring.Run(0.1f);
        Assert.Equal([true, !friendlyFire, false], [HasWeapon(_ring.Hero), HasWeapon(friend), HasWeapon(guard)]);

        static bool HasWeapon(Unit unit) => unit.Movement.WeaponVisibility.CurrentWeapon != null;
    }

    [Fact]
    public void SuctionDrawsInFromBothSides()
    {
        var (right, left) = (_ring.Send(4), _ring.Send(-4));
        _ring.Run(0.3f);
        Messages.ForceSuction(Data(data => (data.range, data.size, data.force) = (9, 2, new(6, 0.6f))));
        _ring.Run(0.3f);
        Assert.True(right.X < 3 && left.X > -3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LevitationLiftsNewcomersOnlyWithItsSpecialEffect(bool isSpecial)
    {
        var box = Figures.Build(new(3, 0.3f), Vector3.One * 0.5f, LayerNumbers.Default).AddComponent<Rigidbody>();
        _ring.Run(0.2f);
        Messages.LevitateEverything(Data(data =>
            (data.time, data.instantForce, data.force, data.specialEffect) = (1, new(0, 2), new(0, 2), isSpecial)));
        var newcomer = _ring.Send(-3);
        _ring.Run(0.8f);
        Assert.True(box.Position.Y > 0.6f);
        Assert.Equal(isSpecial, !newcomer.Movement.Torso.UseGravity);
        _ring.Run(0.4f);
        Assert.True(box.UseGravity && newcomer.Movement.Torso.UseGravity);
    }

    /// <summary>A body that is faster than 25 units per second could pass through a ceiling between two physics steps.</summary>
    [Fact]
    public void AClapThrowsNothingThroughTheCeiling()
    {
        var shard = Figures.Build(new(1.5f, 0.1f), Vector3.One * 0.2f, LayerNumbers.Default).AddComponent<Rigidbody>();
        shard.Mass = 0.05f;
        _ring.Run(0.2f);
        Messages.CauseThunderClap(Vector3.Zero, force: 14, range: 6, screenShake: 0, strikeEffects: false, extraDamageDatas: null);
        _ring.Run(0.04f);
        Assert.InRange(shard.Velocity.Magnitude, 2, 25);
    }

    /// <summary>The glass hangs in its frame without gravity. If the end of the move switched gravity on, the glass would break.</summary>
    [Fact]
    public void GlassDoorsSurviveTheEndOfALevitation()
    {
        var door = EngineObject.Instantiate(Assets.Find<GameObject>("glass-door")!, Vector3.Right * 5, Quaternion.Identity);
        _ring.Play("Float");
        _ring.Run(5);
        Assert.NotNull(door.GetComponentInChildren<GlassShatter>());
    }

    [Theory]
    [InlineData("runs out")]
    [InlineData("is stunned")]
    [InlineData("is destroyed")]
    public void AClothesLineFollowsTheHeroAndNeverStaysBehind(string end)
    {
        var template = new GameObject("Line");
        template.AddComponent<EnemyMovementTrigger>();
        Messages.CreateClothesLine(Data(data => (data.spawnObject, data.time) = (template, end == "runs out" ? 0.2f : 9)));
        var line = Scenes.Active.RootObjects.Single(thing => thing.GetComponent<EnemyMovementTrigger>()?.owner == _ring.Hero);
        _ring.Hero.Movement.CharacterPhysics.TeleportPosition(Vector3.Right * 3, stopMotion: true);
        _ring.Run(0.1f);
        Assert.Equal(3, line.Transform.Position.X, 0.3f);

        if (end == "is stunned") _ring.Hero.Movement.SetStunTime(1);
        if (end == "is destroyed") EngineObject.Destroy(_ring.Hero.GameObject);
        _ring.Run(0.2f);
        Assert.True(line == null);
    }

    /// <summary>
    /// Each growth adds 4 damage to a hit, and each shrinking takes away 1. Two growths in the same frame add to the size only once.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 2, 8)]
    [InlineData(-0.3f, 1, -1)]
    public void AChangeOfSizeChangesTheDamageOfHitsUntilItEnds(float amount, int times, int extraDamage)
    {
        var hero = _ring.Hero.Movement;
        var height = _ring.Hero.HeadPosition.Y;
        for (var i = 0; i < times; i++) Messages.GetSwoll(Data(data => (data.size, data.time) = (amount, 1.5f)));
        _ring.Run(1);
        Assert.Equal(extraDamage, hero.GetExtraDamage());
        Assert.Equal(1 + amount, _ring.Hero.HeadPosition.Y / height, 0.12f);
        _ring.Run(1.2f);
        Assert.Equal(0, hero.GetExtraDamage());
        Assert.Equal(height, _ring.Hero.HeadPosition.Y, 0.12f);
    }

    private static bool IsHurt(Unit unit) => unit.Health.NormalizedHealth < 1;

    private static AnimationMessageData Data(Action<AnimationMessageData> fill)
    {
        var data = DataAsset.Create<AnimationMessageData>();
        fill(data);
        return data;
    }
}
