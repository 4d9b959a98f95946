namespace CornerOffice.Units;

/// <summary>What a character wants to do: asked the same way of a player and of an enemy's brain.</summary>
public abstract class CharacterInput : Behaviour;
