namespace CornerOffice.Engine;

/// <summary>What is heard. The game opens the device once; tests have none and listen to what would have sounded.</summary>
public static class Audio
{
    public const int Rate = 48000;

    /// <summary>Hears all that sounds while no device is open: left and right in turn, frame by frame.</summary>
    public delegate void Listening(ReadOnlySpan<float> samples);

    [PerRun] public static Listening? Heard;

    /// <summary>Lets the speakers sound. Without a device the game says so and goes on in silence.</summary>
    public static void OpenDevice() => throw new NotImplementedException();

    public static void CloseDevice() => throw new NotImplementedException();
}
