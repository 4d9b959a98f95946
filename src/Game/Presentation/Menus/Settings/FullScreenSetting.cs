namespace CornerOffice.Presentation;

/// <summary>
/// Whether the game fills the screen. <see cref="Screen"/> applies the change at once, and stores it once it has proved to work.
/// </summary>
public sealed class FullScreenSetting : PlayerSetting
{
    public override bool IsTicked { get => Screen.IsFullScreen; set => Screen.IsFullScreen = value; }
}
