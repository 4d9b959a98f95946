namespace CornerOffice.Flow;

/// <summary>The title: players join and leave with a press, and go up together.</summary>
public sealed class StartScreen : Behaviour
{
    /// <summary>What is played from here.</summary>
    [Authored] private LevelInfo _mode = null!;

    [Authored] private PlayerSlot[] _slots = [];

    /// <summary>Says how to leave again; whoever plays alone cannot.</summary>
    [Authored] private GameObject _leaveHint = null!;

    [Authored] private EffectSoundBank? _joinSound;
    [Authored] private EffectSoundBank? _leaveSound;
    [Authored] private EffectSoundBank? _startSound;

    private readonly JoinControls _joinControls = new();
    private bool _isOver;

    protected override void OnBegin()
    {
        for (var i = 0; i < _slots.Length; i++) _slots[i].SetColor(GameSettings.Colors.GetPlayerColors(i).playerUIColor);
        _joinControls.ChooseKeys();
        ScreenTransitionOverlay.Instance.Transition(false, ETransitionType.Hole, true, null, null, 0.3f);
    }

    protected override void OnFrame()
    {
        if (_isOver) return;
        ShowPlayers();
        if (_joinControls.Submit.WasReleased) Join();
        if (_joinControls.Submit.IsHeld) return;

        _joinControls.ChoosePads();
        // Who plays alone has all keys, also the one with which the next player joins.
        if (PlayerInput.AnyPlayerPressesSubmit(false, false)) GoUp();
        else LetLeave();
    }

    protected override void OnDestroy() => _joinControls.Dispose();

    private void Join()
    {
        if (PlayerManager.Instance.AddPlayer(_joinControls.Device, false) == null) return;
        _joinSound.Play();
        _joinControls.ChooseKeys();
    }

    /// <summary>Somebody has to stay.</summary>
    private void LetLeave()
    {
        var player = PlayerManager.AllPlayers.Find(static player => player.Input.ReleaseSecondary());
        if (player is null || PlayerManager.PlayerCount == 1) return;
        PlayerManager.Instance.RemovePlayer(player);
        _leaveSound.Play();
        _joinControls.ChooseKeys();
    }

    private void GoUp()
    {
        _isOver = true;
        _startSound.Play();
        PlayerManager.ClearPlayersAfterRun(false);
        LevelManager.SetLevelBeingLoaded(_mode);
        ScreenTransitionOverlay.Instance.Transition(true, ETransitionType.Hole, true, null, LoadFirstScene);
    }

    private void LoadFirstScene() => SceneController.LoadScene(_mode.GetFirstLoadScene());

    private void ShowPlayers()
    {
        for (var i = 0; i < _slots.Length; i++) _slots[i].Show(PlayerManager.GetPlayer(i), _joinControls.ControlSet);
        _leaveHint.SetActive(PlayerManager.PlayerCount > 1);
    }
}
