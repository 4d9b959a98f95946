namespace CornerOffice.Flow;

/// <summary>
/// The end of a won run. It plays a story, or ends the level at once if there is none. In custom games and in builds for exhibitions, the
/// camera moves up over the tower instead, while the victory music plays.
/// </summary>
public sealed partial class VictoryScreen : SingletonBehaviour<VictoryScreen>
{
    private const float SlowTimeScale = 0.1f;
    private const float SlowSeconds = 3;

    /// <summary>The distance from the camera's highest point, in units. Once the camera is this near, the music begins.</summary>
    private const float MusicDistance = 7;

    /// <summary>
    /// The narration slides for a win in builds for exhibitions. One of them, chosen at random, is shown once the camera has moved up over
    /// the tower.
    /// </summary>
    public List<NarrationObject> firstChoiceNarrativeOptions = [];

    [Authored] private AudioClip _victoryMusic = null!;
    [Authored] private AudioClip? _victoryMusicLow;

    /// <summary>How far the camera rises, in units.</summary>
    [Authored] private float _camYVictoryPosition = 10;

    [Authored] private SceneReference? _sceneGym;

    /// <summary>
    /// The choice that is shown instead of <see cref="firstChoiceNarrativeOptions"/> if any player has the career
    /// <see cref="OfficeArchitype.Saitama"/>.
    /// </summary>
    [Authored] private GameObject? _saitamaChoice;

    /// <summary>Whether the scene has a victory screen, and the win has begun.</summary>
    public static bool IsWon => HasInstance && Instance.HasWon;

    /// <summary>
    /// Whether the win has begun. From then on, no bonus wave comes, no promotion opens, and the clock of the run stands still.
    /// </summary>
    public bool HasWon => LevelManager.Instance.IsGoalReached || VictoryScrollInEffect;

    public bool VictoryScrollInEffect { get; private set; }

    private static Behaviour? FollowingCamera
    {
        get
        {
            if (CameraFloorMovement.HasInstance) return CameraFloorMovement.Instance;
            return CameraXZFollow.HasInstance ? CameraXZFollow.Instance : null;
        }
    }

    /// <summary>Starts the victory. Further calls are ignored.</summary>
    public void StartVictory()
    {
        if (HasWon) return;
        LevelManager.Instance.AnnounceWin();
        if (GameSettings.AppInfo.IsExhibitionBuild || CustomGameManager.HasInstance) DoVictoryScroll(skipLogic: false);
        else if (!TryPlayVictoryStory()) LevelManager.Instance.EndLevelInVictory();
    }

    /// <param name="skipLogic">Whether nothing follows once the camera has reached the top.</param>
    public void DoVictoryScroll(bool skipLogic)
    {
        if (!VictoryScrollInEffect) StartRoutine(Scroll(skipLogic));
    }

    public void RaiseWage() => UnlockManager.Instance.RaiseWage();

    public void GoToGym()
    {
        Log.Info("End game - go to gym ");
        UnlockManager.Instance.UnlockTrophy();
        GameSaveDataController.TrySave();
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
        SceneController.LoadScene(_sceneGym);
    }

    private static bool TryPlayVictoryStory()
    {
        var players = PlayerManager.PlayersAliveCount() < 2 ? StoryMomentConditionType.SinglePlayer : StoryMomentConditionType.TwoPlayer;
        return StoryMomentController.HasInstance
            && StoryMomentController.Instance.TryPlayStorySequence(StoryMomentConditionType.Victory, players);
    }

    private IEnumerator Scroll(bool skipLogic)
    {
        VictoryScrollInEffect = true;
        var camera = FollowingCamera;
        if (camera != null) camera.Enabled = false;
        if (MusicManager.HasInstance) MusicManager.Instance.FadeOut();
        TimeManager.Instance.LerpTimeScaleTo(SlowTimeScale, this);
        yield return PauseMenu.WaitUnpaused(SlowSeconds);

        TimeManager.Instance.LerpTimeScaleTo(1, this);
        if (HUDHolder.HasInstance) HUDHolder.Instance.Hide();
        if (StormSystem.HasInstance) StormSystem.Instance.MuteLightning();
        if (camera != null) yield return Rise(camera.Transform);
        if (skipLogic) yield break;
        // Cards that somebody is still reading are of no use any more.
        if (UpgradeMenuContoller.IsOpen) UpgradeMenuContoller.Instance.CloseUpgradeMenus();
        if (CustomGameManager.Game is { } game) yield return ShowCustomGameScreen(game.victoryMessage);
        else OfferChoice();
    }

    private IEnumerator Rise(Transform camera)
    {
        var top = camera.Position.Y + _camYVictoryPosition;
        yield return RiseUntil(camera, top, MusicDistance);
        if (MusicManager.HasInstance) MusicManager.Instance.FadeInVictory(_victoryMusic, _victoryMusicLow);
        yield return RiseUntil(camera, top, distance: 0);
    }

    /// <summary>
    /// Moves the camera up until it is within <paramref name="distance"/> of the top. The further it has to go, the faster it moves.
    /// </summary>
    private static IEnumerator RiseUntil(Transform camera, float top, float distance)
    {
        for (var y = camera.Position.Y; top - y > distance;)
        {
            yield return Wait.EndOfFrame;
            if (PauseMenu.IsPaused) continue;
            y = Mathf.MoveTowards(y, top, 0.5f * Time.RealDelta);
            y += (top - y) * Mathf.Clamp01(0.2f * Time.RealDelta);
            camera.SetY(y);
        }
    }

    /// <summary>Offers the players a choice. If there is nothing to choose, the run ends as won.</summary>
    private void OfferChoice()
    {
        var isOnePunch = PlayerManager.AllPlayers.Exists(static player => player.Abilities.Archetype == OfficeArchitype.Saitama);
        if (isOnePunch && _saitamaChoice != null) _saitamaChoice.SetActive(true);
        else if (NarrationScreen.HasInstance && firstChoiceNarrativeOptions is { Count: > 0 } options)
            NarrationScreen.Instance.StartWithNewNarrative(options[Random.Range(0, options.Count)]);
        else LevelManager.Instance.EndLevelInVictory();
    }
}
