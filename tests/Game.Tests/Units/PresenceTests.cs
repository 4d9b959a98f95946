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
    /// In the pause menu, players who use their own keys or pad count as back. The mouse doesn't show who is there, because anybody can
    /// reach it.
    /// </summary>
    [Theory]
    [InlineData(MenuDevice.Keyboard, false)]
    [InlineData(MenuDevice.Pad, false)]
    [InlineData(MenuDevice.Mouse, true)]
    public void APlayerWhoResumesWithTheirOwnControlsIsBack(MenuDevice device, bool isStillAway)
    {
        var hands = StartInLevel(device, players: 2);
        PlayerManager.AllPlayers.ForEach(static player => player.NoteAbsence());
        PauseMenu.Instance.TogglePauseMenu();
        hands.Click("Resume");
        Assert.False(PauseMenu.IsPaused);
        Assert.Equal(isStillAway, PlayerManager.Main!.IsAway);
        Assert.True(PlayerManager.GetPlayer(1)!.IsAway);
        Stage.Run(2);
        Assert.Equal(isStillAway, PlayerManager.Main.IsAway);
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
