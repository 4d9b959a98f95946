/*
 * Checks texts for three faults: too small, outside their frame, or overlapping another text.
 * FindFaults first narrows the texts down to those IsShown accepts, then measures each one and
 * compares it with the ones after it. Sizes are measured in units of the outermost canvas.
 * Positions are compared as ink rectangles, which InkIn converts into the space of the frame or
 * text they are compared with.
 */
namespace CornerOffice.Tests;

/// <summary>Finds texts on the screen that a player could not read.</summary>
internal static class Legibility
{
    /// <summary>
    /// Counted in units of the outermost canvas. With the tolerance, only sizes below 23.5 are
    /// reported.
    /// </summary>
    private const float SmallestSize = 24;

    /// <summary>The empty space above and below a line, as a fraction of the font size.</summary>
    private const float Leading = 0.25f;

    private const float Tolerance = 0.5f;

    /// <summary>The lowest opacity that is checked. Fainter texts are appearing or disappearing, or belong to the background.</summary>
    private const float FaintestAlpha = 0.5f;

    public static IEnumerable<string> FindFaults(IEnumerable<Text> texts)
    {
        var shown = texts.Where(IsShown).ToList();
        foreach (var (index, text) in shown.Index())
        {
            var words = $"\"{text.Value}\" ({MenuHands.PathOf(text)})";
            if (SizeOf(text) < SmallestSize - Tolerance) yield return $"{words} is only {SizeOf(text):0} units high";
            if (FramesOf(text).FirstOrDefault(frame => !Holds(frame, text)) is { } frame) yield return $"{words} leaves {frame.Name}";
            // Starting behind the current text reports each pair once and keeps a text from being
            // compared with itself.
            foreach (var other in shown.Skip(index + 1))
                if (InkOf(text).Overlaps(InkIn(text.Transform, other))) yield return $"{words} overlaps \"{other.Value}\"";
        }
    }

    private static bool IsShown(Text text)
    {
        var canvases = text.GetComponentsInParent<Canvas>();
        if (!text.IsActiveAndEnabled || text.Value.Trim() == "" || canvases.Length == 0) return false;
        if (canvases.Any(canvas => !canvas.Enabled || canvas.Mode == CanvasMode.World)) return false;
        // Opacities multiply up the hierarchy: a text of 0.8 in a group of 0.5 has 0.4 and is left
        // out.
        var alpha = text.GetComponentsInParent<CanvasGroup>().Aggregate(text.Color.A, (product, group) => product * group.Alpha);
        // A text that even partly sticks out of its scroll view counts as scrolled away, so it
        // isn't reported.
        var isScrolledAway = text.GetComponentInParent<ScrollView>() is { } view && !Holds(view.RectTransform, text);
        return alpha >= FaintestAlpha && SizeOf(text) > 1 && !isScrolledAway;
    }

    /// <summary>
    /// Parents are listed from the inside out, so the last canvas is the outermost. There must be
    /// at least one, which IsShown checks before it asks for a size.
    /// </summary>
    private static RectTransform ScreenOf(Text text) => text.GetComponentsInParent<Canvas>()[^1].RectTransform;

    private static float SizeOf(Text text) =>
        text.FontSize * MathF.Min(text.Transform.LossyScale.X, text.Transform.LossyScale.Y) / ScreenOf(text).LossyScale.Y;

    /// <summary>Returns the frames that a text must not leave: the screen, and the nearest panel behind the middle of the text.</summary>
    private static IEnumerable<RectTransform> FramesOf(Text text)
    {
        yield return ScreenOf(text);
        // Only images without a sprite count as panels, and only if they contain the middle of the
        // ink. A text centred outside its parent's image isn't held to that image.
        var panel = text.GetComponentsInParent<Image>().FirstOrDefault(
            image => image.Sprite == null && image.RectTransform.Rect.Contains(InkIn(image.Transform, text).Center));
        if (panel != null) yield return panel.RectTransform;
    }

    private static bool Holds(RectTransform frame, Text text)
    {
        var (room, ink) = (frame.Rect, InkIn(frame, text));
        // Positive where the ink sticks out: in a room from 0 to 100, ink from -2 to 90 gives the
        // larger of 2 and -10, so 2.
        var beyond = Vector2.Max(room.Min - ink.Min, ink.Max - room.Max);
        return beyond.X < Tolerance && beyond.Y < Tolerance;
    }

    private static Rect InkOf(Text text)
    {
        var box = text.WordsRect;
        var margin = text.FontSize * Leading;
        return Rect.MinMaxRect(box.XMin, box.YMin + margin, box.XMax, box.YMax - margin);
    }

    private static Rect InkIn(Transform space, Text text)
    {
        var ink = InkOf(text);
        // All four corners are needed, because a rotation between the two spaces can make any of
        // them the outermost.
        Vector2[] corners = [ink.Min, ink.Max, new(ink.XMin, ink.YMax), new(ink.XMax, ink.YMin)];
        var placed = corners.Select(corner => (Vector2)space.InverseTransformPoint(text.Transform.TransformPoint(corner))).ToList();
        var (min, max) = (placed.Aggregate(Vector2.Min), placed.Aggregate(Vector2.Max));
        return new(min, max - min);
    }
}
