namespace CornerOffice.Presentation;

/// <summary>How much of the HUD is shown. The numbers are stored in the preferences.</summary>
public enum EUIState
{
    AllShowing = 0,
    MovesOnly = 1,
    MovesEnlarged = 2,
    MovesEnlargedMore = 3,
    EverythingOff = 4,
}
