namespace CornerOffice.Abilities;

/// <summary>A kind of office worker to play: what it can do on its first day.</summary>
public sealed class OfficeArchitype : ScriptableEnum
{
    /// <summary>What the attack button plays in turn.</summary>
    public List<CharacterMovementState> startingMoves = [];

    public List<CharacterMovementState> secondaryStartingMoves = [];

    /// <summary>Can be played before anything is achieved.</summary>
    public bool unlockedAtStart;
}
