namespace CornerOffice.Moves;

/// <summary>Keeps the players' moves running, and knows what kinds of moves they have.</summary>
public sealed class MoveManager : SingletonBehaviour<MoveManager>;
