namespace CornerOffice.Tests.Weapons;

public sealed class LuckyShotTests : TowerTest
{
    /// <summary>With this many copies of the passive, both effects always happen.</summary>
    private const int Certain = 11;

    [Fact]
    public void WithLuckARocketFollowsABulletAndAKillDropsARound()
    {
        Begin();
        var luck = DataAsset.Create<PassiveData>("Luck");
        luck.luckyBullet = luck.luckyRocket = true;
        for (var i = 0; i < Certain; i++) Main.Abilities.AddPassive(luck, Main);
        var hero = Main.VontelHero!.Unit;
        var gun = hero.Movement.MoveLists[0].AddMove(Assets.Find<CharacterMovementState>("Pistol")!);
        gun.CurrentAmmo = 0;
        var victim = Figures.Spawn(hero.X + 2.5f, hero.Position.Y - 0.8f, "office-worker").RequireComponent<Unit>();
        victim.AI!.Enabled = false;
        Stage.Run(0.3f);

        // The bullet alone doesn't kill the victim, so the rocket must hit, too.
        victim.Health.SetCurrentHealth(DamageData.BulletPistolDamage.baseDamage + 0.5f);
        hero.Fire("pistol-bullet", hero.Position + new Vector3(1, 0.3f));
        Assert.True(Stage.RunUntil(() => !victim.Health.IsAlive, 2), $"{victim.Name} at {victim.Position} has lost {victim.Loss()}");
        var round = Scenes.FindAll<BonusPresent>().First(static present => present.Name.StartsWith("lucky-bullet"));
        Assert.Equal(0, gun.CurrentAmmo);
        hero.Movement.CharacterPhysics.TeleportPosition(new(round.Transform.Position.X - hero.X, 0), stopMotion: true);
        Assert.True(Stage.RunUntil(() => gun.CurrentAmmo > 0, 2), "The round was not picked up");
    }
}
