/*
 * Gathers the cards of moves, passives, abilities and careers, and requires that each has an icon
 * path and that no two share one.
 */
namespace CornerOffice.Tests.Abilities;

public sealed class IconTests
{
    [Fact]
    public void EveryCardHasAnIconOfItsOwn()
    {
        using var stage = new Stage();
        var cards = IconCards.Moves.Concat(IconCards.Others).ToList();
        var bare = cards.Where(static card => string.IsNullOrEmpty(card.icon?.path)).Select(static card => card.name).ToList();
        Assert.True(bare.Count == 0, $"No icon for {string.Join(", ", bare)}: run dotnet run -c Release --project tools/Icons");

        // This relies on the check above: a card without an icon would fail here with a null
        // reference.
        var twins = cards.GroupBy(static card => card.icon!.path, static card => card.name)
            .FirstOrDefault(static names => names.Count() > 1);
        Assert.True(twins is null,
            $"One icon for {string.Join(" and ", twins ?? Enumerable.Empty<string>())}: change their recipes in tools/Icons/content");
    }
}
