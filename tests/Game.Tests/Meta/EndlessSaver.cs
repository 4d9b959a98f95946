namespace CornerOffice.Tests.Meta;

/// <summary>A process that does nothing but store the given saves in turn, for a test to kill.</summary>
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
        // Left alone by a test that broke off, it ends by itself.
        for (var (round, end) = (0, DateTime.UtcNow.AddSeconds(20)); DateTime.UtcNow < end; round++)
        {
            PlayerPrefs.SetString(GameSaveDataController.MainSaveKey, saves[round % saves.Length]);
            Preferences.SaveNow();
            if (round == 1) Console.WriteLine("Saving");
        }
    }
}
