/*
 * Plays a whole custom game twice, once per language. Company makes the game for the take, Founder
 * starts it, and a Climber component then leads the hero through it without scripted keys. Play
 * waits for events such as the lift, the roof and the victory, each with a time limit, and takes
 * its pictures a set time after them.
 */
using static CornerOffice.LevelBuilder.CustomFloorData;

namespace CornerOffice.Looks;

/// <summary>
/// Shows a custom game from its door in town to the report after the victory: in English among low clouds, and in Chinese underground
/// with a message that scrolls.
/// </summary>
internal sealed class CustomGame : Look
{
    public override int Takes => 2;
    public override int Columns => 4;

    /// <summary>
    /// SetUp runs before Play, so the language is set before any scene loads. Take indexes the
    /// languages, so Takes must not exceed their number.
    /// </summary>
    protected override void SetUp() => Texts.Language = Stage.SystemLanguage = Texts.Languages[Take];

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.2f);
        SceneController.LoadScene("town");
        Run(2);
        var garage = Scenes.FindAll<ModeSelect>().Single(static door => door.GameMode == LevelInfo.NormalTowerStartup);
        TowerRun.Put(TowerRun.Hero(), garage.Transform.Position + Vector3.Back * 1.3f);
        Run(1.5f);
        Picture("The Garage");

        Founder.Begin(Stage, Company());
        Picture("The lobby");
        // The hero always has a punch besides the chosen moves.
        if (PlayerManager.Main!.Abilities.PrimaryMoveList!.MovesCount <= CustomGameData.MaxMoves) Log.Error("Chosen moves are missing");
        Climber.LeadAll();
        Stage.RunUntil(() => Elevator.HasUsedAnElevator, 20);
        // The hero is left idle here, so that the wave that comes in through the windows can be
        // pictured before he is led on.
        TowerRun.Hero().RequireComponent<Climber>().Enabled = false;
        Run(4.4f);
        Picture("Through the windows");
        TowerRun.Hero().RequireComponent<Climber>().Enabled = true;
        Stage.RunUntil(() => Elevator.HighestElevator!.FloorHolder!.FloorInfo!.roomType == RoomInfo.RoomType.Rooftop, 60);
        Run(2.2f);
        Picture("The roof");
        Stage.RunUntil(() => VictoryScreen.IsWon, 30);
        Run(7);
        Picture("Rising");
        Run(6);
        Hold(Key.J, 1);
        Picture("The report");
    }

    private CustomGameData Company()
    {
        var game = Founder.Plan(Take == 0 ? ECustomFloorType.EmptyBossRoom : ECustomFloorType.BasementDefaultWithElevator);
        game.saveName = Take == 0 ? "beige staplers" : "手忙脚乱 挂绳";
        game.playerMoves = [.. ChooseMovesScreen.FindAllMoves(includeCombinedMoves: true).Select(static move => move.Name)];
        game.floors[0].waves = [new("FatEnemy", 3, SpawnLocationType.AllWindows), new("Wait", 4, default), new("AxeEnemy", 1, default)];
        // Plan was given one floor type, so this second floor is the roof that it adds itself.
        game.floors[1].waves = [new("FatBoss", 1, SpawnLocationType.WaitingOnFloor), new("HugeBoss", 1, SpawnLocationType.WaitingOnFloor)];
        if (Take == 0)
        {
            game.showExtraLowClouds = true;
            game.hideBackgroundBuildings = true;
            game.overrideColorProfileName = "Dawn";
            return game;
        }
        game.makeTowerUnderground = true;
        game.promotionType = CustomGamePromotionType.Floor;
        // Twelve copies make the message too long to show at once, so it has to scroll.
        game.victoryMessage = string.Concat(Enumerable.Repeat("感谢各位的辛勤付出。<b>奖金</b>明年再说。", 12));
        return game;
    }
}
