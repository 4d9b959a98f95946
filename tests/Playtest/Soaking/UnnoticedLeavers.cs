namespace CornerOffice.Playtest;

/// <summary>
/// Finds players who left their controls long ago, but still count as there. Friends would wait for them, and staff would attack them.
/// </summary>
internal sealed class UnnoticedLeavers(Roster roster)
{
    /// <summary>Seconds of play without a touch after which a player must count as away.</summary>
    private const float MaxSeconds = 45;

    /// <summary>Seconds that players get to take up their controls after a pause, cards or a story.</summary>
    private const float SecondsToTakeHold = 6;

    private readonly Dictionary<Guest, float> _secondsGone = [];
    private float _secondsOfPlay;

    public void RestartClocks() => _secondsGone.Clear();

    /// <summary>Returns who should count as away; null if all is well. Called once in every frame.</summary>
    public string? FindFailure()
    {
        _secondsOfPlay = Forfeits.IsPlaying ? _secondsOfPlay + Time.RealDelta : 0;
        foreach (var guest in roster.Guests)
            if (!guest.IsGone) _secondsGone.Remove(guest);
            else if (_secondsOfPlay > 0 && guest.Player is { HasLivingHero: true, VontelHero.Movement.IsInAnElevator: false })
                _secondsGone[guest] = _secondsGone.GetValueOrDefault(guest) + Time.RealDelta;
        if (_secondsOfPlay < SecondsToTakeHold) return null;
        var longGone = _secondsGone.Keys.Where(guest => _secondsGone[guest] > MaxSeconds);
        var unnoticed = longGone.FirstOrDefault(static guest => guest.Player is { HasLivingHero: true, IsAway: false });
        return unnoticed is null ? null : $"{unnoticed.Player!.Name} counts as there after {MaxSeconds} s of play without a touch";
    }
}
