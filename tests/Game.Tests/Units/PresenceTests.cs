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
        Assert.False(player.IsAway, "Is there, and holds on");
        Hold(isHeld: false);
        Stage.Run(28);
        Assert.False(player.IsAway, "Has only just let go");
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

    /// <summary>A friend may use the pause menu with the first player's keys, or with the mouse.</summary>
    [Fact]
    public void UsingThePauseMenuDoesNotEndAPlayersAbsence()
    {
        var hands = StartInLevel(players: 2);
        PlayerManager.Main!.NoteAbsence();
        PauseMenu.Instance.TogglePauseMenu();
        hands.Click("Resume");
        Stage.Run(0.1f);
        Stage.Hands.PointAt(new(100, 100));
        Stage.Run(2);
        Assert.False(PauseMenu.IsPaused);
        Assert.True(PlayerManager.Main.IsAway);
        Stage.Hands.Tap(Key.A);
        Stage.Run(0.1f);
        Assert.False(PlayerManager.Main.IsAway);
    }
}
