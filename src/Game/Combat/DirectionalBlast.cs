namespace CornerOffice.Combat;

/// <summary>The template of a blast that goes one way.</summary>
public class DirectionalBlast : Behaviour;
