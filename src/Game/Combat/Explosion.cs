namespace CornerOffice.Combat;

/// <summary>An explosion's template.</summary>
public class Explosion : Behaviour;
