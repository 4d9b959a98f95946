namespace CornerOffice.Meta;

/// <summary>
/// What a player has done in this run, and since they joined. <see cref="RunBooking"/> adds the earnings of the main player's run to the
/// save.
/// </summary>
public sealed class PlayerStats : Behaviour
{
    private Player? _associatedPlayer;

    public PlayerRunStats RunStats { get; private set; } = new();
    public PlayerSessionStats SessionStats { get; private set; } = new();

    /// <summary>
    /// The index of the room in which the hero is. If the hero is gone or outside the tower, it is the furthest room that was reached.
    /// </summary>
    public int CurrentRoom =>
        _associatedPlayer?.VontelHero?.Movement.CurrentFloorHolderIndex is int room and >= 0 ? room : RunStats.FurthestReachedRoom;

    public void SetAssociatedPlayer(Player associatedPlayer)
    {
        _associatedPlayer = associatedPlayer;
        ResetRunStats();
        ResetSessionStats();
    }

    public void ResetRunStats() => RunStats = new();
    public void ResetSessionStats() => SessionStats = new();
    public void SetRunStats(PlayerRunStats statsToSet) => RunStats = statsToSet;
}
