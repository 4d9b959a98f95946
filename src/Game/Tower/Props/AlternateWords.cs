namespace CornerOffice.Tower;

/// <summary>
/// Gives a sign a second text every other time that its room appears. Rooms that take turns appear in every other run, so the text
/// changes every two runs.
/// </summary>
public sealed class AlternateWords : Behaviour
{
    private const int RoomsInTurn = 2;

    /// <summary>The second text. If it is empty, the sign always says the same.</summary>
    [Authored] private LocalisedString _words = new();

    protected override void OnCreate()
    {
        if (_words.IsEmpty || !LevelGenerator.HasInstance) return;
        var earlierVisits = LevelGenerator.Instance.GenerationCount / RoomsInTurn;
        if (earlierVisits % 2 == 1) RequireComponent<TextMesh>().Text = _words.key;
    }
}
