namespace CornerOffice.Meta;

/// <summary>
/// A marker without behaviour: <see cref="PlayerRunStats"/> checks for unlocks as it counts. Nothing in the game uses it.
/// </summary>
public sealed class ArchetypeUnlockCheck : Behaviour;
