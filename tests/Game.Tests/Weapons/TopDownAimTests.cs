/*
 * Checks aim in the room seen from above, where fighters move and turn in x and z. One test has a
 * worker shoot at the hero, the other has the hero shoot after turning; both start the room with
 * the stage's own Run, so that one clock drives everything.
 */
namespace CornerOffice.Tests.Weapons;

public sealed class TopDownAimTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Theory, InlineData(4, 2), InlineData(-1, -3)]
    public void AWorkersGunTurnsToItsTargetAndHits(float x, float z)
    {
        AbilityRoom.Begin(_stage.Run);
        var hero = AbilityRoom.HeroUnit;
        var worker = AbilityRoom.Send(x, z);
        _stage.WaitFor(() => worker.AI!.TargetUnit == hero, 2);
        var weapons = worker.Movement.WeaponVisibility;
        weapons.ShowWeapon(WeaponType.PistolEnemyXZ);
        // The AI is switched off only once it has chosen the hero as its target, so the shot below
        // is fired by the test.
        worker.AI!.Enabled = false;
        _stage.Run(0.3f);
        var gun = weapons.CurrentWeapon!;
        // Both directions are flattened, since a difference in height between muzzle and hero
        // would otherwise add to the angle.
        Assert.InRange(Vector3.Angle(gun.GetTargetDirection().WithY(0), (hero.Position - gun.firePoint.Position).WithY(0)), 0, 5);

        weapons.FireWeapon();
        _stage.WaitFor(() => hero.Loss() > 0, 1);
    }

    [Fact]
    public void AHerosShotFliesWhereTheHeroFaces()
    {
        AbilityRoom.Begin(_stage.Run);
        _stage.Hands.Hold(Key.W);
        _stage.Run(0.5f);
        _stage.Hands.Release(Key.W);
        AbilityRoom.HeroUnit.Movement.PlayMovementState(Assets.Find<CharacterMovementState>("Stapler")!, forceInterrupt: true);
        _stage.WaitFor(() => Scenes.FindAll<Projectile>().Length > 0, 0.5f);
        // Forward has length 1, so a z of 0.9 allows about 26 degrees off straight ahead. The
        // upper limit leaves room for rounding.
        Assert.InRange(Scenes.FindAll<Projectile>()[0].Transform.Forward.Z, 0.9f, 1.01f);
    }
}
