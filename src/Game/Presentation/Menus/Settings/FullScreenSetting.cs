namespace CornerOffice.Presentation;

/// <summary>The screen remembers it, and changes at once.</summary>
public sealed class FullScreenSetting : PlayerSetting
{
    public override bool IsTicked { get => Screen.IsFullScreen; set => Screen.IsFullScreen = value; }
}
