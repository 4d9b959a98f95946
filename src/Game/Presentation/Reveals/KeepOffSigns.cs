namespace CornerOffice.Presentation;

/// <summary>Moves its rectangle aside while it would cover a sign in the scene. The rectangle must have its pivot in the middle.</summary>
public sealed class KeepOffSigns : UIComponent
{
    private readonly NotePlace _place = new(longestShift: 1.5f, wayForSign: 1);

    protected override void OnLateFrame()
    {
        var seen = RectTransform.AreaInView;
        if (Camera.Main is not { } camera || seen.Width <= 0) return;
        var unitWidth = seen.Width / (RectTransform.Width * Transform.LocalScale.X);
        var unit = new Vector2(unitWidth, unitWidth * Screen.Width / Screen.Height);

        // The full size counts, even while the rectangle is still growing.
        var size = Vector2.Scale(new(RectTransform.Width, RectTransform.Height), unit);
        var usual = new Rect(seen.Center - size / 2 - Vector2.Scale(RectTransform.AnchoredPosition, unit), size);
        var way = _place.Find(camera, usual).Position - usual.Position;
        RectTransform.AnchoredPosition = new(way.X / unit.X, way.Y / unit.Y);
    }

    protected override void OnDisable() => _place.Leave();
}
