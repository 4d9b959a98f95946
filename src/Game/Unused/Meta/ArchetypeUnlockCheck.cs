namespace CornerOffice.Meta;

/// <summary>A marker without behaviour: <see cref="PlayerRunStats"/> checks for unlocks as it counts.</summary>
public sealed class ArchetypeUnlockCheck : Behaviour;
