/*
 * Each frame, passes the elapsed time to both move lists of each player, which lets the moves and
 * abilities in them advance. Apart from that, it answers yes-or-no questions about the moves that
 * the players hold at the moment of the call. Each question runs a fresh query over the primary
 * lists, so nothing is cached and a changed list shows at once. Moves in secondary lists are
 * updated but don't count in the answers.
 */
namespace CornerOffice.Moves;

/// <summary>
/// Updates the players' moves, and finds out which kinds of moves the players have between them. For example, a passive for stronger
/// kicks is useless if nobody kicks.
/// </summary>
public sealed class MoveManager : SingletonBehaviour<MoveManager>
{
    /// <summary>
    /// The share of its full ammunition below which a move counts as short. With a maximum of 10, a
    /// move with 5 rounds is short and one with 7 isn't.
    /// </summary>
    private const float AmpleAmmo = 0.6f;

    protected override void OnFrame()
    {
        foreach (var player in PlayerManager.AllPlayers)
        {
            player.Abilities.PrimaryMoveList?.Update(Time.Delta);
            player.Abilities.SecondaryMoveList?.Update(Time.Delta);
        }
    }

    /// <summary>
    /// One short move of one player is enough. A slot with a maximum of 0 can't count while its
    /// ammunition isn't negative.
    /// </summary>
    public bool HasMissingAmmo() => Slots.Any(static move => move.MaxAmmo * AmpleAmmo > move.CurrentAmmo);
    public bool AlreadyHasReload() => Moves.Any(static move => move is ReloadMovementState);
    public bool HasGuns(int requiredCount) => HasMoves(requiredCount, static move => move.isGun);
    public bool HasMovesNeedingAmmo(int requiredCount) => HasMoves(requiredCount, static move => move.maxAmmo > 0);

    public bool HasPunches(int requiredCount) => HasBlows(requiredCount, DamageSourceType.Arm);
    public bool HasKicks(int requiredCount) => HasBlows(requiredCount, DamageSourceType.Leg);
    public bool HasHeadButts(int requiredCount) => HasBlows(requiredCount, DamageSourceType.Head);

    /// <summary>Returns whether there are enough kicks that lift their victim.</summary>
    public bool HasGroinKick(int requiredCount) =>
        HasMoves(requiredCount, static move => move.damageData is { sourceType: DamageSourceType.Leg, extraForce.Y: > 2 });

    public bool HasFireDamage() => Moves.Any(static move => IsAnimated(move) && move.damageData is { damageType: DamageType.Fire });

    // Some moves are recognised by the name of their clip.
    public bool HasEggMayo() => Moves.Any(static move => move.fullBodyAnimationState == "FartEggMayo");
    public bool HasFart() => Moves.Any(static move => move.fullBodyAnimationState is "FartEggMayo" or "Fart");
    public bool HasVocalAttack() => HasAnimation("shout", "brag");
    public bool HasDodge() => HasAnimation("dodge", "teleport", "black");
    public bool HasAnyGrossMove() => HasAnimation("fart", "burp", "banana", "filth", "garbage", "trash");
    public bool HasEgoMove() => HasAnimation("brag", "shout", "mob", "gossip");
    public bool HasFlexMove() => HasAnimation("flex", "pumped", "swoll");

    // Other moves are recognised by their own name.
    public bool HasCaffeine() => Moves.Any(static move => Names(move.Name, "redbull", "adrenaline", "coffeesip"));
    /// <summary>
    /// Unlike the word searches through Names, these two name checks depend on upper and lower
    /// case.
    /// </summary>
    public bool HasDelegatorMove() =>
        Moves.Any(static move => move is ForceChokeMovementState || move.Name.Contains("Point") || move.Name.Contains("Fired"));
    public bool HasAnyToolMove() => HasAnimatedMove("tasergun", "gluegun", "stapler", "hammer", "axeattack", "chainsaw");
    public bool HasTaserMove() => HasAnimatedMove("tasergun");
    public bool HasFireMove() => HasAnimatedMove("hadoken", "yourefired", "mailbomb");

    /// <summary>
    /// A player without a primary list adds nothing. Slots that hold an ability instead of a move
    /// are dropped here, which is why Moves can rely on a state being present.
    /// </summary>
    private static IEnumerable<MoveObject> Slots => PlayerManager.AllPlayers
        .SelectMany(static player => player.Abilities.PrimaryMoveList?.Moves ?? [])
        .Where(static slot => slot.HasCharacterMovementState);

    private static IEnumerable<CharacterMovementState> Moves => Slots.Select(static slot => slot.CharacterMovementState!);

    /// <summary>
    /// Counts slots, not distinct moves: if two players hold the same kick, that makes 2. A
    /// required count of 0 is met even without moves.
    /// </summary>
    private static bool HasMoves(int requiredCount, Func<CharacterMovementState, bool> fits) => Moves.Count(fits) >= requiredCount;

    /// <summary>
    /// A move without damage data gives null here, which equals no source type.
    /// </summary>
    private static bool HasBlows(int requiredCount, DamageSourceType with) =>
        HasMoves(requiredCount, move => move.damageData?.sourceType == with);

    private static bool HasAnimation(params string[] words) => Moves.Any(move => Names(move.fullBodyAnimationState, words));

    private static bool HasAnimatedMove(params string[] words) => Moves.Any(move => IsAnimated(move) && Names(move.Name, words));

    private static bool IsAnimated(CharacterMovementState move) => move.fullBodyAnimationState.Length > 0;

    /// <summary>
    /// Finds a word anywhere in the text, so "fart" also matches "FartEggMayo". An empty text
    /// matches none of the words.
    /// </summary>
    private static bool Names(string text, params string[] words) =>
        words.Any(word => text.Contains(word, StringComparison.OrdinalIgnoreCase));
}
