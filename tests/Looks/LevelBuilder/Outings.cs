/*
 * Walks the hero from his arrival in town to the Bus Stop, uses it, and checks that the
 * timetable's scene has opened.
 */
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
        Hands.Hold(Key.D);
        Stage.RunUntil(() => PlayerManager.MainHead!.Position.X > 4.8f, 3);
        Hands.Release(Key.D);
        Run(0.6f);
        Picture("At the stop");
        // The key is looked up in the player's mapping, so the look does not depend on which one
        // is set for Use.
        Hands.Tap(PlayerManager.Main!.Input.ControlSet.CurrentKeyboardMapping!.For(EControl.Use)[0]);
        Run(3);
        if (Scenes.Active.Name != "outings") Log.Error("The Bus Stop did not lead to the timetable");
        Picture("The timetable");
        Texts.Language = Texts.Languages[1];
        Hands.Tap(Key.S);
        Run(0.4f);
        Picture("In Chinese");
    }
}
