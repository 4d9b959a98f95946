namespace CornerOffice.Tests;

public sealed class ContentTests
{
    /// <summary>Unknown fields, missing references, calls that nobody answers, texts without a translation or a letter.</summary>
    [Fact]
    public void EverythingAuthoredIsWithoutAMistake()
    {
        using var stage = new Stage();
        Assert.Empty(Assets.Check());
    }
}
