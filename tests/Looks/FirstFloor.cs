namespace CornerOffice.Looks;

/// <summary>The office at the end of the day, walked through with the keys.</summary>
internal sealed class FirstFloor : Look
{
    protected override void Play()
    {
        Scenes.Load("first-floor");
        Run(1);
        Picture("One of us is still here");
        Hold(Key.Right, 1.2f);
        Run(0.5f);
        Picture("To the right: the lift");
        Hold(Key.Left, 2.8f);
        Run(0.5f);
        Picture("To the left: the ladder");
    }
}
