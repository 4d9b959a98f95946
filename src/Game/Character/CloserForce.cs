namespace CornerOffice.Character;

/// <summary>Draws a body to another.</summary>
public class CloserForce : Behaviour;
