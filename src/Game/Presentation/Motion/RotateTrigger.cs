namespace CornerOffice.Presentation;

/// <summary>Marks a trigger volume that stirs a <see cref="RotationWobble"/>. It has no behaviour of its own.</summary>
public sealed class RotateTrigger : Component;
