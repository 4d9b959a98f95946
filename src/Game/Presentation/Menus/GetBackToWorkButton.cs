namespace CornerOffice.Presentation;

/// <summary>Marks the button that resumes the game.</summary>
public sealed class GetBackToWorkButton : Component;
