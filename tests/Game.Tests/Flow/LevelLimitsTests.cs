/*
 * Moves heroes out of the level by a teleport and checks what becomes of them once the stage has
 * run for a second or two. The way out goes to the hero's CharacterPhysics as an offset from where
 * the hero stands, not as a target. Outside a brawl the hero has to be back near the start or on
 * the same floor; in the arena the same push has to kill.
 */
using CornerOffice.Tests.Weapons;

namespace CornerOffice.Tests.Flow;

/// <summary>Tests of what happens to heroes and bosses who are thrown through a wall, a floor or a ceiling.</summary>
public sealed class LevelLimitsTests : GameTest
{
    /// <summary>
    /// Offsets from the hero's place: 6 down, 6.5 along positive Z, or 4.5 along negative Z.
    /// </summary>
    private static readonly Vector3 _throughFloor = new(0, -6), _throughBack = new(0, 0, 6.5f), _throughFront = new(0, 0, -4.5f);

    /// <summary>For each mode, a place outside from which nobody could get back.</summary>
    public static TheoryData<string, Vector3> Places => new()
    {
        { "BuildingScene Tower", new(0, -7, 7) },
        { "takeover", new(0, 9) },
        { "lab", new(0, 13) },
        { "warehouse", new(20, 1, 7) },
        { "warehouse", new(20, 11.2f) },
        { "warehouse", new(2, 1) },
        { "facility", new(0, 18) },
        { "yard", new(0, 1, 12) },
        { "gym", new(16, 1) },
        { "town", new(0, 1, 13) },
    };

    [Theory, MemberData(nameof(Places))]
    public void AHeroWhoLeavesTheLevelIsSoonBack(string scene, Vector3 outside)
    {
        Enter(players: 1, scene);
        Stage.Run(2);
        foreach (var brain in Scenes.FindAll<EnemyAI>()) brain.Enabled = false;
        var hero = TowerRun.Hero();
        var start = hero.Position;
        // The places are absolute, so the start is subtracted to get an offset. The second way
        // begins wherever the first return ended, which may be up to 3 units from the start.
        foreach (var way in new[] { outside - start, _throughFloor })
        {
            hero.CharacterPhysics.TeleportPosition(way, stopMotion: true);
            Stage.Run(1.5f);
            Assert.True(hero.Health.IsAlive);
            Assert.InRange(Vector3.Distance(start, hero.Position), 0, 3);
        }
    }

    [Fact]
    public void AHeroWhoLeavesAnUpperFloorComesBackByElevator()
    {
        Enter(players: 1, TowerRun.SceneName);
        Stage.Run(2);
        // Bottom > 0 leaves out the ground floor, and a floor without an elevator could not bring
        // anybody back.
        var floor = TowerRun.Floors.First(static floor => floor.LowestElevator != null && floor.Bottom > 0);
        TowerRun.SkipTo(floor);
        Stage.Run(0.5f);
        var hero = TowerRun.Hero();
        foreach (var way in new[] { _throughBack, _throughFront, _throughFloor })
        {
            hero.CharacterPhysics.TeleportPosition(way, stopMotion: true);
            Stage.Run(2);
            // Z is rounded to one decimal, so a hero at 0.04 counts as back in the plane and one
            // at 0.06 does not.
            Assert.Equal((floor, 0), (hero.CurrentFloorHolder, MathF.Round(hero.Position.Z, 1)));
        }
    }

    /// <summary>The star is thrown out together with the hero. If it stayed outside, it would pull at the hero from there.</summary>
    [Fact]
    public void AHeroWhoComesBackIsNotPulledAsideByAStar()
    {
        Enter(players: 1, "lab");
        Stage.Run(2);
        var hero = TowerRun.Hero();
        var thrower = Scenes.FindAll<Unit>().First(static unit => unit.Faction == FactionType.Enemy);
        var star = thrower.Fire("star", hero.Position + Vector3.Left, Vector3.Right).Rigidbody;
        Stage.Run(1.5f);
        // Only a hero who has lost health was hit, and without a hit the rest would say nothing
        // about the star.
        Assert.True(hero.Unit.Loss() > 0);

        var start = hero.Position;
        var wayOut = new Vector3(11, 12);
        hero.CharacterPhysics.TeleportPosition(wayOut, stopMotion: true);
        // The star moves by the same offset as the hero, so the two keep their distance outside.
        star.Position += wayOut;
        Stage.WaitFor(() => Vector3.Distance(start, hero.Position) < 0.5f, 1);
        // RunUntil is true as soon as the hero strays, so false means that they stayed within 0.5
        // for the whole second.
        Assert.False(Stage.RunUntil(() => Vector3.Distance(start, hero.Position) > 0.5f, 1), "The hero was pulled aside");
    }

    [Fact]
    public void NobodyComesBackToTheRoofInABrawl()
    {
        Enter(players: 2, "arena");
        Stage.Run(2);
        var hero = TowerRun.Hero();
        hero.CharacterPhysics.TeleportPosition(_throughFront, stopMotion: true);
        Stage.WaitFor(() => !hero.Health.IsAlive, 2);
    }
}
