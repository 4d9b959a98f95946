namespace CornerOffice.Character;

/// <summary>Marks an enemy that a peaceful hero has left behind.</summary>
public class SkippedEnemy : Behaviour;
