namespace CornerOffice.Meta;

/// <summary>A marker without any function. <see cref="PlayerRunStats"/> checks for unlocks by itself.</summary>
public sealed class ArchetypeUnlockCheck : Behaviour;
