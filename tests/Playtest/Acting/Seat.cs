namespace CornerOffice.Playtest;

/// <summary>What belongs to one tester: the player, the controller, and what all the tester's minds share.</summary>
internal sealed class Seat
{
    public const int MaxPlayers = 4;
    public const int StartingCareers = 4;

    public Seat(int index, Options options, Hands hands)
    {
        (Index, Options, Hands) = (index, options, hands);
        Chance = new(options.Luck * MaxPlayers + index);
        // Pads come and go around monkeys. If the first player gets one then, the keys may move only the other player's cursor.
        var prefersKeys = index == 0 && options is { Players: 2, Temper: not Temper.Monkey };
        Controller = new(hands, () => Player, prefersKeys);
    }

    public int Index { get; }
    public Options Options { get; }
    public Hands Hands { get; }
    public Controller Controller { get; }

    /// <summary>
    /// The tester's own random numbers. They are separate from the game's, so that the tester's decisions don't change what happens by
    /// chance in the game.
    /// </summary>
    public System.Random Chance { get; }

    /// <summary>The player of this seat; null until it has joined.</summary>
    public Player? Player => PlayerManager.GetPlayer(Index);

    public CharacterMovement? LivingHero => Player is { HasLivingHero: true } player ? player.VontelHero!.Movement : null;

    /// <summary>
    /// Whether this player works the menus that all players share. That is the first player, unless <see cref="FindLeader"/> says
    /// otherwise.
    /// </summary>
    public bool Leads => Player is { } player && player == FindLeader();

    public Func<Player?> FindLeader { get; init; } = static () => PlayerManager.Main;

    /// <summary>The number of players who want to leave town together. Further players don't matter, unless there is a limit.</summary>
    public int PartySize => PartyLimit ?? Options.Players;

    /// <summary>The number of players who may leave town. The others are sent home in the pause menu. Null if all may come.</summary>
    public int? PartyLimit { get; set; }

    public Errand Errand { get; set; }

    public string Career => CareerOf(Options, Index).Name;

    /// <summary>
    /// Returns the career that a seat plays. The command line can name it. Otherwise, it is an unlocked career that the save hasn't
    /// played yet. If there is none, the seed, the run, the wins and the seat decide which career of a list is played: on a fresh save
    /// the list has the four starting careers, and after a win all but the secret ones.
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
    /// Returns an unlocked career that the save has not played yet; null if there is none. The second run of a save plays the career that
    /// was unlocked first, the third run the next one, and so on.
    /// </summary>
    private static OfficeArchitype? FindUntriedCareer(Options options) => GameSaveDataController.GetLevelData(options.Level)
        ?.ArchetypesUnlocked.Where(static career => !career.unlockedAtStart).ElementAtOrDefault(options.Run - 2);
}
