namespace CornerOffice.Playtest;

/// <summary>One place before the screen: whose it is, and what all minds of that tester share.</summary>
internal sealed class Seat
{
    public const int MostPlayers = 4;

    public static readonly string[] Careers = ["The Temp", "Jogger", "Beef Cake", "Ego Maniac"];

    public Seat(int index, Options options, Hands hands)
    {
        (Index, Options, Hands) = (index, options, hands);
        Chance = new(options.Seed * MostPlayers + index);
        Controller = new(hands, () => Player, prefersKeys: index == 0 && options.Players == 2);
    }

    public int Index { get; }
    public Options Options { get; }
    public Hands Hands { get; }
    public Controller Controller { get; }

    /// <summary>Its own, so that no decision changes the luck of the game.</summary>
    public System.Random Chance { get; }

    /// <summary>Null until it has joined.</summary>
    public Player? Player => PlayerManager.GetPlayer(Index);

    public CharacterMovement? LivingHero => Player is { HasLivingHero: true } player ? player.VontelHero!.Movement : null;

    /// <summary>Works the menus that all share.</summary>
    public bool Leads => Player is { } player && player == PlayerManager.Main;

    public string Career => Careers.GetWrapped(Options.Seed - 1 + Index);

    public float Between(float least, float most) => least + (most - least) * Chance.NextSingle();
    public T? AnyOf<T>(IReadOnlyList<T> things) => things.Count == 0 ? default : things[Chance.Next(things.Count)];
}
