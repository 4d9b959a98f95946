/*
 * Walks through the screens of a custom game, from naming it to starting it, once by keyboard and
 * once by pad. Founder hides the difference between the devices, so both takes follow the same
 * steps. Check pictures a screen and searches its texts for faults. The steps depend on one
 * another: the calls of Back return to the screen that the next step needs, and Founder.Game is
 * changed in between to bring up a warning or avoid it.
 */
using static CornerOffice.LevelBuilder.CustomFloorData;

namespace CornerOffice.Looks;

/// <summary>Shows the screens on which players make custom games: in English with keys, in Chinese with a pad.</summary>
internal sealed class CustomGameScreens : Look
{
    public override int Takes => 2;
    public override int Columns => 4;
    public override (int width, int height) Size => (1280, 720);

    protected override void SetUp() => Texts.Language = Stage.SystemLanguage = Texts.Languages[Take];

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.2f);
        var founder = new Founder(Stage, Take == 0 ? FounderDevice.Keyboard : FounderDevice.Pad);
        // Saved before the scene loads, so that the list of companies has an entry to click.
        CustomGameManager.SaveCustomGameData(Company());
        SceneController.LoadScene("startup-setup");
        founder.AwaitScreens();
        founder.Click("Menu/Found");
        founder.Use("Name Form/Suggest", Key.Tab, GamepadControl.North);
        Check("A name", "Name Form");
        founder.Back();
        founder.Click("Menu/Edit");
        Check("The companies", "Menu");
        founder.Click("Companies/saved-company");
        founder.AwaitScreens();

        foreach (var tab in new[] { "Rules", "Moves", "Passives", "Floors", "Looks", "Play" })
        {
            founder.TurnTo(tab);
            Check(tab, "Setup");
        }
        founder.TurnTo("Floors");
        founder.Click("Floor 2 Card/Add Wave");
        Check("Hiring", "Hiring");
        founder.Back();
        // The first Back closes the hiring screen; the second, from the setup itself, brings up
        // the break.
        founder.Back();
        Check("A break", "Break");
        Founder.Game.playerMoves.Clear();
        founder.Click("Play Now");
        Check("A warning", "Warnings");
        founder.Back();
        founder.Back();
        founder.TurnTo("Rules");
        founder.Click("Wind Up");
        Check("Deleting", "Winding Up");
        founder.Back();
        founder.TurnTo("Play");
        // Play Now led to a warning when no moves were left; with one move back in the list, the
        // game can start.
        Founder.Game.playerMoves.Add("Kick");
        founder.Click("Save And Play");
        Picture("Off to work");
    }

    private static CustomGameData Company()
    {
        var game = Founder.Plan(ECustomFloorType.DiscoFloors, ECustomFloorType.BasementBossJanitor);
        game.saveName = "beige staplers";
        game.victoryMessage = "Well done. <b>Nobody</b> is impressed. 干得好 🙂";
        game.promotionType = CustomGamePromotionType.Floor;
        game.overrideColorProfileName = "Dawn";
        game.showExtraLowClouds = true;
        game.playerMoves = ["Kick", "Uppercut", "Kick"];
        game.excludedMoves = ["Double Punch"];
        game.playerPassives = ["Legwork"];
        game.excludedPassives = ["Commission"];
        game.floors[0].waves =
        [
            new("BasicEnemy", 4, SpawnLocationType.AllWindows), new("Wait", 10, default), new("AxeEnemy", 2, SpawnLocationType.RightWindow),
            new("EgoEnemy", 12, SpawnLocationType.Elevator), new("RangedEnemy", 1, default),
        ];
        game.floors[1].waves = [new("JanitorBoss", 1, SpawnLocationType.WaitingOnFloor)];
        return game;
    }

    private void Check(string caption, string part)
    {
        Run(0.3f);
        Picture(caption);
        // A fault is logged as an error, which makes the test run fail, but the look still goes on
        // to the next screen.
        foreach (var fault in Legibility.FindFaults(Founder.Find(part).GetComponentsInChildren<Text>())) Log.Error($"{caption}: {fault}");
    }
}
