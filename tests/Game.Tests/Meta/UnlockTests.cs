/*
 * Checks the progress page, props that depend on an expansion, and the trophy for a victory, all
 * inside a staged game with one player on a bare floor. Each test sets up the tower's save record
 * through the game's own calls and then looks at the record or the scene.
 */
using CornerOffice.Tests.Flow;

namespace CornerOffice.Tests.Meta;

/// <summary>Tests of components that change the player's progress, or depend on it.</summary>
public sealed class UnlockTests : GameTest
{
    public UnlockTests() => Enter(players: 1, "bare-floor");

    private static LevelSaveData Tower => GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!;

    [Fact]
    public void ProgressIsDeletedOnlyOnceConfirmedAndThenTheCursorReturns()
    {
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        PlayerUIController.AllPlayersFocusFirstIn(EngineObject.Instantiate(Assets.Find<GameObject>("progress-page")!).Transform);
        hands.Click("Unlock");
        hands.Click("Delete");
        // The question has replaced the page's buttons, and nothing is deleted yet. Choosing Keep
        // must leave the purchases and the preferences alone.
        Assert.Null(MenuHands.Find("Unlock"));
        hands.Click("Keep");
        Assert.Equal(LevelInfo.NormalTower.expansions, Tower.PurchasedExpansions);
        Assert.True(PlayerPrefs.GetBool("Seen"));

        hands.Click("Delete");
        hands.Click("Confirm");
        Assert.Equal((0, false), (Tower.PurchasedExpansions.Length, PlayerPrefs.HasKey("Seen")));
        // Without a selected button, a player with a keyboard could not go on in the menu.
        Assert.Same(MenuHands.Find("Delete"), MenuHands.Selection);
    }

    [Theory]
    [InlineData(false, "Plain")]
    [InlineData(true, "Replacing")]
    public void APropNeedsItsExpansionAndLuckToAppear(bool isOwned, string shown)
    {
        // The purchase must come before the props are created, because they are judged by what is
        // owned at that time.
        if (isOwned) Tower.SetExpansionPurchased(ExpansionData.Overtime);
        var props = EngineObject.Instantiate(Assets.Find<GameObject>("expansion-props")!).Transform;
        Stage.Frame();
        // The search also returns the parent, which is no prop and is left out.
        Assert.Equal([shown], props.GetComponentsInChildren<Transform>().Where(prop => prop != props).Select(prop => prop.Name));
        Assert.Null(props.Find("Unlucky"));
    }

    [Fact]
    public void AnEasierVictoryKeepsTheBetterTrophy()
    {
        // The first victory, with salary 2, earns level 3. The second would earn only 1, and the
        // stored 3 must stay.
        foreach (var salary in new[] { 2, 0 })
        {
            Tower.SetDifficultyLevel(salary);
            UnlockManager.Instance.UnlockTrophy();
            // The level of a trophy is the salary plus 1.
            Assert.Equal([new(First.Abilities.Archetype!, 3)], Tower.TrophyLevel.ToArray());
        }
    }
}
