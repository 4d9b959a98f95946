namespace CornerOffice.Abilities;

/// <summary>Keys for testing promotions in development builds: L promotes, K gives experience, U hides or shows the pause menu.</summary>
public sealed class TestXP : Behaviour
{
    /// <summary>
    /// The test keys only work with up to this many players. With more players at the keyboard, all three keys control a hero.
    /// </summary>
    private const int MaxPlayers = 2;

    [NotAuthored] public bool isUIShowing = true;
    [NotAuthored] public PauseMenu? mainUIContainer;

    protected override void OnCreate() => Enabled = Application.IsDevelopment;
    protected override void OnBegin() => mainUIContainer = Scenes.FindFirst<PauseMenu>();

    protected override void OnFrame()
    {
        if (PlayerManager.PlayerCount > MaxPlayers) return;
        if (Input.WasPressed(Key.L)) Promote();
        if (Input.WasPressed(Key.K) && ExperienceUI.HasInstance) ExperienceUI.Instance.AddExperience(20);
        if (Input.WasPressed(Key.U) && mainUIContainer != null) mainUIContainer.GameObject.SetActive(isUIShowing = !isUIShowing);
    }

    private static void Promote()
    {
        if (UpgradeMenuContoller.HasInstance) UpgradeMenuContoller.Instance.CloseUpgradeMenus();
        if (ExperienceUI.HasInstance) ExperienceUI.Instance.ReceivePromotion(reduceXP: true);
    }
}
