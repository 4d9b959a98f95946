namespace CornerOffice.Looks;

/// <summary>Shows the contract on a touch screen, with the touch controls behind it.</summary>
internal sealed class TouchingNarration : Look
{
    protected override void Play()
    {
        TowerRun.Begin(Run, withStory: true);
        new Thumbs(Stage).WakeControls();
        NarrationScreen.Instance.StartWithNewNarrative(Assets.Find<NarrationObject>("Small Print")!);
        Run(1.2f);
        Picture("The small print");
    }
}
