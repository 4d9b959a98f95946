namespace CornerOffice.Looks;

/// <summary>
/// Shows a floor to which more staff are still coming after the hero has beaten everybody. A sign says so until they are there.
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
