namespace CornerOffice.Looks;

/// <summary>The town's Bus Stop and its timetable.</summary>
internal sealed class Outings : Look
{
    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.1f);
        SceneController.LoadScene("town");
        Run(2.5f);
        Picture("The town");
        Hold(Key.S, 0.25f);
        Hold(Key.D, 1.05f);
        Run(0.6f);
        Picture("At the stop");
        Hands.Tap(PlayerManager.Main.Input.ControlSet.CurrentKeyboardMapping!.For(EControl.Use)[0]);
        Run(3);
        Picture("The timetable");
        Texts.Language = Texts.Languages[1];
        Hands.Tap(Key.S);
        Run(0.4f);
        Picture("In Chinese");
    }
}
