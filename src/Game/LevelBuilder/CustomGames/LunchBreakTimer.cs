namespace CornerOffice.LevelBuilder;

/// <summary>A clock that counts down to the next wave on a floor of a custom game.</summary>
public sealed class LunchBreakTimer : SingletonBehaviour<LunchBreakTimer>
{
    [Authored] private GameObject _container = null!;
    [Authored] private Text _timerText = null!;

    private int _shownSeconds;

    protected override void OnBegin() => _container.SetActive(false);

    public void ShowTime(float time)
    {
        _container.SetActive(time > 0 && HideUI.ShowingEverything);
        var seconds = Mathf.CeilToInt(time);
        if (time <= 0 || seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        _timerText.Value = $"{seconds / 60:00}:{seconds % 60:00}";
    }
}
