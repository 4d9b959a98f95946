namespace CornerOffice.Playtest;

/// <summary>
/// The career and moves of a hero in a trial. A loadout is named after the one thing that is tested. A plain loadout, in which nothing is
/// tested, is named after its moves and its expansion.
/// </summary>
/// <param name="Moves">The moves that replace those of the career. If empty, the career's moves are kept.</param>
internal sealed record Loadout(string Kind, string Name, string Career, string[] Moves)
{
    public const string CareerKind = "careers", MoveKind = "moves", MutationKind = "mutations";
    public const string PassiveKind = "passives", PlainKind = "plain";

    private const string PlainCareer = "First Day";

    private static readonly string[] _plainMoves = ["Punch", "Kick"];

    /// <summary>Passives that only work with certain moves, and the moves with which they are tested.</summary>
    private static readonly (string[] passives, string[] moves)[] _builds =
    [
        (["Hard-Headed", "Big Head"], ["Punch", "Head Butt"]),
        (["Terminal Velocity"], ["Deadline", "Kick"]),
        (["Sore Point"], ["Punch", "Knee Kick 2"]),
        (["No Mute Button"], ["Punch", "Kick", "Shout", "Brag"]),
        (["Team Effort", "My Idea"], ["Punch", "Kick", "Point", "Choke"]),
        (["Burnout", "Gas Leak", "Toxic Culture", "Same Shirt", "Untied Laces"], ["Punch", "Kick", "Fart", "Hadoken"]),
        (["Jitters", "Static Cling"], ["Punch", "Kick", "CoffeeSip"]),
        (["Networking", "Not Up To Code", "Petty Cash", "Stockpile", "Lost Property"], ["Punch", "Kick", "Stapler", "TaserGun"]),
    ];

    /// <summary>The expansion that the passive needs; null if it needs none.</summary>
    public string? Expansion { get; init; }

    public PassiveData? Passive => Kind == PassiveKind ? Assets.Find<PassiveData>(Name) : null;

    /// <summary>
    /// The same loadout without the tested thing, to compare with. Null for plain loadouts, and for careers, which are compared with each
    /// other.
    /// </summary>
    public Loadout? Baseline => Kind switch
    {
        MoveKind or MutationKind => Plain(_plainMoves),
        PassiveKind => Plain(Moves, Expansion),
        _ => null,
    };

    /// <summary>
    /// Returns a loadout for every career of the tower, and for every move, mutation and passive that its promotions can offer.
    /// </summary>
    public static List<Loadout> ListAll()
    {
        var tower = LevelInfo.NormalTower;
        List<OfficeArchitype> careers = [.. tower.archetypes, OfficeArchitype.Saitama];
        var moves = tower.alwaysUnlockedMoves.Union(careers.SelectMany(static one => one.startingMoves.Concat(one.commonMoves))).ToList();
        var passives = tower.alwaysUnlockedPassives.Union(careers.SelectMany(static career => career.unlockPassives));
        return
        [
            .. careers.Select(static career => new Loadout(CareerKind, career.Name, career.Name, Moves: [])),
            .. moves.Select(static move => With(MoveKind, move)),
            .. moves.SelectMany(MutationsOf).Except(moves).Select(static move => With(MutationKind, move)),
            .. passives.Select(With),
        ];
    }

    private static Loadout Plain(string[] moves, string? expansion = null) =>
        new(PlainKind, string.Join(", ", moves.Append(expansion).OfType<string>()), PlainCareer, moves) { Expansion = expansion };

    private static Loadout With(string kind, CharacterMovementState move) => new(kind, move.Name, PlainCareer, [move.Name, .. _plainMoves]);

    private static Loadout With(PassiveData passive) =>
        new(PassiveKind, passive.Name, PlainCareer, MovesFor(passive)) { Expansion = passive.requiredExpansion?.Name };

    private static string[] MovesFor(PassiveData passive) =>
        Array.Find(_builds, build => build.passives.Contains(passive.Name)).moves ?? _plainMoves;

    private static IEnumerable<CharacterMovementState> MutationsOf(CharacterMovementState move) =>
        move.combinedMove is { } mutation ? [mutation, .. MutationsOf(mutation)] : [];
}
