namespace CornerOffice.Looks;

/// <summary>
/// Shows a cleared floor whose way up stays closed. A sign says why until the next staff have come, and then where to go.
/// </summary>
internal sealed class WaveNotices : Look
{
    protected override void Play()
    {
        var floor = FloorTour.Begin(Run, "toilets");
        TowerRun.StaffOn(floor).ForEach(static unit => EngineObject.Destroy(unit.GameObject));
        TowerRun.Put(TowerRun.Hero(), new(10, floor.Bottom));
        Run(2);
        Picture("nobody is left, but more are coming");
        Stage.RunUntil(() => TowerRun.StaffOn(floor).Count > 0, 12);
        Run(0.6f);
        Picture("here they are, and another wave follows");
    }
}
