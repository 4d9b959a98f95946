namespace CornerOffice.Tests.Meta;

/// <summary>A process that does nothing but store the given saves in turn, again and again, until a test kills it.</summary>
internal static class EndlessSaver
{
    private static void Main(string[] fileAndSaves)
    {
        using var folderLock = FolderLock.Take(Path.GetDirectoryName(fileAndSaves[0])!);
        if (folderLock is null)
        {
            Console.WriteLine("Another copy is running");
            return;
        }
        Preferences.Open(fileAndSaves[0]);
        var saves = fileAndSaves[1..];
        // If the test is aborted and nobody kills the process, it ends by itself.
        for (var (round, end) = (0, DateTime.UtcNow.AddSeconds(20)); DateTime.UtcNow < end; round++)
        {
            PlayerPrefs.SetString(GameSaveDataController.MainSaveKey, saves[round % saves.Length]);
            Preferences.SaveNow();
            if (round == 1) Console.WriteLine("Saving");
        }
    }
}
