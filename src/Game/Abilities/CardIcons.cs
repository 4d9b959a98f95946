namespace CornerOffice.Abilities;

/// <summary>A move, passive, ability or career that names no icon has the one that <c>tools/Icons</c> has drawn for it.</summary>
public static class CardIcons
{
    public static Sprite? Find(DataAsset card) => Assets.Find<Sprite>(NameFor(card));

    public static string NameFor(DataAsset card) => card switch
    {
        PassiveData => $"Passive {card.Name}",
        ActivePassiveData => $"Ability {card.Name}",
        OfficeArchitype => $"Career {card.Name}",
        _ => $"Move {card.Name}",
    };
}
