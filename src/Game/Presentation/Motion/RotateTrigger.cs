namespace CornerOffice.Presentation;

/// <summary>Marks a trigger that makes a <see cref="RotationWobble"/> move. It does nothing itself.</summary>
public sealed class RotateTrigger : Component;
