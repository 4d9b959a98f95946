namespace CornerOffice.Presentation;

/// <summary>Marks a camera that is meant for recordings.</summary>
public sealed class Screenshotter : Component;
