/*
 * Follows one elevator ride from the cleared lobby to the floor above, as a single timed sequence.
 * The second hero is first put too far away, which shows the elevator waiting, and then beside the
 * first.
 */
namespace CornerOffice.Looks;

/// <summary>Shows two heroes who clear the lobby and ride up together.</summary>
internal sealed class ElevatorRide : Look
{
    protected override void Play()
    {
        TowerRun.Begin(Run, players: 2);
        Run(1);
        Picture("The run begins");
        var lobby = TowerRun.Floors[2];
        TowerRun.SkipTo(lobby);
        Run(1.5f);
        Picture("The lobby");
        TowerRun.Empty(lobby);
        TowerRun.Put(TowerRun.Hero(0), new(12.4f, 0, 0));
        TowerRun.Put(TowerRun.Hero(1), new(9, 0, 0));
        Run(1.5f);
        Picture("The way up is open, and waits for both");
        TowerRun.Put(TowerRun.Hero(1), new(13.6f, 0, 0));
        Run(0.6f);
        Picture("Both are there");
        // From this press on, the waits add up: the pictures come after about 0.6, 1.2, 1.85, 2.15
        // and 4.15 s. A change to one wait shifts all later pictures.
        Hold(Key.E, 0.1f);
        Run(0.5f);
        Picture("Inside");
        Run(0.6f);
        Picture("The doors close");
        Run(0.65f);
        Picture("The doors open above");
        Run(0.3f);
        Picture("Stepping out");
        Run(2);
        Picture("The doors have closed behind them");
    }
}
