namespace CornerOffice.Tower;

/// <summary>Has a sign say something else when its room comes round again. Rooms that take turns come every other run.</summary>
public sealed class AlternateWords : Behaviour
{
    private const int RoomsInTurn = 2;

    /// <summary>Without these, the sign always says the same.</summary>
    [Authored] private LocalisedString _words = new();

    protected override void OnCreate()
    {
        if (_words.IsEmpty || !LevelGenerator.HasInstance) return;
        var earlierVisits = LevelGenerator.Instance.GenerationCount / RoomsInTurn;
        if (earlierVisits % 2 == 1) RequireComponent<TextMesh>().Text = _words.key;
    }
}
