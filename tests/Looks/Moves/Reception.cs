/*
 * Skips to the tower floor at index 2 and takes four pictures over 5.3 seconds, captioned with the
 * number of neutral staff on that floor.
 */
namespace CornerOffice.Looks;

/// <summary>The receptionist greets the hero and leaves.</summary>
internal sealed class Reception : Look
{
    protected override void Play()
    {
        TowerRun.Begin(Run);
        var lobby = TowerRun.Floors[2];
        TowerRun.SkipTo(lobby);
        foreach (var seconds in (float[])[1.3f, 1.6f, 1.6f, 0.8f])
        {
            Run(seconds);
            Picture($"{TowerRun.StaffOn(lobby).Count(unit => unit.Faction == FactionType.Neutral)} at the desk");
        }
    }
}
