using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>
/// Draws texts and images over the finished picture for one frame, without any objects. It is meant for developers. Positions are in
/// pixels from the upper left corner of the window, with y down.
/// </summary>
public static class Gui
{
    private static readonly Vector2 _fromPointerToTooltip = new(16, 16);
    private static readonly TextLayout _layout = new();

    [PerRun] private static readonly List<Entry> _entries = [];

    /// <summary>Called before a frame is drawn. Everything that is added then is visible in that frame.</summary>
    [PerRun] public static Action? BeforeDrawing;

    /// <summary>The transformation of everything that is added next.</summary>
    [PerRun] public static Matrix4x4 Matrix = Matrix4x4.Identity;

    /// <summary>The colour of texts.</summary>
    [PerRun] public static Color ContentColor = Color.White;

    /// <summary>The style of texts without a style of their own.</summary>
    [PerRun] public static GuiStyle Label = new();

    /// <summary>
    /// An image or a text. Positions within its rectangle start in the lower left corner and have y up. The matrix converts them to
    /// positions in the window.
    /// </summary>
    private readonly record struct Entry(Matrix4x4 Matrix, Vector2 Size, Color Color, Texture? Image, string Text, GuiStyle Style);

    public static void DrawTexture(Rect place, Texture image, Color color) => Add(place, color, image, "", Label);

    public static void DrawText(Rect place, GuiContent content, GuiStyle? style = null)
    {
        Add(place, ContentColor, null, content.Text, style ?? Label);
        if (content.Tooltip.Length == 0) return;
        Vector2 pointer = Matrix.Inverse.MultiplyPoint3x4(new(Input.Pointer.X, Screen.Height - Input.Pointer.Y, 0));
        if (place.Contains(pointer)) Add(new(pointer + _fromPointerToTooltip, Vector2.Zero), ContentColor, null, content.Tooltip, Label);
    }

    internal static void Clear() => _entries.Clear();

    internal static void Paint(UIBatch batch, Vector2 pictureSize)
    {
        if (_entries.Count == 0) return;
        batch.StandInScene(false);
        var toClip = new Matrix4x4(new(2f / Screen.Width, 0, 0, 0), new(0, -2f / Screen.Height, 0, 0), default, new(-1, 1, 0, 1));
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(_entries))
        {
            var space = new DrawSpace(toClip * entry.Matrix, pictureSize);
            if (space.IsHidden) continue;
            if (entry.Image is null) Write(batch, space, entry);
            else batch.AddTexture(space, new(Vector2.Zero, entry.Size), entry.Image, new(entry.Color));
        }
    }

    private static void Add(Rect place, Color color, Texture? image, string text, GuiStyle style)
    {
        var fromLowerLeft = new Matrix4x4(new(1, 0, 0, 0), new(0, -1, 0, 0), new(0, 0, 1, 0), new(place.X, place.YMax, 0, 1));
        _entries.Add(new(Matrix * fromLowerLeft, place.Size, color, image, text, style));
    }

    private static void Write(UIBatch batch, in DrawSpace space, in Entry entry)
    {
        var style = entry.Style;
        var pivot = style.Alignment.Pivot();
        _layout.Place(entry.Text, new(style.FontSize, style.Bold, (TextAlignment)(pivot.X * 2)) { IsPlain = true });
        var topLeft = Vector2.Scale(entry.Size - _layout.Size, pivot) + new Vector2(0, _layout.Size.Y);
        new TextPen(batch, space, topLeft, space.PixelsPerUnit).Draw(_layout.Glyphs, entry.Color);
    }
}
