namespace CornerOffice.Abilities;

/// <summary>A kind of office worker to play: what it can do on its first day.</summary>
public sealed class OfficeArchitype : ScriptableEnum
{
    /// <summary>What the attack button plays in turn.</summary>
    public List<CharacterMovementState> startingMoves = [];

    public List<CharacterMovementState> secondaryStartingMoves = [];

    /// <summary>Unlocks at <see cref="promotionLevel"/> promotions and <see cref="bossLevel"/> bosses, over all runs of a mode.</summary>
    public bool isPromotionUnlock;

    public int promotionLevel;
    public int bossLevel;

    /// <summary>Can be played before anything is achieved.</summary>
    public bool unlockedAtStart;
}
