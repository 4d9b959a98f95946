namespace CornerOffice.Icons;

/// <summary>
/// Describes how the icon of a card is drawn. A card is a move, a passive, an ability or a career. The recipe has the same name as the
/// card.
/// </summary>
internal abstract class IconRecipe<TCard> : DataAsset
{
    protected static readonly Vector2 Middle = new(12, 12);

    public abstract void Draw(TCard card, Plate plate);

    /// <summary>Draws chevrons in the lower right corner, one above the other.</summary>
    protected static void DrawChevrons(Plate plate, int count)
    {
        var chevrons = string.Concat(Enumerable.Range(0, count).Select(static i => $"M17.2 {22.7f - 3 * i}l2.8-2.6 2.8 2.6"));
        plate.Stroke(chevrons, width: 3.6f, Pen.Eraser);
        plate.Stroke(chevrons, width: 1.9f, Pen.Ink);
    }
}
