namespace CornerOffice.Moves;

/// <summary>The moves of a player, played in turn.</summary>
public class MoveListObject;
