namespace CornerOffice.Port;

/// <summary>Offers a promotion or full health for watching a video. Where there is neither to be had, it hides.</summary>
public sealed class WatchAD : Behaviour
{
    [NotAuthored] public ExperienceUI? experienceUI;
    [NotAuthored] public PlayerHealthBar? healthBar;

    /// <summary>Goes after a second.</summary>
    public GameObject? Load;

    private CanvasGroup _buttons = null!;

    /// <summary>A reward is for the first player's living hero, and would be lost on an open menu or in a story.</summary>
    private static bool CanBeRewarded =>
        PlayerManager.Main is { HasLivingHero: true } && !UpgradeMenuContoller.IsOpen && !StoryMomentController.PlayingSequence;

    protected override void OnCreate() => _buttons = RequireComponent<CanvasGroup>();

    protected override void OnBegin()
    {
        experienceUI = Scenes.FindFirst<ExperienceUI>();
        healthBar = Scenes.FindFirst<PlayerHealthBar>();
        if (Load != null) Destroy(Load, 1);
        if (experienceUI == null || healthBar == null) GameObject.SetActive(false);
    }

    protected override void OnFrame() => _buttons.SetShown(CanBeRewarded);

    public void RewardEXP() => Request(nameof(WatchVideoGetEXP), GetEXP);
    public void RewardHP() => Request(nameof(WatchVideoGetHP), GetHP);

    public void GetEXP()
    {
        if (CanBeRewarded && experienceUI != null) experienceUI.ReceivePromotion(reduceXP: true);
    }

    public void GetHP()
    {
        if (CanBeRewarded && healthBar != null) healthBar.RestoreFullHealth();
    }

    // The phone may report a video back by its name. Nothing follows from it.
    public void WatchVideoGetEXP() { }
    public void WatchVideoGetHP() { }

    private void Request(string placement, Action reward)
    {
        if (CanBeRewarded) OpenAD.Instance.ADVideo(placement, reward, GameObject.Name);
    }
}
