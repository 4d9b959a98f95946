namespace CornerOffice.Looks;

/// <summary>Shows every slide of every narration, and the question that is asked before a run is quit.</summary>
internal sealed class Narrations : ScreenLook
{
    protected override void Play()
    {
        StartGame(TowerRun.SceneName);
        foreach (var slide in Assets.All<NarrationObject>())
        {
            NarrationScreen.Instance.StartWithNewNarrative(slide);
            Run(1.2f);
            CheckedPicture(slide.Name, NarrationScreen.Instance);
            NarrationScreen.Instance.EndNarrative();
            Run(0.5f);
        }
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        hands.Press(EControl.Pause);
        hands.Click("Quit");
        Run(1.5f);
        CheckedPicture("Quitting", AreYouSurePanel.Instance);
    }
}
