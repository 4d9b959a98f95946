namespace CornerOffice.Playtest;

/// <summary>One place before the screen: whose it is, and what all minds of that tester share.</summary>
internal sealed class Seat
{
    public const int MostPlayers = 4;
    public const int StartingCareers = 4;

    public Seat(int index, Options options, Hands hands)
    {
        (Index, Options, Hands) = (index, options, hands);
        Chance = new(options.Luck * MostPlayers + index);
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

    public Errand Errand { get; set; }

    public string Career => CareerOf(Options, Index).Name;

    /// <summary>Seeds take the careers in turn: on a fresh save the first four, after a win all, each tower from another.</summary>
    public static OfficeArchitype CareerOf(Options options, int index)
    {
        if (options.Career is { } name) return Assets.Find<OfficeArchitype>(name)!;
        var careers = options.Level.archetypes.FindAll(career => career.unlockedAtStart || (options.Wins > 0 && !career.isSecret));
        return FindUntriedCareer(options) ?? careers.GetWrapped(options.Seed + options.Run - 2 + options.Wins * StartingCareers + index);
    }

    public float Between(float least, float most) => least + (most - least) * Chance.NextSingle();
    public T? AnyOf<T>(IReadOnlyList<T> things) => things.Count == 0 ? default : things[Chance.Next(things.Count)];

    /// <summary>From its second run on, a save tries the careers that it has unlocked, in that order. Null without a next one.</summary>
    private static OfficeArchitype? FindUntriedCareer(Options options) => GameSaveDataController.GetLevelData(options.Level)
        ?.ArchetypesUnlocked.Where(static career => !career.unlockedAtStart).ElementAtOrDefault(options.Run - 2);
}
