using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>
/// A processor that draws asks the system for some megabytes of memory for each picture. Where these happen to lie last, the C
/// library hands them back after each picture, and getting them anew takes a third of the time that drawing does.
/// </summary>
internal static class DriverMemory
{
    private const int TrimThreshold = -1, MapThreshold = -3;

    /// <summary>Several times what lies free between two pictures.</summary>
    private const int BytesToKeep = 64 << 20;

    /// <summary>The C library takes no more. Setting one of the two stops it from adapting the other.</summary>
    private const int LargestMapThreshold = 32 << 20;

    /// <summary>From now on the process keeps what it has freed.</summary>
    public static void Keep()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(TrimThreshold, BytesToKeep);
            SetOption(MapThreshold, LargestMapThreshold);
        }
        catch (EntryPointNotFoundException)
        {
            Log.Info("This C library has no setting for the memory that it keeps.");
        }
    }

    [DllImport("libc", EntryPoint = "mallopt")]
    private static extern int SetOption(int option, int value);
}
