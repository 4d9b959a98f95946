namespace CornerOffice.Icons;

/// <summary>A passive's icon: an object that is cut out of a rounded square. A mark in the corner may show what the passive does.</summary>
internal sealed class PassiveIcon : IconRecipe<PassiveData>
{
    private static readonly Vector2 _markPlace = new(19.7f, 19.7f);

    public Noun noun = null!;
    public Noun? mark;

    public override void Draw(PassiveData card, Plate plate)
    {
        plate.Fill("M5 5h14v14H5Z", Pen.Ink, margin: 4.5f);
        if (mark is null)
        {
            noun.Draw(plate, Middle, size: 18, Pen.Eraser);
            return;
        }
        noun.Draw(plate, new(10.7f, 10.7f), size: 16.5f, Pen.Eraser);
        plate.Fill("M19 19h5v5h-5Z", Pen.Eraser, margin: 4.2f);
        mark.Draw(plate, _markPlace, size: 8, Pen.Ink);
    }
}
