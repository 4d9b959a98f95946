namespace CornerOffice.Looks;

/// <summary>
/// Shows the floors above ground that wins, expansions and the story add to the tower, and one open-plan floor. Each has its own staff and
/// the things that expansions bring, and is shown soon after a hero has entered it.
/// </summary>
internal sealed class UpperFloors : Look
{
    /// <summary>A quick look shows only one in this many floors.</summary>
    private const int FloorsPerQuickOne = 5;

    private static readonly string[] _templates =
    [
        "strategy-graph", "strategy-fishbowl", "strategy-silos", "strategy-pivot", "accounts", "toilets", "checkpoint", "wellness",
        "canteen", "executive-green", "executive-boardroom", "executive-aquarium", "party", "head-wind", "training",
        "open-plan-ball-pit",
    ];

    private static readonly string[] _expansions = ["Sanitation", "Company Retreat", "Coffee Station", "Cafeteria"];

    protected override void Play()
    {
        TowerRun.Begin(Run, prepare: progress =>
        {
            foreach (var name in _expansions) progress.SetExpansionPurchased(Assets.Find<ExpansionData>(name)!);
        });
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var first = FloorTour.Plan(_templates.Where((_, index) => !IsQuick || index % FloorsPerQuickOne == 0).Select(FloorTour.KindOf));
        for (var i = first; i < LevelGenerator.Instance.FloorInfos.Count; i++)
        {
            var floor = FloorTour.GoTo(Run, i);
            ColorsController.Instance.StartTransition(floor, floor.FloorInfo!.ColorProfile!, speed: 5);
            Run(1.6f);
            TowerRun.Put(TowerRun.Hero(), new(-1.2f, floor.Bottom + 1.5f, 0));
            Run(1.6f);
            Picture(floor.Name);
        }
    }
}
