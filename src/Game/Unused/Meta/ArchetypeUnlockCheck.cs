namespace CornerOffice.Meta;

/// <summary>A marker without any function. <see cref="PlayerRunStats"/> checks for unlocks when it counts.</summary>
public sealed class ArchetypeUnlockCheck : Behaviour;
