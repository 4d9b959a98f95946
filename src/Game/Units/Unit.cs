namespace CornerOffice.Units;

/// <summary>A character as others see it: its side, its place, its number.</summary>
public class Unit : Behaviour;
