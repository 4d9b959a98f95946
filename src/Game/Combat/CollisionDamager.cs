namespace CornerOffice.Combat;

/// <summary>A limb that hurts what it meets while it is armed.</summary>
public class CollisionDamager : Behaviour;
