namespace CornerOffice.Port;

/// <summary>Offers a promotion and full health for watching a video, each once on a floor. Where neither can be had, it hides.</summary>
public sealed class WatchAD : Behaviour
{
    [NotAuthored] public ExperienceUI? experienceUI;
    [NotAuthored] public PlayerHealthBar? healthBar;

    /// <summary>Goes after a second.</summary>
    public GameObject? Load;

    [Authored] private GameObject _promotionButton = null!;
    [Authored] private GameObject _healthButton = null!;

    private CanvasGroup _buttons = null!;

    /// <summary>A reward is for the first player's living hero, and would be lost on an open menu or in a story.</summary>
    private static bool CanBeRewarded => IsInRun
        && PlayerManager.Main is { HasLivingHero: true } && !UpgradeMenuContoller.IsOpen && !StoryMomentController.PlayingSequence;

    /// <summary>Before it, nothing hurts and nobody is promoted, and a reward would use up that of the run's first floor.</summary>
    private static bool IsInRun => LevelGenerator.HasInstance || VictoryScreen.HasInstance;

    /// <summary>It remembers the rewards: the touch controls come and go.</summary>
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

    // The phone may report a video back by its name. Nothing follows from it.
    public void WatchVideoGetEXP() { }
    public void WatchVideoGetHP() { }

    private void Request(string placement, Action reward)
    {
        if (CanBeRewarded) OpenAD.Instance.ADVideo(placement, reward, GameObject.Name);
    }
}
