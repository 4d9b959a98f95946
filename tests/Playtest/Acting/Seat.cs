namespace CornerOffice.Playtest;

/// <summary>One tester's place: its player, its controller, and what all its minds share.</summary>
internal sealed class Seat
{
    public const int MaxPlayers = 4;
    public const int StartingCareers = 4;

    public Seat(int index, Options options, Hands hands)
    {
        (Index, Options, Hands) = (index, options, hands);
        Chance = new(options.Luck * MaxPlayers + index);
        Controller = new(hands, () => Player, prefersKeys: index == 0 && options.Players == 2);
    }

    public int Index { get; }
    public Options Options { get; }
    public Hands Hands { get; }
    public Controller Controller { get; }

    /// <summary>The tester's own random numbers, so that its decisions don't change those of the game.</summary>
    public System.Random Chance { get; }

    /// <summary>The player of this seat; null until it has joined.</summary>
    public Player? Player => PlayerManager.GetPlayer(Index);

    public CharacterMovement? LivingHero => Player is { HasLivingHero: true } player ? player.VontelHero!.Movement : null;

    /// <summary>Whether this player works the menus that all players share.</summary>
    public bool Leads => Player is { } player && player == PlayerManager.Main;

    public Errand Errand { get; set; }

    public string Career => CareerOf(Options, Index).Name;

    /// <summary>
    /// Returns the career that a seat plays. Each seed begins with the next career: on a fresh save there are four, and after a win all.
    /// Each number of wins begins with another career.
    /// </summary>
    public static OfficeArchitype CareerOf(Options options, int index)
    {
        if (options.Career is { } name) return Assets.Find<OfficeArchitype>(name)!;
        var careers = options.Level.archetypes.FindAll(career => career.unlockedAtStart || (options.Wins > 0 && !career.isSecret));
        return FindUntriedCareer(options) ?? careers.GetWrapped(options.Seed + options.Run - 2 + options.Wins * StartingCareers + index);
    }

    public float Between(float least, float most) => least + (most - least) * Chance.NextSingle();
    public T? AnyOf<T>(IReadOnlyList<T> things) => things.Count == 0 ? default : things[Chance.Next(things.Count)];

    /// <summary>
    /// Returns an unlocked career that the save has not played yet; null if there is none. From its second run on, a save tries them in
    /// the order in which they were unlocked.
    /// </summary>
    private static OfficeArchitype? FindUntriedCareer(Options options) => GameSaveDataController.GetLevelData(options.Level)
        ?.ArchetypesUnlocked.Where(static career => !career.unlockedAtStart).ElementAtOrDefault(options.Run - 2);
}
