namespace CornerOffice.Engine.Tests;

internal static class StageExtensions
{
    /// <summary>Ends a test in which nothing may have been logged as an error.</summary>
    public static void End(this Stage stage)
    {
        try
        {
            if (stage.Errors.Count > 0) Assert.Fail($"{stage.Errors.Count} errors were logged, the first being: {stage.Errors[0]}");
        }
        finally
        {
            stage.Dispose();
        }
    }

    /// <summary>Ends the game without a word, as a power cut does, and begins the next one with the settings that it left.</summary>
    public static Stage CutOff(this Stage stage)
    {
        var left = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        Stage.KeepPreferencesIn(left);
        stage.End();

        var next = new Stage();
        var found = Path.Combine(Application.DataFolder, "preferences.json");
        File.Move(left, found);
        Stage.KeepPreferencesIn(found);
        return next;
    }
}
