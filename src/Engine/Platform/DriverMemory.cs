using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>
/// Keeps freed memory in the process. A driver that draws on the processor asks the system for some megabytes for each picture. The C
/// library may give them back after each one, and getting them again takes a third of the drawing time.
/// </summary>
internal static class DriverMemory
{
    /// <summary>The numbers of two options of <c>mallopt</c>.</summary>
    private const int TrimThreshold = -1, MapThreshold = -3;

    /// <summary>The number of freed bytes to keep. This is several times as much as the driver frees after each picture.</summary>
    private const int BytesToKeep = 64 << 20;

    /// <summary>
    /// The size in bytes above which a block of memory is given back as soon as it is freed. The C library accepts no higher limit. The
    /// limit must be set, too, because the library no longer raises it by itself once <see cref="TrimThreshold"/> is set.
    /// </summary>
    private const int LargestMapThreshold = 32 << 20;

    /// <summary>Makes the process keep the memory that it frees from now on.</summary>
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
