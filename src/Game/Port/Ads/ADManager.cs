namespace CornerOffice.Port;

/// <summary>Marks the object of the advertisements that stays from scene to scene.</summary>
public sealed class ADManager : Behaviour;
