namespace CornerOffice.Tower;

/// <summary>
/// Switches a sign between two texts every two runs. Where two rooms take turns, each of them appears in every other run, so its signs say
/// something else each time.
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
