namespace CornerOffice.Engine.Tests;

internal static class StageExtensions
{
    /// <summary>Ends a test in which nothing may have been logged as an error.</summary>
    public static void End(this Stage stage)
    {
        try
        {
            Assert.Empty(stage.Errors);
        }
        finally
        {
            stage.Dispose();
        }
    }
}
