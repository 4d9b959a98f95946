namespace CornerOffice.Abilities;

/// <summary>Runs the abilities that act by themselves.</summary>
public sealed class ActivePassiveManager : SingletonBehaviour<ActivePassiveManager>;
