namespace CornerOffice.Units;

/// <summary>Somebody who plays.</summary>
public sealed class Player : Behaviour;
