namespace CornerOffice.Tower;

/// <summary>
/// The conditions under which floor templates or workers are used: the number of wins in the current mode, and an expansion that the
/// players must own.
/// </summary>
public sealed class FloorInfoConditions
{
    public enum ERequirementType
    {
        GreaterThanOrEqual,
        Exactly,
        LessThanOrEqual,
        GreaterThan,
        LessThan,
    }

    public int requiredTimesCompleted;

    /// <summary>How the number of wins must compare with the required number.</summary>
    public ERequirementType completionRequirement;

    public ExpansionData? requiredExpansion;

    public bool HasRequiredConditions() =>
        IsMetBy(GameSaveDataController.CurrentTimesCompleted) && requiredExpansion is not { IsOwned: false };

    private bool IsMetBy(int wins) => completionRequirement switch
    {
        ERequirementType.GreaterThanOrEqual => wins >= requiredTimesCompleted,
        ERequirementType.Exactly => wins == requiredTimesCompleted,
        ERequirementType.LessThanOrEqual => wins <= requiredTimesCompleted,
        ERequirementType.GreaterThan => wins > requiredTimesCompleted,
        ERequirementType.LessThan => wins < requiredTimesCompleted,
        _ => false,
    };
}
