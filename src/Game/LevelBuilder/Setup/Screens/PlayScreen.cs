namespace CornerOffice.LevelBuilder;

/// <summary>
/// The last of the screens on which players set up a company. It shows a summary of the company, saves it and starts the game.
/// </summary>
public sealed class PlayScreen : CustomGameScreen
{
    [Authored] private Button _playButton = null!;
    [Authored] private EffectSoundBank? _playButtonSound;

    /// <summary>The numbers of floors, staff, moves and passives, each on its own line.</summary>
    [Authored] private Text _figuresText = null!;

    protected override void OnEnable()
    {
        var game = CustomGameData;
        var staff = game.floors.SelectMany(static floor => floor.waves).Where(BringsStaff).Sum(static wave => wave.enemyCount);
        var moves = game.FindPlayerMoves(LevelInfo.NormalTowerStartup).Count;
        var passives = game.FindPlayerPassives(LevelInfo.NormalTowerStartup).Count;
        _figuresText.Value = string.Join('\n', game.floors.Count, staff, moves, passives);
    }

    public override GameObject? FindFirstSelectedObject() => _playButton.GameObject;

    public void HandlePlayButtonClicked()
    {
        _playButtonSound.Play();
        if (CustomGameSetupUI.Instance.TrySave(CustomGameData)) CustomGameSetupUI.Instance.PlayGame(this);
    }

    private static bool BringsStaff(CustomWaveData wave) =>
        !wave.IsPause && Array.Exists(EnemyType.AllEnemyTypes, type => type.Name == wave.enemyType);
}
