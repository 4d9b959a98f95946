/*
 * Deals moves to two invited players and checks what MoveManager then says about them. The
 * constructor builds the stage, the players and the manager, and gives both players an empty list,
 * so a test starts from no moves. Give hands a player the starting moves of a new archetype, while
 * Move and Blow create the moves themselves. The questions are asked of the one manager in _moves,
 * which must look through the players' lists to answer.
 */
namespace CornerOffice.Tests.Moves;

/// <summary>Tests of the methods that say which kinds of moves the players have, and of the moves' cooldown.</summary>
public sealed class MoveManagerTests : IDisposable
{
    /// <summary>
    /// This initializer runs before the constructor's body, so the stage stands before any player
    /// or object is created on it.
    /// </summary>
    private readonly Stage _stage = new();
    private readonly MoveManager _moves;

    public MoveManagerTests()
    {
        Figures.Invite(2);
        _moves = new GameObject("Moves").AddComponent<MoveManager>();
        _stage.Frame();
        Give(0);
        Give(1);
    }

    public void Dispose() => _stage.End();

    /// <summary>
    /// Each row has a move's name, its clip's name, a question and the answer. <c>HasFart</c> accepts only the clips Fart and FartEggMayo,
    /// with these capital letters. <c>HasDelegatorMove</c> looks for Point with a capital letter. Tools count only if the move has a clip.
    /// </summary>
    public static TheoryData<string, string, Func<MoveManager, bool>, bool> Animations => new()
    {
        { "", "FartEggMayo", moves => moves.HasFart() && moves.HasEggMayo() && moves.HasAnyGrossMove(), true },
        { "", "fart", moves => moves.HasFart(), false },
        { "", "fart", moves => moves.HasAnyGrossMove(), true },
        { "", "BragLoudly", moves => moves.HasVocalAttack() && moves.HasEgoMove() && !moves.HasFlexMove(), true },
        { "Point At Someone", "", moves => moves.HasDelegatorMove(), true },
        { "appointment", "", moves => moves.HasDelegatorMove(), false },
        { "TaserGun", "AimGun", moves => moves.HasTaserMove() && moves.HasAnyToolMove() && !moves.HasFireMove(), true },
        { "TaserGun", "", moves => moves.HasTaserMove(), false },
    };

    [Theory]
    [MemberData(nameof(Animations))]
    public void AMovesKindIsRecognisedByItsNames(string name, string animation, Func<MoveManager, bool> question, bool answer)
    {
        var move = Move(name);
        move.fullBodyAnimationState = animation;
        // The second player gets the move and the first has none, so a search that ends at the
        // first player gives a wrong answer.
        Give(1, move);
        Assert.Equal(answer, question(_moves));
    }

    /// <summary>
    /// <see cref="MoveManager"/> looks for moves and clips by name. If one were renamed, some passives would never be offered, and no
    /// error would tell.
    /// </summary>
    [Fact]
    public void EveryKindOfMoveExistsInTheGame()
    {
        Give(0, [.. Assets.All<CharacterMovementState>().Where(move => move.icon != null)]);
        // Reflection finds the questions by their prefix, so a new public Has method is tested
        // without a change here. It may take no parameter or one whole number. HasMissingAmmo is
        // left out because it asks about rounds, not about a kind of move.
        var unanswered = typeof(MoveManager).GetMethods()
            .Where(question => question.Name.StartsWith("Has") && question.Name != nameof(MoveManager.HasMissingAmmo))
            .Where(question => question.Invoke(_moves, question.GetParameters().Length == 0 ? [] : [1]) is false);
        // Comparing names rather than methods makes a failure list the kinds that no move answers
        // to.
        Assert.Empty(unanswered.Select(question => question.Name));
    }

    [Fact]
    public void OwnedKicksAndPunchesAreCountedOverAllPlayers()
    {
        // A leg blow without lift is only a kick, and one with lift is a groin kick as well. That
        // makes two kicks, one per player, but one groin kick. The numbers asked for are minimums,
        // so zero head butts are always owned.
        Give(0, Blow(DamageSourceType.Leg, 0));
        Give(1, Blow(DamageSourceType.Leg, 3), Blow(DamageSourceType.Arm, 3), Move("Idle"));
        Assert.True(_moves.HasKicks(2) && _moves.HasGroinKick(1) && _moves.HasPunches(1) && _moves.HasHeadButts(0));
        Assert.False(_moves.HasKicks(3) || _moves.HasGroinKick(2) || _moves.HasHeadButts(1));
    }

    /// <summary>
    /// 2 of 4 rounds is 50 percent and counts as missing, while 3 of 5 is exactly 60 and does not.
    /// A move with a maximum of 0 uses no ammunition, so its 0 rounds are not a lack.
    /// </summary>
    [Theory]
    [InlineData(4, 2, true)]
    [InlineData(5, 3, false)]
    [InlineData(1, 0, true)]
    [InlineData(0, 0, false)]
    public void AmmunitionIsMissingBelowSixtyPercent(int maxAmmo, int left, bool isMissing)
    {
        var gun = Move("Stapler");
        gun.maxAmmo = maxAmmo;
        Give(0, gun);
        // Rounds belong to the slot in the player's list, not to the asset, so they can be set
        // only after Give has filled the list.
        PlayerManager.AllPlayers[0].Abilities.PrimaryMoveList!.Moves[0].CurrentAmmo = left;
        Assert.Equal(isMissing, _moves.HasMissingAmmo());
    }

    [Fact]
    public void BothMoveListsOfEveryPlayerCoolDown()
    {
        var move = Move("Shout");
        move.coolDownTime = 0.5f;
        var archetype = DataAsset.Create<OfficeArchitype>("Somebody");
        archetype.startingMoves = [move];
        archetype.secondaryStartingMoves = [move];
        var abilities = PlayerManager.AllPlayers[1].Abilities;
        abilities.InitialiseForOfficeArchetype(archetype);

        // Both slots hold the same asset but cool down separately. Nothing here updates them
        // directly, so the stage's frames must do it. At 0.4 of 0.5 seconds both still cool down,
        // which also fails if a list is updated twice per frame. At 0.6 both are done.
        MoveObject[] slots = [abilities.PrimaryMoveList!.Moves[0], abilities.SecondaryMoveList!.Moves[0]];
        Array.ForEach(slots, slot => slot.StartCoolDown());
        _stage.Run(0.4f);
        Assert.All(slots, slot => Assert.True(slot.IsCoolingDown));
        _stage.Run(0.2f);
        Assert.All(slots, slot => Assert.False(slot.IsCoolingDown));
    }

    private static void Give(int player, params CharacterMovementState[] moves)
    {
        var archetype = DataAsset.Create<OfficeArchitype>("Somebody");
        archetype.startingMoves = [.. moves];
        PlayerManager.AllPlayers[player].Abilities.InitialiseForOfficeArchetype(archetype);
    }

    private static CharacterMovementState Move(string name) => DataAsset.Create<CharacterMovementState>(name);

    private static CharacterMovementState Blow(DamageSourceType source, float lift)
    {
        var move = Move("Blow");
        move.damageData = DataAsset.Create<DamageData>("Blow Damage");
        move.damageData.sourceType = source;
        move.damageData.extraForce = new(0, lift);
        return move;
    }
}
