/*
 * Checks which name the label shows, where it hangs and when it goes away. Each test enters a
 * scene first, because the label needs a living hero. HangLabelOnHero makes the label a child of
 * the first player's hero, while the last test puts it on a free object at a chosen height.
 */
namespace CornerOffice.Tests.Presentation;

/// <summary>Tests of the label at a hero's feet that shows the name of the friend who referred the hero to the company.</summary>
public sealed class FriendsNameTests : HudTest
{
    [Theory]
    [InlineData("Pat", "", null, "PAT")]
    [InlineData("", "Kim", null, "KIM")]
    [InlineData("Pat", "Kim", "Sam", "SAM")]
    public void ANameThatIsSetReplacesTheStoredName(string saved, string preferred, string? given, string shown)
    {
        // Both stored names are set before the label exists, and SetName comes after. The names go
        // in with small letters and are expected in capitals.
        Enter();
        GameSaveDataController.GetLevelData(LevelManager.Level)!.SetFriendsName(saved);
        PlayerPrefs.SetString("friendName", preferred);
        var label = HangLabelOnHero();
        if (given != null) label.SetName(given);
        Stage.Run(0.1f);
        Assert.Equal(shown, label.RequireComponent<TextMesh>().Text);
    }

    [Fact]
    public void ANameStaysAtTheHerosFeetUntilSoonAfterTheHerosDeath()
    {
        Enter();
        Stage.Run(1);
        var label = HangLabelOnHero();
        Stage.Run(0.1f);
        Assert.InRange(label.Transform.Position.Y, -0.05f, 0.6f);
        TowerRun.Fell(First.VontelHero!.Unit);
        // No frame has run since the death, so the label must still be there. It then has 1.5 s to
        // go.
        Assert.True(label.GameObject.ActiveSelf);
        Stage.WaitFor(() => !label.GameObject.ActiveSelf, 1.5f);
    }

    [Fact]
    public void TheNameOfSomebodyWhoLiesOnTheFloorStaysAboveTheFloor()
    {
        Enter();
        Stage.Run(1);
        var label = HangLabelOnHero();
        First.VontelHero!.Movement.CharacterPhysics.TeleportToPosition(Quaternion.Identity, new(0, 0.05f), stopMotion: true);
        // Called directly because no frame runs between the teleport and the check.
        label.SetPosition();
        Assert.InRange(label.Transform.Position.Y, -0.05f, 0.1f);
    }

    /// <summary>On an upper storey, the name stays until a hero has come there and could read it.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(FloorHolder.StoreyHeight, true)]
    public void ANameDisappearsOnlyWhileAHeroIsOnItsStorey(float height, bool isShown)
    {
        Enter();
        Stage.Run(1);
        var thing = new GameObject { Transform = { Position = new(0, height) } };
        thing.AddComponent<TextMesh>();
        var label = thing.AddComponent<FriendsNameText>();
        // With one second of display time, 1.5 s are enough for the label on the hero's storey to
        // go, while the one a storey higher stays.
        label.Author("_displayTime", 1f);
        Stage.Run(1.5f);
        Assert.Equal(isShown, label.GameObject.ActiveSelf);
    }

    private static FriendsNameText HangLabelOnHero()
    {
        var label = new GameObject().AddComponent<TextMesh>();
        // The text and the parent are in place before FriendsNameText is added, so that component
        // never runs without them. The label takes its pose relative to the hero.
        label.Transform.SetParent(First.VontelHero!.Movement.Transform, keepWorldPose: false);
        return label.GameObject.AddComponent<FriendsNameText>();
    }
}
