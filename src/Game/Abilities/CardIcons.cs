namespace CornerOffice.Abilities;

/// <summary>Finds icons for moves, passives, abilities and careers whose content sets none. <c>tools/Icons</c> has drawn them.</summary>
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
