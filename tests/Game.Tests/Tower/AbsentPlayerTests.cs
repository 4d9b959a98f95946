namespace CornerOffice.Tests.Tower;

/// <summary>A player has put the pad down and left. The others wait for them at the elevator, but not forever.</summary>
public sealed class AbsentPlayerTests : IDisposable
{
    /// <summary>
    /// Seconds after which the sign is sure to count down. The countdown starts a little earlier, when ten seconds of the wait are left.
    /// </summary>
    private const float SecondsUntilCountdown = Patience.UntilTakenAlong - 7;
    private const float SecondsUntilGivingUp = Patience.UntilTakenAlong + 0.5f;

    private readonly Stage _stage = new();

    private static FloorHolder Lobby => TowerRun.Floors[2];
    private static Elevator Exit => Lobby.HighestElevator!;

    /// <summary>
    /// The text of the sign that shows who is missing. During the countdown, it contains the seconds left, such as <c>(5 s)</c>.
    /// </summary>
    private static string Sign => Exit.Transform.Find("Way In/Party")!.RequireComponentInChildren<TextMesh>().Text;

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData(0, -12, 0)]
    [InlineData(1, -12, 0)]
    [InlineData(1, 2, 0)]
    [InlineData(1, -12, -4)]
    public void AnAbsentPlayerIsTakenUpstairsAfterACountdown(int absent, float x, float y)
    {
        Wait(players: 3, absent, new(x, y, 0));
        Assert.DoesNotContain(" s)", Sign);
        _stage.Run(SecondsUntilCountdown);
        Assert.Contains(" s)", Sign);
        Assert.False(TryToRide(1 - absent));

        _stage.Run(SecondsUntilGivingUp - SecondsUntilCountdown);
        Assert.True(TryToRide(1 - absent));
        AssertAllArrive();
    }

    [Fact]
    public void TheElevatorNeverLeavesByItself()
    {
        Wait(players: 2, absent: 1, new(-12, 0, 0));
        _stage.Run(60);
        Assert.False(Exit.IsCarryingRiders);
        Assert.Equal(0, Elevator.HighestElevator!.Transform.Position.Y, 2f);
    }

    /// <summary>
    /// A key ends the absence even after the countdown. While the player stays absent, the others don't have to wait again if they leave
    /// the elevator and return.
    /// </summary>
    [Fact]
    public void AnyKeyOfAnAbsentPlayerEndsTheirAbsence()
    {
        Wait(players: 2, absent: 1, new(-12, 0, 0));

        // The first player touches a key, and so isn't away.
        _stage.Hands.Tap(Key.Q);
        _stage.Run(SecondsUntilGivingUp);
        Assert.True(PlayerManager.GetPlayer(1)!.IsAway);
        _stage.Hands.Tap(Key.Left);
        _stage.Run(0.3f);
        Assert.False(TryToRide(0));
        Assert.DoesNotContain(" s)", Sign);

        _stage.Run(SecondsUntilGivingUp);
        TowerRun.Put(TowerRun.Hero(), new(0, 0, 0));
        _stage.Run(1);
        TowerRun.Put(TowerRun.Hero(), Exit.FloorPosition);
        _stage.Run(0.1f);
        Assert.True(TryToRide(0));
    }

    /// <summary>After the pause, the player has at least a few seconds to come back.</summary>
    [Theory]
    [InlineData(SecondsUntilCountdown, Patience.UntilTakenAlong - SecondsUntilCountdown)]
    [InlineData(Patience.UntilTakenAlong - 2, Attendance.SecondsToTakeHold)]
    public void APauseStopsTheCountdownForAnAbsentPlayer(float secondsBefore, float secondsAfter)
    {
        Wait(players: 2, absent: 1, new(-12, 0, 0));
        _stage.Run(secondsBefore - 1);
        PauseMenu.Instance.TogglePauseMenu();
        _stage.Run(SecondsUntilGivingUp);
        PauseMenu.Instance.TogglePauseMenu();
        _stage.Run(secondsAfter - 1);
        Assert.False(TryToRide(0));
        _stage.Run(1.5f);
        Assert.True(TryToRide(0));
    }

    /// <summary>
    /// Staff run past an absent player's hero to attack a hero whose player is there. They attack the absent player's hero again once
    /// that player touches a key.
    /// </summary>
    [Fact]
    public void StaffIgnoreAnAbsentPlayersHeroWhileOthersPlay()
    {
        TowerRun.Begin(_stage.Run, players: 2);
        TowerRun.SkipTo(Lobby);
        TowerRun.Empty(Lobby);
        var (friend, absent) = (TowerRun.Hero(0), TowerRun.Hero(1));
        TowerRun.Put(friend, new(3, 0, 0));
        TowerRun.Put(absent, Vector3.Zero);
        friend.GameObject.Lead();
        PlayerManager.GetPlayer(1)!.NoteAbsence();
        _stage.Run(0.2f);

        var clerk = Figures.Spawn(-4, 0, "clerk").RequireComponent<Unit>();
        Assert.True(_stage.RunUntil(() => friend.Health.NormalizedHealth < 1, 8), "The clerk does not reach the hero");
        Assert.True(clerk.X > absent.Position.X);
        TowerRun.Put(friend, new(12, 0, 0));
        TowerRun.Put(clerk.Movement, new(-1, 0, 0));
        absent.Health.TakeDamage(new(clerk, 1, DamageType.Melee, null));
        _stage.Run(0.5f);
        Assert.Equal(1, absent.Health.NormalizedHealth);

        _stage.Hands.Tap(Key.Left);
        _stage.WaitFor(() => absent.Health.NormalizedHealth < 1, 8);
    }

    /// <summary>Puts the absent player's hero at a place, and all others at the open elevator.</summary>
    private void Wait(int players, int absent, Vector3 where)
    {
        TowerRun.Begin(_stage.Run, players);
        TowerRun.SkipTo(Lobby);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        TowerRun.Empty(Lobby);
        _stage.Run(0.2f);
        for (var i = 0; i < players; i++)
            TowerRun.Put(TowerRun.Hero(i), i == absent ? where : Exit.FloorPosition + Vector3.Right * (0.7f * i - 0.7f));
        _stage.Run(1);
    }

    private bool TryToRide(int player)
    {
        var hands = TowerRun.Hero(player).GameObject.Lead();
        hands.Use = true;
        _stage.Run(0.1f);
        hands.Use = false;
        return Exit.IsCarryingRiders;
    }

    private void AssertAllArrive() => _stage.WaitFor(
        () => PlayerManager.AllPlayers.TrueForAll(static player => player.HasLivingHero
            && player.VontelHero!.Movement is { Enabled: true, IsInAnElevator: false } hero
            && hero.Floor == TowerRun.Floors[3].FloorNumber),
        3);
}
