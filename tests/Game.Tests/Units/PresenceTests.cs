namespace CornerOffice.Tests.Units;

/// <summary>Tests of which players are present, and which are away.</summary>
public sealed class PresenceTests : MenuTest
{
    public enum Held
    {
        Key,
        Stick,
        Finger,
    }

    [Theory]
    [InlineData(Held.Key)]
    [InlineData(Held.Stick)]
    [InlineData(Held.Finger)]
    public void APlayerWhoHoldsAnInputIsNotAway(Held what)
    {
        StartInLevel(players: 2);
        var pad = Stage.Hands.Attach();
        var player = what == Held.Stick ? PlayerManager.AllPlayers.First(one => one.Input.AssignedDevice == pad) : PlayerManager.Main!;
        Hold(isHeld: true);
        Stage.Run(40);
        Assert.False(player.IsAway, "A player who holds a button counts as away");
        Hold(isHeld: false);
        Stage.Run(28);
        Assert.False(player.IsAway, "A player who has just released a button counts as away");
        Stage.Run(4);
        Assert.True(player.IsAway);

        void Hold(bool isHeld)
        {
            if (what == Held.Stick) Stage.Hands.PushLeftStick(pad, isHeld ? Vector2.Down : Vector2.Zero);
            else if (what == Held.Finger && isHeld) Stage.Hands.Touch(0, new(Screen.Width / 2f, Screen.Height / 2f));
            else if (what == Held.Finger) Stage.Hands.Lift(0);
            else if (isHeld) Stage.Hands.Hold(Key.S);
            else Stage.Hands.Release(Key.S);
        }
    }

    /// <summary>
    /// What closes the pause menu shows who is back if it is the player's own pad, or if the player is alone. A friend can reach all keys.
    /// The mouse shows nobody.
    /// </summary>
    [Theory]
    [InlineData(MenuDevice.Keyboard, 1, true)]
    [InlineData(MenuDevice.Keyboard, 2, false)]
    [InlineData(MenuDevice.Pad, 2, true)]
    [InlineData(MenuDevice.Mouse, 1, false)]
    [InlineData(MenuDevice.Mouse, 2, false)]
    public void WhoResumesIsBackOnlyWithTheirOwnControls(MenuDevice device, int players, bool isBack)
    {
        var hands = StartInLevel(device, players: players);
        PlayerManager.AllPlayers.ForEach(static player => player.NoteAbsence());
        PauseMenu.Instance.TogglePauseMenu();
        hands.Click("Resume");
        Assert.False(PauseMenu.IsPaused);
        Assert.Equal(!isBack, PlayerManager.Main!.IsAway);
        Assert.All(PlayerManager.AllPlayers.Skip(1), static other => Assert.True(other.IsAway));
        Stage.Run(2);
        if (device == MenuDevice.Mouse) Stage.Hands.PointAt(new(100, 100));
        Stage.Run(0.1f);
        Assert.Equal(!isBack, PlayerManager.Main.IsAway);
    }

    /// <summary>A friend closes the pause menu with the first player's keys, and is still pressing some of them a moment later.</summary>
    [Theory]
    [InlineData(Key.Space)]
    [InlineData(Key.Escape)]
    public void PressesThatComeTooLateForAMenuBringNobodyBack(Key late)
    {
        StartInLevel(players: 2);
        PlayerManager.Main!.NoteAbsence();
        PauseMenu.Instance.TogglePauseMenu();
        Stage.Run(0.5f);
        Stage.Hands.Hold(Key.S);
        Stage.Run(0.1f);
        Stage.Hands.Tap(Key.Escape);
        Stage.Run(0.4f);
        Assert.False(PauseMenu.IsPaused);
        Stage.Hands.Release(Key.S);
        Stage.Hands.Tap(late);
        Stage.Run(0.5f);
        Assert.True(PlayerManager.Main.IsAway);
    }

    /// <summary>The seconds of a pause don't count, but the half minute goes on after it.</summary>
    [Fact]
    public void PausesDoNotKeepAPlayerPresent()
    {
        StartInLevel(players: 2);
        for (var pauses = 0; pauses < 2; pauses++)
        {
            Stage.Run(12);
            PauseMenu.Instance.TogglePauseMenu();
            Stage.Run(20);
            PauseMenu.Instance.TogglePauseMenu();
        }
        Assert.False(PlayerManager.GetPlayer(1)!.IsAway);
        Stage.Run(7);
        Assert.True(PlayerManager.GetPlayer(1)!.IsAway);
    }

    /// <summary>The player holds a pad, so a friend may have pressed the key.</summary>
    [Fact]
    public void KeysInThePauseMenuDoNotBringAPlayerWithAPadBack()
    {
        StartInLevel(MenuDevice.Pad, players: 2);
        PlayerManager.Main!.NoteAbsence();
        PauseMenu.Instance.TogglePauseMenu();
        Stage.Run(1);
        Stage.Hands.Tap(Key.S);
        Stage.Run(0.1f);
        Assert.True(PlayerManager.Main.IsAway);
    }
}
