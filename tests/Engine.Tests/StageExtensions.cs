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
}
