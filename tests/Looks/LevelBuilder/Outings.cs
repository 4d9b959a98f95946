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
        var stop = Scenes.FindAll<ModeSelect>().First(building => building.Transform.Parent!.Name == "Bus Stop");
        PlayerManager.Main!.VontelHero!.Physics.TeleportToPosition(stop.Transform.Position, Quaternion.Identity, true);
        Run(1);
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
