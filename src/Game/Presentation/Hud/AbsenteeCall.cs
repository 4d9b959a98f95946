namespace CornerOffice.Presentation;

/// <summary>When all other players have fallen, calls the players who are away, and counts down to the end of the run.</summary>
public sealed class AbsenteeCall : Behaviour
{
    /// <summary>
    /// The text of the call. {0} stands for the numbers of the players who are called, and {1} for the seconds that are left.
    /// </summary>
    [Authored] private LocalisedString _call = new();

    [Authored] private Text _words = null!;

    private WorldSpaceSpringReveal _reveal = null!;
    private int _shownSeconds;

    protected override void OnCreate() => _reveal = RequireComponent<WorldSpaceSpringReveal>();

    protected override void OnFrame()
    {
        var left = LevelManager.Instance.SecondsUntilGivenUp;
        _reveal.SetVisible(left > 0);
        if (left > 0) Write(Mathf.CeilToInt(left.Value));
    }

    private void Write(int seconds)
    {
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        var names = string.Join(' ', LevelManager.Instance.LastAbsent.Select(static player => player.Details.ColoredSign));
        _words.Value = string.Format(_call.Localise(), names, seconds);
    }
}
