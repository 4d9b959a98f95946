namespace CornerOffice.Presentation;

/// <summary>
/// Marks an object that swings farther and faster for a moment when something enters its trigger. The <see cref="RotationWobble"/> on the
/// object does that; this component does nothing.
/// </summary>
public sealed class RotateTrigger : Component;
