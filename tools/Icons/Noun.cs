namespace CornerOffice.Icons;

/// <summary>
/// A hand-drawn object for icons, such as a star, in the coordinates of a <see cref="Plate"/>. Its <c>fill</c>, <c>line</c> and
/// <c>dots</c> are drawn first. Then its <c>cut</c>, <c>cutLine</c> and <c>holes</c> are cut out. All but the dots and holes are SVG
/// paths.
/// </summary>
internal sealed class Noun : DataAsset
{
    /// <summary>One of the game's own pictures, on top of which the rest is drawn; null for none.</summary>
    public Sprite? sprite;

    public string fill = "";
    public string line = "";
    public float width = 3;

    /// <summary>The dots, each as x, y and radius. The same goes for <see cref="holes"/>.</summary>
    public Vector3[] dots = [];

    public string cut = "";
    public string cutLine = "";
    public float cutWidth = 1.8f;
    public Vector3[] holes = [];

    public void Draw(Plate plate, Vector2 center, float size, Pen pen) => plate.Within(center, size, () =>
    {
        DrawBody(plate, pen, margin: 0);
        var opposite = pen.Opposite();
        plate.Fill(cut, opposite);
        plate.Stroke(cutLine, cutWidth, opposite);
        foreach (var hole in holes) plate.Dot((Vector2)hole, hole.Z, opposite);
    });

    /// <summary>Draws the object on top of what is there, with an empty margin around it.</summary>
    public void Stamp(Plate plate, Vector2 center, float size)
    {
        plate.Within(center, size, () => DrawBody(plate, Pen.Eraser, margin: Plate.Size / size));
        Draw(plate, center, size, Pen.Ink);
    }

    private void DrawBody(Plate plate, Pen pen, float margin)
    {
        plate.Fill(sprite?.path ?? "", pen, margin);
        plate.Fill(fill, pen, margin);
        plate.Stroke(line, width + 2 * margin, pen);
        foreach (var dot in dots) plate.Dot((Vector2)dot, dot.Z + margin, pen);
    }
}
