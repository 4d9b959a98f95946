using System.Text.RegularExpressions;

namespace CornerOffice.Playtest;

/// <summary>Notices a countdown that ends in nothing: its number stays the same, although time passes.</summary>
internal sealed partial class Countdowns
{
    private const int FramesBetweenSearches = 15;

    /// <summary>Seconds for which a number may stay.</summary>
    private const float MaxSeconds = 8;

    private Dictionary<Component, (string words, float since)> _seen = [];

    /// <summary>Returns the text of a countdown that has stopped; null if there is none. Called once in every frame.</summary>
    public string? FindFailure()
    {
        if (Time.Frame % FramesBetweenSearches != 0) return null;
        if (PauseMenu.IsPaused || AreYouSurePanel.HoldsInput || StoryMomentController.PlayingSequence) _seen.Clear();
        _seen = FindWords().Where(static shown => Number().IsMatch(shown.words)).ToDictionary(static shown => shown.place, SinceWhen);
        var stopped = _seen.Values.FirstOrDefault(static shown => Time.RealNow - shown.since > MaxSeconds);
        return stopped.words is null ? null : $"The countdown has stood still for {MaxSeconds} s: {Markup().Replace(stopped.words, "")}";
    }

    private static IEnumerable<(Component place, string words)> FindWords() =>
        Scenes.FindAll<RollCall>().Select(static call => ((Component)call, call.RequireComponent<Text>().Value));

    [GeneratedRegex(@"\d+\D*$")]
    private static partial Regex Number();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Markup();

    private (string words, float since) SinceWhen((Component place, string words) shown)
    {
        var isSame = _seen.TryGetValue(shown.place, out var before) && before.words == shown.words;
        return isSame ? before : (shown.words, Time.RealNow);
    }
}
