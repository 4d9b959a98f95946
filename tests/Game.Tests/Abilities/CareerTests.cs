/*
 * Plays careers with the attack key, plays gadgets directly, and checks the unlock and move data
 * of the normal tower. The career names come from a static property that xUnit reads to make one
 * case per career, so the test looks its career up again by name. Each stage or ring is disposed
 * by the method that made it, or by the loop pass that made it, so the careers and gadgets do not
 * share one.
 */
namespace CornerOffice.Tests.Abilities;

/// <summary>Tests of the careers. The tower's careers are played with only the attack key.</summary>
public sealed class CareerTests
{
    public static TheoryData<string> Careers
    {
        get
        {
            // The names are copied into the result before the stage is disposed.
            using var stage = new Stage();
            return [.. LevelInfo.NormalTower.archetypes.Select(static career => career.Name)];
        }
    }

    [Theory, MemberData(nameof(Careers))]
    public void ACareerPlaysAllItsMovesAndKeepsItsWeapon(string name)
    {
        var career = Assets.Find<OfficeArchitype>(name)!;
        using var ring = new Ring(career);
        var hero = ring.Hero.Movement;
        var staff = ring.SendSturdy(1.1f, 3);
        var unplayed = career.startingMoves.ToHashSet();
        Assert.Equal(career.WeaponToKeepEquipped, hero.WeaponVisibility.CurrentWeapon?.Type);

        // A press lasts one frame. The hero is inspected at once and again 0.1 seconds later, so
        // that short moves and late ones are both seen. The limit of 60 presses ends the loop if a
        // move does not come.
        for (var press = 0; press < 60 && unplayed.Count > 0; press++)
        {
            ring.Hands.Hold(Key.J);
            ring.Frame();
            ring.Hands.Release(Key.J);
            unplayed.RemoveWhere(move => hero.IsCurrentlyPlaying(move) || hero.CurrentAdditiveMovementState?.prefab == move);
            ring.Run(0.1f);
            unplayed.RemoveWhere(hero.IsCurrentlyPlaying);
        }
        Assert.Empty(unplayed);
        // By the end of this pause, a move that swapped the weapon must have given it back.
        ring.Run(3.5f);
        Assert.Contains(staff, static worker => worker.Loss() > 0);
        Assert.Equal(career.WeaponToKeepEquipped, hero.WeaponVisibility.CurrentWeapon?.Type);
    }

    [Fact]
    public void LaboratoryGadgetsFireWhenTheButtonIsReleased()
    {
        foreach (var gadget in OfficeArchitype.TestingArchetypePhysicist.secondaryStartingMoves)
        {
            using var ring = new Ring();
            ring.SendSturdy(4);
            var hero = ring.Hero.Movement;
            hero.PlayMovementState(gadget, forceInterrupt: true);
            // No button is held, so the gadget fires at once. It has no ammunition of its own. The test gives it the slot of a stapler,
            // whose ammunition goes down when the gadget fires.
            var slot = hero.MoveLists[0].AddMove(Assets.Find<CharacterMovementState>("Stapler")!);
            hero.CurrentMovementState!.SetMoveObject(slot);
            Assert.True(ring.RunUntil(() => slot.CurrentAmmo < slot.MaxAmmo, 1), $"{gadget.Name} does not fire");
            ring.Run(0.5f);
        }
    }

    [Fact]
    public void EveryCareerCanBeUnlockedAndHasAMoveThatNeverRunsOut()
    {
        using var stage = new Stage();
        var tower = LevelInfo.NormalTower;
        var bought = tower.expansions.SelectMany(static expansion => expansion.archetypesToUnlock).ToList();
        Assert.All(tower.archetypes, career =>
        {
            Assert.True(career.unlockedAtStart || career.isPromotionUnlock || bought.Contains(career), $"nothing unlocks {career.Name}");
            Assert.Contains(career.startingMoves, static move => move is { maxAmmo: 0, coolDownTime: 0 });
        });
    }
}
