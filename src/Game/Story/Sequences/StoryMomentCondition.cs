namespace CornerOffice.Story;

/// <summary>
/// A condition of a sequence. In content, it begins with its kind, such as <c>Rooftop</c> or <c>Victory: { canRepeat: true }</c>.
/// </summary>
public sealed class StoryMomentCondition : StoryMomentPart
{
    [Kind] public StoryMomentConditionType conditionType;

    /// <summary>The number of wins in <see cref="levelNeededComplete"/> that are needed.</summary>
    public int minimumRunsCompleted;

    /// <summary>The mode in which the wins are counted, and in which the shareholders' request must have been refused.</summary>
    public LevelInfo? levelNeededComplete;

    /// <summary>Whether the sequence can be played again after it was watched in the current mode.</summary>
    public bool canRepeat;

    /// <summary>Whether the shareholders' request must have been refused. <see cref="specificRunRequestRejected"/> says when.</summary>
    public bool needToHaveRejectedShareholder;

    /// <summary>
    /// The number of wins at which the request must have been refused. The condition holds only until the next win. If negative, a
    /// refusal at any time counts.
    /// </summary>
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
