namespace CornerOffice.Combat;

/// <summary>Finds out what a fall costs.</summary>
public class FallingDamageCalculator : Behaviour;
