namespace CornerOffice.Story;

/// <summary>Something that a sequence waits for. Written by its kind: <c>Rooftop</c>, <c>Victory: { canRepeat: true }</c>.</summary>
public sealed class StoryMomentCondition : StoryMomentPart
{
    [Kind] public StoryMomentConditionType conditionType;

    /// <summary>Wins in <see cref="levelNeededComplete"/>.</summary>
    public int minimumRunsCompleted;

    /// <summary>The mode whose wins and refusals count.</summary>
    public LevelInfo? levelNeededComplete;

    /// <summary>Otherwise it fails once its sequence was watched in the mode being played.</summary>
    public bool canRepeat;

    /// <summary>The shareholders' request must have been refused once, however many wins have followed.</summary>
    public bool needToHaveRejectedShareholder;

    /// <summary>The wins at which it must have been refused; negative for any.</summary>
    public int specificRunRequestRejected = -1;

    private bool IsUnwatched =>
        GameSaveDataController.GetLevelData(LevelManager.Level) is { } played && !played.WatchedSequences.Contains(parentSequence);

    public bool Evaluate(List<StoryMomentConditionType> conditionsOccured)
    {
        if (!conditionsOccured.Contains(conditionType)) return false;
        var needed = GameSaveDataController.GetLevelData(levelNeededComplete);
        var completed = needed?.TimesCompleted ?? 0;
        if (levelNeededComplete != null && completed < minimumRunsCompleted) return false;
        if (!canRepeat && !IsUnwatched) return false;
        if (!needToHaveRejectedShareholder) return true;
        if (specificRunRequestRejected < 0) return needed?.HasEverRejectedRequest() == true;
        return needed?.HasRejectedThisRunRequest() == true && specificRunRequestRejected == completed;
    }
}
