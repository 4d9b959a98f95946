namespace CornerOffice.Character;

/// <summary>The colours of a figure.</summary>
public class CharacterColors : Behaviour;
