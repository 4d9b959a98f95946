namespace CornerOffice.Combat;

/// <summary>One hit.</summary>
public class Damage;
