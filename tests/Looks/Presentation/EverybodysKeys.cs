/*
 * Visits the screens that show keys, one take at a time. Play first loads the persistent scene and
 * brings in four players, then Take picks a case that enters a scene through Enter or WarehouseRun
 * and takes its pictures. The review and the board go through CheckedPicture, which also measures
 * the texts on a button.
 */
namespace CornerOffice.Looks;

/// <summary>
/// Shows the screens that explain keys to four players at one keyboard. This takes the most space, because each player has other keys.
/// Only the board's way out needs more for two players at the keyboard and two with pads.
/// </summary>
internal sealed class EverybodysKeys : Look
{
    public override (int width, int height) Size => (1280, 720);

    /// <summary>
    /// Must match the cases of the switch in Play, numbered 0 to 8. A new case isn't reached until
    /// this number grows.
    /// </summary>
    public override int Takes => 9;

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.1f);
        // Comes before the switch, so that scenes open with four players. No heroes are created
        // yet, as there is no level to put them in.
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(4, autoSpawnVontel: false);
        switch (Take)
        {
            case 0:
                Enter(TowerRun.SceneName);
                Picture("The first hint");
                Promotions.Open(1);
                Run(1);
                Picture("A promotion");
                break;
            case 1:
                Enter(TowerRun.SceneName);
                Promotions.Open(3);
                Run(1);
                Picture("A mutation");
                break;
            case 2:
                Enter("career");
                Picture("The salary");
                break;
            case 3:
                Enter("lab");
                Picture("The laboratory");
                break;
            case 4:
                Enter("takeover");
                Picture("Before the chair");
                // Seats the first hero directly instead of walking there, so the picture doesn't
                // depend on steering.
                TowerRun.Hero().SitOnChair(Scenes.FindFirst<OfficeChairTrigger>()!.RequireComponent<OfficeChair>());
                Run(2);
                Picture("On the chair");
                break;
            case 5:
                WarehouseRun.Begin(Run);
                // Asks for four players again now that the warehouse is there, this time with
                // heroes for those who are added.
                PlayerManager.Instance.AddOrRemovePlayersUntilAmount(4, autoSpawnVontel: true);
                PlayerManager.Instance.MakePlayersInvulnerable(true);
                Picture("The warehouse");
                WarehouseRun.SkipTo(Run, "Staff Shop");
                Run(0.6f);
                // A short press of E opens the shop, and further down the dials, once the hero has
                // arrived.
                Hold(Key.E, 0.1f);
                Run(1);
                Picture("Its shop");
                WarehouseRun.SkipTo(Run, "Site Office");
                Run(0.6f);
                Hold(Key.E, 0.1f);
                Run(1.6f);
                Picture("Its dials");
                break;
            case 6:
                Enter("arena");
                Picture("The Car Park");
                break;
            case 7:
                // The review needs a played run to report on, so one is made before the scene
                // loads.
                PlayedRun.UpTo(9);
                Enter("review");
                CheckedPicture("The review", "Skip");
                break;
            case 8:
                // Keeps two players at the keyboard, then adds one with each style of pad, which
                // makes four again.
                PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
                foreach (var style in (GamepadStyle[])[GamepadStyle.Xbox360, GamepadStyle.PlayStation4])
                    PlayerManager.Instance.AddPlayer(Hands.Attach(style), autoSpawnVontel: false);
                Enter("board");
                // Together with the wait in Enter, the board gets 5 seconds before its picture.
                Run(2.5f);
                CheckedPicture("The board", "Back");
                break;
        }
    }

    /// <summary>Takes a picture, and logs an error if the keys on a button are wider than the button.</summary>
    private void CheckedPicture(string caption, string button)
    {
        // The picture comes first, so that a logged fault can be looked up in it. The button has
        // to exist under this name.
        Picture(caption);
        foreach (var fault in Legibility.FindFaults(MenuHands.Find(button)!.GetComponentsInChildren<Text>())) Log.Error(fault);
    }

    /// <summary>
    /// Waits 2.5 seconds after loading, so that the scene has started before anything is looked up
    /// or pictured.
    /// </summary>
    private void Enter(string scene)
    {
        SceneController.LoadScene(scene);
        Run(2.5f);
    }
}
