namespace CornerOffice.Units;

/// <summary>Marks the character of a player.</summary>
public sealed class Hero : Behaviour;
