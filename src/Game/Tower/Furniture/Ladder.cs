namespace CornerOffice.Tower;

/// <summary>A ladder that a character can climb.</summary>
public class Ladder : Behaviour;
