namespace CornerOffice.Tests.Moves;

public sealed class MoveListTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData("", 0, 1)]
    [InlineData("", 2, 0)]
    [InlineData("b", 0, 2)]
    [InlineData("bc", 0, 0)]
    // If all moves are cooling down, the next one in the list follows.
    [InlineData("abc", 0, 1)]
    public void TheMoveListWrapsAroundAndSkipsMovesThatCoolDown(string cooling, int index, int next)
    {
        var moves = List(("a", 0, 1), ("b", 0, 1), ("c", 0, 1));
        foreach (var move in moves.Moves.Where(move => cooling.Contains(move.CharacterMovementState!.Name))) move.StartCoolDown();
        moves.Index = index;
        moves.IncreaseIndexToNextPossibleMove();
        Assert.Equal(next, moves.Index);
    }

    [Fact]
    public void TheNextMoveIsOneThatCanBePlayedNow()
    {
        var moves = List(("Empty", 3, 0), ("Hot", 0, 5), ("Ready", 0, 0));
        moves.Moves[0].CurrentAmmo = 0;
        moves.Moves[1].StartCoolDown();
        Assert.Equal(2, moves.GetNextPlayableIndex());

        moves.DecreaseIndexToNextPossibleMove();
        Assert.Equal("Ready", moves.GetNextMovementState()!.Name);

        moves.Moves[2].StartCoolDown();
        // Now no move can be played, and the list stays at the same move.
        Assert.Equal(-1, moves.GetNextPlayableIndex());
        Assert.Equal("Ready", moves.GetNextMovementState()!.Name);
        Assert.Equal(-1, List().GetNextPlayableIndex());
    }

    [Fact]
    public void AmmunitionComesBackWhenACooldownEndsAndNotBefore()
    {
        var moves = List(("Stapler", 3, 2));
        var stapler = moves.Moves[0];
        stapler.CurrentAmmo = 1;
        moves.Update(10);
        Assert.Equal(1, stapler.CurrentAmmo);

        stapler.StartCoolDown();
        // The cooldown of 2 seconds runs three times as fast. Starting it again before it ends changes nothing.
        stapler.CoolDownMultiplier = 3;
        moves.Update(0.4f);
        stapler.StartCoolDown();
        Assert.Equal((true, 1), (stapler.IsCoolingDown, stapler.CurrentAmmo));
        moves.Update(0.3f);
        Assert.Equal((false, 3), (stapler.IsCoolingDown, stapler.CurrentAmmo));
    }

    /// <summary>
    /// The moves begin with 0 of 3, 2 of 2 and 0 of 2 rounds. The reload hands out at most <paramref name="count"/> rounds. If some of
    /// these remain after the last move, the first move gets a second one.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 3, "2 2 1")]
    [InlineData(0, 0, 3, "0 2 1")]
    [InlineData(-1, 2, 1, "0 2 1")]
    public void AReloadGivesOneShotToEachMoveInTurn(int ignored, int start, int count, string left)
    {
        var moves = List(("a", 3, 0), ("b", 2, 0), ("c", 2, 0));
        moves.Moves[0].CurrentAmmo = moves.Moves[2].CurrentAmmo = 0;
        moves.ReloadOneAmmo(ignored, start, count);
        Assert.Equal(left, string.Join(' ', moves.Moves.Select(move => move.CurrentAmmo)));
    }

    [Fact]
    public void AMoveThatIsInsertedShiftsTheOthers()
    {
        var moves = List(("a", 0, 0), ("b", 0, 0));
        moves.AddMoveAtIndex(Move("c", 0, 0), 1, false);
        moves.AddMoveAtIndex(Move("d", 0, 0), 99, false);
        Assert.Equal("a0 c1 b2 d3", string.Join(' ', moves.Moves.Select(move => move.CharacterMovementState!.Name + move.Index)));
    }

    private static MoveListObject List(params (string name, int ammo, float coolDown)[] moves) =>
        new(moves.Select(move => Move(move.name, move.ammo, move.coolDown)));

    private static CharacterMovementState Move(string name, int ammo, float coolDown)
    {
        var move = DataAsset.Create<CharacterMovementState>(name);
        move.maxAmmo = ammo;
        move.coolDownTime = coolDown;
        return move;
    }
}
