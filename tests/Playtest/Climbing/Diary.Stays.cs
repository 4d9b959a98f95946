/*
 * Folds the heroes' current health and time into the last stay on each call.
 */
namespace CornerOffice.Playtest;

internal sealed partial class Diary
{
    /// <summary>
    /// Floor n is at index n - 1; floors skipped between calls keep health 1 and 0 seconds.
    /// </summary>
    private readonly List<Stay> _stays = [];

    /// <summary>Updates the <see cref="Stay"/> for the current floor.</summary>
    private void NoteStay()
    {
        if (Floor == 0) return;
        while (_stays.Count < Floor) _stays.Add(new(LowestHealth: 1, Seconds: 0));
        // A player without a hero counts as 0.
        var health = PlayerManager.AllPlayers.Average(static player => player.VontelHero?.Unit.Health.NormalizedHealth ?? 0);
        _stays[^1] = new(MathF.Min(_stays[^1].LowestHealth, health), SecondsOnFloor);
    }
}
