namespace CornerOffice.Playtest;

/// <summary>What the arena, the takeover and the laboratory need of a session: their buildings, and an outcome without a review.</summary>
internal static class SideModes
{
    public const string Arena = "arena", Takeover = "takeover", Lab = "lab", LabFindings = "lab-findings";

    /// <summary>Null while nothing is decided. The arena's is that of the first player in the last round.</summary>
    public static Outcome? Result
    {
        get
        {
            if (Scenes.Active.Name == Arena) return ArenaMind.IsOver ? OutcomeOf(PlayerManager.Main!.HasLivingHero) : null;
            if (Scenes.Active.Name == LabFindings) return Outcome.Won;
            return Scenes.Active.Name is Takeover or Lab && LevelManager.Instance.IsEnding ? OutcomeOf(LevelManager.Instance.IsWon) : null;
        }
    }

    /// <summary>The town as the story leaves it, where the mode's building is a late one.</summary>
    public static void RaiseBuildings(Options options)
    {
        if (options.Mode is Takeover or Lab or WarehouseMind.Mode or "facility") RaiseBuildings();
    }

    public static void RaiseBuildings()
    {
        foreach (var sequence in new[] { "Vacancy", "Branches", "Picket" })
            GameSaveDataController.GetLevelData(LevelInfo.OpenWorld)!.SetWatchedStorySequence(Assets.Find<StoryMomentSequence>(sequence)!);
    }

    /// <summary>For a scene that is built like a tower; null where the tower's own mind will do.</summary>
    public static IMind? MindFor(Seat seat) => Scenes.Active.Name switch
    {
        Takeover => new TakeoverMind(seat),
        Lab => new LabMind(seat),
        _ => null,
    };

    private static Outcome OutcomeOf(bool isWon) => isWon ? Outcome.Won : Outcome.Lost;
}
