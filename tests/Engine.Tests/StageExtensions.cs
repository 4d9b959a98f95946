using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace CornerOffice.Engine.Tests;

internal static class StageExtensions
{
    /// <summary>Runs the game until a condition is true. If that takes too many seconds, the test fails and shows the condition.</summary>
    /// <param name="code">The condition's source code, which the compiler fills in.</param>
    public static void WaitFor(
        this Stage stage, Func<bool> condition, float seconds, [CallerArgumentExpression(nameof(condition))] string code = "")
    {
        if (stage.RunUntil(condition, seconds)) return;
        var expression = Regex.Replace(code, @"^(static )?\(\) => ", "");
        Assert.Fail(FormattableString.Invariant($"Not true within {seconds} s: {expression}"));
    }

    /// <summary>Ends a test, and checks that no error was logged.</summary>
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

    /// <summary>Ends the game without telling it, like a power cut, and starts the next one with the same preferences.</summary>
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
