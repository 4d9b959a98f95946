using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace CornerOffice.Engine.Tests;

internal static class StageExtensions
{
    /// <summary>Plays until the condition holds. The test fails if it does not within the seconds, and says what it waited for.</summary>
    /// <param name="code">The condition as it stands in the test: the compiler fills it in.</param>
    public static void WaitFor(
        this Stage stage, Func<bool> condition, float seconds, [CallerArgumentExpression(nameof(condition))] string code = "")
    {
        if (stage.RunUntil(condition, seconds)) return;
        var expression = Regex.Replace(code, @"^(static )?\(\) => ", "");
        Assert.Fail(FormattableString.Invariant($"Not true within {seconds} s: {expression}"));
    }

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
