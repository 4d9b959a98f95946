namespace CornerOffice.Looks;

/// <summary>Shows the people who run past outside the lobby when the heroes arrive.</summary>
internal sealed class FireDrill : Look
{
    protected override void Play()
    {
        TowerRun.Begin(Run);
        var lobby = TowerRun.Floors.First(static floor => floor.FloorNumber == 0);
        TowerRun.SkipTo(lobby);
        Run(2);
        Picture("They run by");
        Run(1);
        Picture("The last one says that it is only a drill");
        if (!Stage.RunUntil(() => lobby.GetComponentInChildren<DestroyAtEdgeOfScreen>() == null, 4)) Log.Error("Somebody stays outside");
    }
}
