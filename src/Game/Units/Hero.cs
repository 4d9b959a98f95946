namespace CornerOffice.Units;

/// <summary>A character that a player leads.</summary>
public class Hero : Behaviour;
