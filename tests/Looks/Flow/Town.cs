namespace CornerOffice.Looks;

/// <summary>The street, and the walk to the tower's door.</summary>
internal sealed class Town : ScreenLook
{
    protected override void Play()
    {
        StartGame("town");
        Run(2.6f);
        CheckedPicture("Arrived");
        Hold(Key.W, 0.8f);
        Run(0.8f);
        CheckedPicture("The first player at the door");
    }
}
