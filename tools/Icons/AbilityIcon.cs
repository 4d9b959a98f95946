namespace CornerOffice.Icons;

/// <summary>An ability's icon: a drawn object in a ring. The second level of the ability has a chevron.</summary>
internal sealed class AbilityIcon : IconRecipe<ActivePassiveData>
{
    public Noun noun = null!;

    public override void Draw(ActivePassiveData card, Plate plate)
    {
        plate.Dot(Middle, radius: 11.8f, Pen.Ink);
        plate.Dot(Middle, radius: 10, Pen.Eraser);
        noun.Draw(plate, Middle, size: 14, Pen.Ink);
        if (card.Name.EndsWith(" II")) DrawChevrons(plate, count: 1);
    }
}
