using CornerOffice.Enemies;

namespace CornerOffice.Tests.Tower;

/// <summary>Players need a moment to see where their heroes are when they step out of an elevator.</summary>
public sealed class ArrivalTests : IDisposable
{
    private const float FairSeconds = 2;

    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    /// <summary>Checks every floor that has an arrival elevator, except for those on which a run is won.</summary>
    [Fact]
    public void HeroesAreNotHitInTheFirstSecondsAfterTheyArrive()
    {
        TowerRun.Begin(_stage.Run, players: 4);
        ExperienceUI.Instance.Author("_canActivatePromotionDoor", false);
        var kinds = FloorTour.AllTemplates().FindAll(
            static kind => !kind.isVictoryFloor && FloorTour.TemplateOf(kind).Transform.Find("Arrival") != null);
        kinds.ForEach(static kind => kind.hasExitElevator = true);
        var first = FloorTour.Plan(kinds);
        FloorTour.GoTo(_stage.Run, first - 1);
        List<string> unfair = [];
        for (var i = first; i < first + kinds.Count; i++)
        {
            var floor = TowerRun.Floors[i];
            Ride(TowerRun.Floors[i - 1], floor);
            Assert.DoesNotContain(TowerRun.StaffOn(floor), static unit => unit.AI?.TargetUnit != null);
            if (_stage.RunUntil(IsAnybodyHit, FairSeconds)) unfair.Add(floor.Name);
        }
        Assert.Empty(unfair);
    }

    /// <summary>If staff still saw the hero, they would wait at the doors for somebody who has just been rescued.</summary>
    [Fact]
    public void StaffLoseSightOfAHeroWhoIsBroughtBackByElevator()
    {
        TowerRun.Begin(_stage.Run);
        TowerRun.SkipTo(TowerRun.Floors[2]);
        TowerRun.Empty(TowerRun.Floors[2]);
        var clerk = Figures.Spawn(0, TowerRun.Floors[2].Bottom, "clerk").RequireComponent<EnemyAI>();
        _stage.WaitFor(() => clerk.IsAgressive, 2);
        TeleportPlayerToHighestElevator.Rescue(TowerRun.Hero());
        _stage.WaitFor(() => clerk.TargetUnit == null, 0.45f);
        _stage.WaitFor(() => clerk.TargetUnit != null, 1);
    }

    private static bool IsAnybodyHit() =>
        PlayerManager.GetAllPlayerHeros().Any(static hero => hero.Unit.Health.LastUnitToCauseDamage != null);

    private void Ride(FloorHolder from, FloorHolder to)
    {
        TowerRun.Empty(from);
        List<CharacterMovement> heroes = [.. PlayerManager.GetAllPlayerHeros().Select(static hero => hero.Movement)];
        heroes.ForEach(static hero => hero.Health.SetCurrentHealth(hero.Health.MaxHealth));
        from.LowestElevator!.SetFloorUpElevator(to.LowestElevator!);
        from.LowestElevator.TriggerElevatorTranstion(heroes, delay: 0);
        _stage.WaitOn(to, () => heroes.TrueForAll(hero => !hero.IsInAnElevator && hero.Floor == to.FloorNumber), 2);
    }
}
