namespace CornerOffice.Combat;

/// <summary>Hit points, and the one way to take damage.</summary>
public class Health : Behaviour;
