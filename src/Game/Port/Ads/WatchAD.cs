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
    private int _promotedInRoom = -1;
    private int _healedInRoom = -1;

    /// <summary>A reward is for the first player's living hero, and would be lost on an open menu or in a story.</summary>
    private static bool CanBeRewarded =>
        PlayerManager.Main is { HasLivingHero: true } && !UpgradeMenuContoller.IsOpen && !StoryMomentController.PlayingSequence;

    private static int Room => PlayerManager.Main?.Stats.RunStats.FurthestReachedRoom ?? 0;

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
        _promotionButton.SetActive(Room > _promotedInRoom);
        _healthButton.SetActive(Room > _healedInRoom);
    }

    public void RewardEXP() => Request(nameof(WatchVideoGetEXP), GetEXP);
    public void RewardHP() => Request(nameof(WatchVideoGetHP), GetHP);

    public void GetEXP()
    {
        if (!CanBeRewarded || experienceUI == null || Room <= _promotedInRoom) return;
        _promotedInRoom = Room;
        experienceUI.ReceivePromotion(reduceXP: true);
    }

    public void GetHP()
    {
        if (!CanBeRewarded || healthBar == null || Room <= _healedInRoom) return;
        _healedInRoom = Room;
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
