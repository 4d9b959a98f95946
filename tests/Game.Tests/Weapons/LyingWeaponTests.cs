namespace CornerOffice.Tests.Weapons;

public sealed class LyingWeaponTests : TowerTest
{
    [Fact]
    public void TheWeaponsOnTheFirstFloorsCanBeWalkedTo()
    {
        Begin();
        var pickups = Scenes.FindAll<WeaponCollectable>();
        Assert.NotEmpty(pickups);
        foreach (var pickup in pickups)
        {
            var place = pickup.GetPosition();
            var moves = Main.Abilities.PrimaryMoveList!.MovesCount;
            var key = place.X > 0 ? Key.D : Key.A;
            TowerRun.Put(TowerRun.Hero(), new(place.X - 4 * Mathf.Sign(place.X), place.Y - 0.8f));
            Stage.Hands.Hold(key);
            Assert.True(Stage.RunUntil(() => pickup == null, 2), $"the weapon at {place} is not taken");
            Stage.Hands.Release(key);
            Assert.Equal(moves + 1, Main.Abilities.PrimaryMoveList.MovesCount);
            var name = Main.Abilities.PrimaryMoveList.Moves[moves].CharacterMovementState!.LocalisedName;
            Assert.Contains(Scenes.FindAll<TextMesh>(), text => text.Text == $"Picked up: {name}" && text.GameObject.ActiveInHierarchy);
        }
    }

    /// <summary>Covers both languages, a weapon beside each outer wall, and a wide and a narrow window.</summary>
    [Theory]
    [InlineData("English", "rifle-pickup", -15, 1280, 720)]
    [InlineData("English", "extinguisher-pickup", 15, 800, 600)]
    [InlineData("ChineseSimplified", "bat-pickup", -15, 800, 600)]
    [InlineData("ChineseSimplified", "extinguisher-pickup", 15, 1280, 720)]
    public void APickedUpWeaponsNameIsCompletelyOnTheScreen(string language, string weapon, float x, int width, int height)
    {
        Stage.SystemLanguage = language;
        Screen.SetSize(width, height);
        Begin();
        var place = new Vector3(x, TowerRun.Floors[0].Bottom + 0.8f, 0);
        TowerRun.Put(TowerRun.Hero(), place - Vector3.Up * 0.8f);
        var pickup = EngineObject.Instantiate(Assets.Find<WeaponCollectable>(weapon)!, place, Quaternion.Identity);
        var note = pickup.GetComponentInChildren<PickUpNote>(true)!;
        Stage.WaitFor(() => pickup == null, 3);
        // The text must be readable even while it bounces.
        for (var frame = 0; frame < 30; frame++)
        {
            Stage.Run(1 / 60f);
            AssertSeenWhole(note);
        }
    }

    private static void AssertSeenWhole(PickUpNote note)
    {
        var camera = Camera.Main!;
        var words = note.RequireComponentInChildren<TextMesh>().Bounds;
        foreach (var corner in (Vector3[])[words.Min, words.Max])
        {
            var seenAt = camera.WorldToViewportPoint(corner);
            Assert.InRange(seenAt.X, 0, 1);
            Assert.InRange(seenAt.Y, 0, 1);
            var way = corner - camera.Transform.Position;
            Assert.False(Physics.Raycast(camera.Transform.Position, way, way.Magnitude, LayerMasks.Ground), $"a wall hides {corner}");
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void BetweenTwoHeroesAWeaponGoesToTheNearer(int nearer)
    {
        Begin(players: 2);
        var lobby = TowerRun.Floors[2];
        TowerRun.SkipTo(lobby);
        TowerRun.Put(TowerRun.Hero(nearer), new(-5, lobby.Bottom));
        TowerRun.Put(TowerRun.Hero(1 - nearer), new(-4, lobby.Bottom));
        var weapon = Assets.Find<WeaponCollectable>("extinguisher-pickup")!;
        var pickup = EngineObject.Instantiate(weapon, new(-5.4f, lobby.Bottom + 0.9f, 0), Quaternion.Identity);

        var moves = Array.ConvertAll([nearer, 1 - nearer], MovesOf);
        Stage.WaitFor(() => pickup == null, 3);
        Assert.Equal([moves[0] + 1, moves[1]], Array.ConvertAll([nearer, 1 - nearer], MovesOf));
    }

    private static int MovesOf(int player) => PlayerManager.GetPlayer(player)!.Abilities.PrimaryMoveList!.MovesCount;
}
