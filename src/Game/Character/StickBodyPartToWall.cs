namespace CornerOffice.Character;

/// <summary>Holds a part of a body to a wall.</summary>
public class StickBodyPartToWall : Behaviour;
