namespace CornerOffice.Presentation;

/// <summary>Measures the game time of a run, up to the victory. The timer stands still while all living heroes sit on chairs.</summary>
public sealed class SpeedRunTimer : SingletonBehaviour<SpeedRunTimer>
{
    /// <summary>
    /// If all heroes are seated before the timer has reached this many seconds, it goes back to 0. Heroes who start on chairs count as
    /// seated only after a moment.
    /// </summary>
    private const float FalseStartSeconds = 0.5f;

    [Authored] private Text _timerText = null!;

    /// <summary>The time in seconds. A float would be wrong by seconds after an hour of frames.</summary>
    private double _timer;

    protected override void OnBegin() => SetTextVisible(SettingsMenu._showTimer);

    protected override void OnFrame()
    {
        if (PlayerManager.PlayerCount == 0) return;
        var isWorking = UnitManager.HasInstance && UnitManager.Instance is { LivingHeroes.Count: > 0, AreAllHeroesWorking: true };
        if (isWorking && _timer < FalseStartSeconds) _timer = 0;
        if (!isWorking && !VictoryScreen.IsWon) _timer += Time.Delta;
        if (_timerText.Enabled) _timerText.Value = FormatTime((float)_timer);
    }

    /// <summary>Returns minutes, seconds and milliseconds, such as 01:15:500.</summary>
    public static string FormatTime(float time)
    {
        var milliseconds = (long)Math.Round(time * 1000.0);
        return $"{milliseconds / 60000:00}:{milliseconds / 1000 % 60:00}:{milliseconds % 1000:000}";
    }

    public void SetTextVisible(bool shouldSetVisible) => _timerText.Enabled = shouldSetVisible;
}
