namespace CornerOffice.Looks;

/// <summary>The pause menu, its settings, and the question before progress is deleted.</summary>
internal sealed class Pause : ScreenLook
{
    protected override void Play()
    {
        StartGame(LevelInfo.NormalTower.gameplayScene!.SceneName);
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        hands.Press(EControl.Pause);
        Run(1);
        CheckedPicture("Paused", PauseMenu.Instance);
        hands.Click("File Button");
        Run(0.5f);
        CheckedPicture("Moves and perks", PauseMenu.Instance);
        hands.Click("File Button");
        hands.Click("Settings");
        hands.Click("Timer");
        Run(1);
        CheckedPicture("Settings", PauseMenu.Instance);
        hands.Click("Delete");
        Run(1.5f);
        CheckedPicture("Asked", AreYouSurePanel.Instance);
    }
}

/// <summary>Shows how the paper of the pause menu unfolds.</summary>
internal sealed class PauseUnfolding : Look
{
    protected override void Play()
    {
        EnterOffice();
        Hands.Tap(Key.Escape);
        for (var i = 0; i < 6; i++)
        {
            Run(0.04f);
            Picture($"Step {i + 1}");
        }
    }
}
