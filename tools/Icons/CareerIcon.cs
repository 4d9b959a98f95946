namespace CornerOffice.Icons;

/// <summary>
/// A career's icon: the head and shoulders of a person in the career's clothes, and an object that stands for the career.
/// </summary>
internal sealed class CareerIcon : IconRecipe<OfficeArchitype>
{
    private const float Axis = 8.5f;
    private const float Chin = 13;

    public Noun noun = null!;

    /// <summary>Radius of the head, in units of the icon's grid.</summary>
    public float head = 4.1f;

    /// <summary>Half the width of the shoulders, in units of the icon's grid.</summary>
    public float shoulders = 7;

    public override void Draw(OfficeArchitype card, Plate plate)
    {
        var face = new Vector2(Axis, Chin - head);
        plate.Fill($"M{Axis - shoulders} 24v-5q0-5 5-5H{Axis + shoulders - 5}q5 0 5 5v5Z", Pen.Ink);
        plate.Dot(face, head, Pen.Ink);
        foreach (var side in new[] { -0.3f, 0.45f }) plate.Dot(face + new Vector2(side, 0) * head, 0.22f * head, Pen.Eraser);
        if (card.showTie) plate.Fill($"M{Axis - 1.3f} 14h2.6l-.7 1.9 1.1 4.9-1.7 2.1-1.7-2.1 1.1-4.9Z", Pen.Eraser);
        if (card.showLabCoat) plate.Stroke($"M{Axis - 2.8f} 14l2.8 5.5 2.8-5.5M{Axis} 19.5V24", width: 1, Pen.Eraser);
        if (card.showBrainChip) plate.Stroke($"M{Axis} {face.Y - head}v-2m-1.2-.5h2.4", width: 1.4f, Pen.Ink);
        noun.Stamp(plate, new(18.5f, 16.5f), size: 11);
    }
}
