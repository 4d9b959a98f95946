namespace CornerOffice.Presentation;

/// <summary>Moves its rectangle sideways, just as far as needed to keep all of it on the screen.</summary>
public sealed class KeepOnScreen : UIComponent
{
    private const float MarginPixels = 12;

    protected override void OnLateFrame()
    {
        var area = RectTransform.ScreenRect;
        var pixelsPerUnit = area.Width / MathF.Max(1, RectTransform.Width);
        if (pixelsPerUnit <= 0) return;
        var shift = RectTransform.AnchoredPosition.X * pixelsPerUnit;
        var missingLeft = MathF.Max(0, MarginPixels - area.XMin + shift);
        var missingRight = MathF.Max(0, area.XMax - shift - Screen.Width + MarginPixels);
        RectTransform.AnchoredPosition = RectTransform.AnchoredPosition.WithX((missingLeft - missingRight) / pixelsPerUnit);
    }
}
