using CornerOffice.Tests.Abilities;

namespace CornerOffice.Tests.Weapons;

public sealed class LyingWeaponTests : TowerTest
{
    [Fact]
    public void TheWeaponsOnTheFirstFloorsCanBeWalkedTo()
    {
        Begin();
        var pickups = Scenes.FindAll<WeaponCollectable>();
        Assert.NotEmpty(pickups);
        foreach (var pickup in pickups)
        {
            var (place, moves) = (pickup.GetPosition(), Main.Abilities.PrimaryMoveList!.MovesCount);
            var key = place.X > 0 ? Key.D : Key.A;
            TowerRun.Put(TowerRun.Hero(), new(place.X - 4 * Mathf.Sign(place.X), place.Y - 0.8f));
            Stage.Hands.Hold(key);
            Assert.True(Stage.RunUntil(() => pickup == null, 2), $"the weapon at {place} is taken");
            Stage.Hands.Release(key);
            Assert.Equal(moves + 1, Main.Abilities.PrimaryMoveList.MovesCount);
        }
    }
}
