namespace CornerOffice.Playtest;

/// <summary>
/// What a session needs to play the arena, the takeover and the laboratory: their buildings in town, and a result, since they have no
/// review.
/// </summary>
internal static class SideModes
{
    public const string Arena = "arena", Takeover = "takeover", Lab = "lab", LabFindings = "lab-findings";

    /// <summary>The result; null while nothing is decided. In the arena, it is that of the first player in the last round.</summary>
    public static Outcome? Result
    {
        get
        {
            if (Scenes.Active.Name == Arena) return ArenaMind.IsOver ? OutcomeOf(PlayerManager.Main!.HasLivingHero) : null;
            if (Scenes.Active.Name == LabFindings) return Outcome.Won;
            return Scenes.Active.Name is Takeover or Lab && LevelManager.Instance.IsEnding ? OutcomeOf(LevelManager.Instance.IsWon) : null;
        }
    }

    /// <summary>Adds the buildings that the story puts into town late, if the mode needs one of them.</summary>
    public static void RaiseBuildings(Options options)
    {
        if (options.Mode is Takeover or Lab or WarehouseMind.Mode or "facility") RaiseBuildings();
    }

    /// <summary>Puts the late buildings into town, by marking the story sequences that play there as watched.</summary>
    public static void RaiseBuildings()
    {
        foreach (var sequence in new[] { "Vacancy", "Branches", "Picket" })
            GameSaveDataController.GetLevelData(LevelInfo.OpenWorld)!.SetWatchedStorySequence(Assets.Find<StoryMomentSequence>(sequence)!);
    }

    /// <summary>Returns the mind for a mode whose level is built like a tower; null if the tower's own mind is enough.</summary>
    public static IMind? MindFor(Seat seat) => Scenes.Active.Name switch
    {
        Takeover => new TakeoverMind(seat),
        Lab => new LabMind(seat),
        _ => null,
    };

    private static Outcome OutcomeOf(bool isWon) => isWon ? Outcome.Won : Outcome.Lost;
}
