namespace CornerOffice.Looks;

/// <summary>Shows the street of the town, and how a hero walks to the door of the tower.</summary>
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
