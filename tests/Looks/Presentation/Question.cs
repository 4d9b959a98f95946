namespace CornerOffice.Looks;

/// <summary>The yes/no question, with every player's cursor on it.</summary>
internal sealed class Question : ScreenLook
{
    protected override void Play()
    {
        StartGame("open-plan");
        AreYouSurePanel.Instance.SetShowing();
        Run(1.5f);
        if (Take == 3) new MenuHands(Stage, MenuDevice.Keyboard).Press(EControl.Left);
        Run(1);
        CheckedPicture("Asked", AreYouSurePanel.Instance);
    }
}
