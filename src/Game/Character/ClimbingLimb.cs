namespace CornerOffice.Character;

/// <summary>A hand that can stick to a ledge or a rung.</summary>
public class ClimbingLimb : Behaviour;
