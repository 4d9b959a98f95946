namespace CornerOffice.Port;

/// <summary>Offers a promotion and full health for watching a video, each once per floor. It is hidden when neither can be had.</summary>
public sealed class WatchAD : Behaviour
{
    [NotAuthored] public ExperienceUI? experienceUI;
    [NotAuthored] public PlayerHealthBar? healthBar;

    /// <summary>An object that is destroyed a second after the first frame, such as a loading sign.</summary>
    public GameObject? Load;

    [Authored] private GameObject _promotionButton = null!;
    [Authored] private GameObject _healthButton = null!;

    private CanvasGroup _buttons = null!;

    /// <summary>
    /// Whether a reward would reach the first player's living hero. It would be lost while a promotion menu is open or a story plays.
    /// </summary>
    private static bool CanBeRewarded => IsInRun
        && PlayerManager.Main is { HasLivingHero: true } && !UpgradeMenuContoller.IsOpen && !StoryMomentController.PlayingSequence;

    /// <summary>Whether a run has begun. Before that, nothing hurts and nobody is promoted, so a reward would be wasted.</summary>
    private static bool IsInRun => LevelGenerator.HasInstance || VictoryScreen.HasInstance;

    /// <summary>The run's statistics. They remember the rewards, because the touch controls may be removed and created again.</summary>
    private static PlayerRunStats? Run => PlayerManager.Main?.Stats.RunStats;

    private static bool IsPromotionLeft =>
        UpgradeMenuContoller.CanOpen && Run is { } run && run.FurthestReachedRoom > run.PromotionVideoRoom;
    private static bool IsHealthLeft => Run is { } run && run.FurthestReachedRoom > run.HealthVideoRoom;

    protected override void OnCreate() => _buttons = RequireComponent<CanvasGroup>();

    protected override void OnBegin()
    {
        experienceUI = Scenes.FindFirst<ExperienceUI>();
        healthBar = Scenes.FindFirst<PlayerHealthBar>();
        if (Load != null) Destroy(Load, 1);
        if (experienceUI == null || healthBar == null) GameObject.SetActive(false);
    }

    protected override void OnFrame()
    {
        _buttons.SetShown(CanBeRewarded);
        _promotionButton.SetActive(IsPromotionLeft);
        _healthButton.SetActive(IsHealthLeft);
    }

    public void RewardEXP() => Request(nameof(WatchVideoGetEXP), GetEXP);
    public void RewardHP() => Request(nameof(WatchVideoGetHP), GetHP);

    public void GetEXP()
    {
        if (!CanBeRewarded || experienceUI == null || !IsPromotionLeft) return;
        Run!.PromotionVideoRoom = Run.FurthestReachedRoom;
        experienceUI.ReceivePromotion(reduceXP: true);
    }

    public void GetHP()
    {
        if (!CanBeRewarded || healthBar == null || !IsHealthLeft) return;
        Run!.HealthVideoRoom = Run.FurthestReachedRoom;
        healthBar.RestoreFullHealth();
    }

    // Nothing calls these methods. Their names tell the phone for which reward it shows a video. After the video, the phone calls GetEXP or
    // GetHP.
    public void WatchVideoGetEXP() { }
    public void WatchVideoGetHP() { }

    private void Request(string placement, Action reward)
    {
        if (CanBeRewarded) OpenAD.Instance.ADVideo(placement, reward, GameObject.Name);
    }
}
