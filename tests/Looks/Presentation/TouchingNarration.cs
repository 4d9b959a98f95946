namespace CornerOffice.Looks;

/// <summary>Shows a page of a story with its choices on a touch screen, in front of the touch controls.</summary>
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
