namespace CornerOffice.Looks;

/// <summary>
/// Shows the HUD of four players, who share the lower edge of the screen. One has many moves, one has little health, one is
/// dead, and one has fallen off the screen.
/// </summary>
internal sealed class HudOfFour : Hud
{
    protected override void Play()
    {
        EnterQuietOffice();
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(4, autoSpawnVontel: true);
        Run(0.5f);
        var players = PlayerManager.AllPlayers;
        CashEarnedController.Instance.SetCashPickedUp(1250, MeetBoss().Movement);
        GiveGunsAndCooldowns(players[0]);
        GiveGunsAndCooldowns(players[0]);
        players[1].VontelHero!.Unit.Health.SetMaxHealth(2);
        Hurt(players[1], 1.7f);
        players[2].ExtraLives = 0;
        Hurt(players[2], 20);
        Stage.Run(0.7f);
        Picture("Three have joined late");

        Texts.Language = "ChineseSimplified";
        Scenes.FindFirst<CameraFraming>()!.Enabled = false;
        foreach (var body in players[3].VontelHero!.GetComponentsInChildren<Rigidbody>()) body.Transform.Position += Vector3.Down * 4;
        MoveUIManager.Instance.MoveAllUIUp(360);
        Stage.Run(0.35f);
        Picture("The moves are raised, and the fourth hero has fallen off the screen");
    }
}
