namespace CornerOffice.Presentation;

/// <summary>Whether the game fills the screen. The change applies at once, and the screen stores it.</summary>
public sealed class FullScreenSetting : PlayerSetting
{
    public override bool IsTicked { get => Screen.IsFullScreen; set => Screen.IsFullScreen = value; }
}
