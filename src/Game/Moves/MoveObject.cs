namespace CornerOffice.Moves;

/// <summary>A slot of a move list.</summary>
public class MoveObject;
