/*
 * Checks how custom games are kept on disk: what a saved file holds, which names and saves are
 * refused, and what happens to damaged or absurd input. Tests that need strange content write raw
 * bytes with SafeFile under a path from PathOf, then read them back through CustomGameManager, so
 * reading is tested apart from saving. Sample supplies one game with many values set, and Mutate
 * damages its written form to give thousands of broken variants. A refused file shows up as a null
 * game, an accepted one as a game whose values were brought into range.
 */
using System.Diagnostics;
using System.Text;
using System.Text.Json;
using static CornerOffice.LevelBuilder.CustomFloorData;

namespace CornerOffice.Tests.LevelBuilder;

public sealed class CustomGameFileTests : MenuTest
{
    /// <summary>
    /// JSON fragments that Mutate puts in place of a value. They mix numbers out of range, wrong
    /// types, a lone surrogate and a null character, so a reader that trusts the type or size of a
    /// value fails on one of them.
    /// </summary>
    private static readonly string[] _absurdities =
        ["-1", "99999999999", "1e999", "2147483647", "0.5", "null", "[]", "{}", "true", "\"<size=9999%>\"", "\"\\ud800\"", "\"\\u0000\""];

    [Fact]
    public void AGameComesBackAsItWasSavedWithItsKeysInOrder()
    {
        var game = Sample();
        Assert.True(CustomGameManager.SaveCustomGameData(game));
        // A file without the .startup ending must not turn up in the list of saved games.
        File.WriteAllText(Path.Combine(CustomGameManager.Folder, "notes.txt"), "");

        Assert.Equal(["my company"], CustomGameManager.GetSavedGames());
        Assert.Equivalent(game, CustomGameManager.LoadCustomGameData("my company"), strict: true);
        using var json = JsonDocument.Parse(File.ReadAllBytes(PathOf("my company")));
        // The expected keys contain no saveName, because the name of a game comes from its file.
        // The order is compared too, so moving a property in the written format breaks this test.
        Assert.Equal(
            "difficultyLevel promotionType promotionsPerFloor addWaterCoolers victoryMessage playerMoves playerPassives playerSpecial "
            + "excludedMoves excludedPassives floors hideBackgroundBuildings showExtraLowClouds makeTowerUnderground "
            + "overrideColorProfileName",
            string.Join(' ', json.RootElement.EnumerateObject().Select(static key => key.Name)));

        CustomGameManager.DeleteCustomGame("my company");
        Assert.Empty(CustomGameManager.GetSavedGames());
    }

    [Fact]
    public void SavedGamesAreListedInAlphabeticalOrder()
    {
        string[] names = ["zoo", "acme", "mint", "bell", "yard", "coop", "xylo", "dust"];
        foreach (var name in names) CustomGameManager.SaveCustomGameData(new() { saveName = name });
        Assert.Equal(names.Order(), CustomGameManager.GetSavedGames());
    }

    /// <summary>Players can't choose a name this long, but a file from somebody else can have one.</summary>
    [Fact]
    public void AFriendsFileWithALongNameIsListedEditedAndKept()
    {
        // Eight times 17 characters and seven spaces make 143 characters, which still fits into a
        // file name with its endings.
        var name = string.Join(' ', Enumerable.Repeat("a very long story", 8));
        SafeFile.Write(PathOf(name), CustomGameFormat.Write(Sample()));
        Assert.Equal([name], CustomGameManager.GetSavedGames());
        var game = CustomGameManager.LoadCustomGameData(name)!;
        game.victoryMessage = "Read to the end";
        // Sample is called "my company", yet this save must reach the long file. It does so
        // because loading sets saveName from the file name.
        Assert.True(CustomGameManager.SaveCustomGameData(game));
        Assert.Equal("Read to the end", CustomGameManager.LoadCustomGameData(name)!.victoryMessage);
        Assert.StartsWith("A Very Long Story", CustomGameData.WriteOut(name));
        Assert.InRange(CustomGameData.WriteOut(name).Length, 20, 32);
    }

    [Theory]
    [InlineData("")]
    [InlineData("..")]
    [InlineData("../out")]
    [InlineData("a\\b")]
    [InlineData("nul")]
    public void ANameThatIsNoPlainFileNameWritesNothing(string name)
    {
        Assert.False(CustomGameManager.SaveCustomGameData(new() { saveName = name }));
        // The search covers the whole data folder and not just Startups, since "../out" would put
        // its file one level higher.
        Assert.Empty(Directory.GetFiles(Application.DataFolder, "*.startup", SearchOption.AllDirectories));
    }

    [Fact]
    public void ASaveThatFailsLeavesTheOldFile()
    {
        CustomGameManager.SaveCustomGameData(Sample());
        // A save first writes to a file with the ending .new. A folder of that name makes this
        // step fail before the old file is touched.
        Directory.CreateDirectory(PathOf("my company") + ".new");

        Assert.False(CustomGameManager.SaveCustomGameData(new() { saveName = "my company" }));
        Assert.Equivalent(Sample(), CustomGameManager.LoadCustomGameData("my company"));

        // Here the first step can succeed and the replacement fails, because a folder has the
        // final name. The half-finished .new file must then be removed.
        Directory.CreateDirectory(PathOf("folder"));
        Assert.False(CustomGameManager.SaveCustomGameData(new() { saveName = "folder" }));
        Assert.False(File.Exists(PathOf("folder") + ".new"));
    }

    [Fact]
    public void MissingKeysKeepDefaultsAndAbsurdValuesAreClamped()
    {
        // Each value is wrong in its own way. An unknown floor type 99 becomes Default, two
        // billion enemies become 20, entrance -4 becomes Random and a break of -3 becomes 1. The
        // missing addWaterCoolers stays true.
        var game = Load("""
            { "extra": 1, "promotionsPerFloor": 1e30, "promotionType": 7, "floors": [
              { "floorType": 99, "waves": [{ "enemyCount": 2000000000, "enemyType": "BasicEnemy", "spawnLocationType": -4 }] },
              { "floorType": 0 }, { "floorType": 2, "waves": [{ "enemyType": "Wait", "enemyCount": -3 }] } ] }
            """u8.ToArray())!;

        Assert.True(game.addWaterCoolers);
        Assert.Equal(CustomGamePromotionType.Experience, game.promotionType);
        Assert.Equal(CustomGameData.MaxPromotionsPerFloor, game.promotionsPerFloor);
        Assert.Equal([ECustomFloorType.Default, ECustomFloorType.Default, ECustomFloorType.Rooftop],
            game.floors.Select(floor => floor.floorType));
        Assert.Equivalent(new CustomWaveData("BasicEnemy", 20, SpawnLocationType.Random), game.floors[0].waves.Single());
        Assert.Equal(1, game.floors[2].waves.Single().enemyCount);
    }

    [Fact]
    public void HugeNestedAndEndlessFilesAreRefusedAndLongListsCut()
    {
        // Apart from its length of MaxBytes + 2 this is valid JSON, so only the size limit can
        // refuse it.
        Assert.Null(Load(Encoding.UTF8.GetBytes("{}" + new string(' ', CustomGameFormat.MaxBytes))));
        Assert.Null(Load(Encoding.UTF8.GetBytes("{\"floors\":" + new string('[', 100_000))));
        // Opening a pipe that nobody writes to would block forever. The link gives it the name of
        // a normal save, so the reader has to notice what is behind the link.
        Process.Start("mkfifo", [PathOf("pipe")]).WaitForExit();
        // The calls of Load above left a file here, and a link cannot be created over an existing
        // file.
        File.Delete(PathOf("gift"));
        File.CreateSymbolicLink(PathOf("gift"), PathOf("pipe"));
        Assert.Null(CustomGameManager.LoadCustomGameData("gift"));
        var tall = Load(Encoding.UTF8.GetBytes($"{{\"floors\":[{string.Join(',', Enumerable.Repeat("{}", 100_000))}]}}"))!;
        Assert.Equal(CustomGameData.MaxFloors, tall.floors.Count);

        // A player can have at most three copies of a passive.
        var swollen = new CustomGameData { playerPassives = [.. Enumerable.Repeat("Big Head", 60), "Legwork"] };
        Assert.Equal(["Big Head", "Big Head", "Big Head", "Legwork"], Load(CustomGameFormat.Write(swollen))!.playerPassives);
    }

    [Fact]
    public void ThousandsOfDamagedFilesAreRefusedOrWithinBounds()
    {
        // The fixed seed makes each run damage the files in the same way, so a failure can be
        // repeated.
        var dice = new System.Random(26);
        var original = CustomGameFormat.Write(Sample());
        var games = Enumerable.Range(0, 5000).Select(_ => CustomGameFormat.Read(Mutate(original, dice))).OfType<CustomGameData>().ToList();

        // Keeps the test meaningful. With too few readable games the checks below prove little,
        // and with too many the damage hardly touches anything.
        Assert.InRange(games.Count, 1000, 4000);
        foreach (var game in games)
        {
            Assert.InRange(game.promotionsPerFloor, 0, CustomGameData.MaxPromotionsPerFloor);
            // The first roof must be the last floor, which rules out a second one. A game without
            // floors passes as well, because FindIndex then gives -1 and so does 0 - 1.
            Assert.Equal(game.floors.Count - 1, game.floors.FindIndex(static floor => floor.floorType == ECustomFloorType.Rooftop));
            Assert.All(game.floors, static floor => Assert.True(Enum.IsDefined(floor.floorType)));
            Assert.All(game.floors.SelectMany(static floor => floor.waves), static wave => Assert.InRange(wave.enemyCount, 1, 99));
            // A game that was read once must be stable: writing, reading and writing it again
            // gives the same bytes.
            Assert.Equal(CustomGameFormat.Write(game), CustomGameFormat.Write(CustomGameFormat.Read(CustomGameFormat.Write(game))!));
        }

        StartAtTitle();
        foreach (var game in games.Take(6))
        {
            game.saveName = CustomGameSetupUI.saveToLoad = "mutant";
            Founder.Begin(Stage, game);
            Assert.Equal(game.floors.Count + 1, LevelGenerator.Instance.FloorInfos.Count);
            SceneController.LoadScene("startup-setup");
            Stage.Run(0.3f);
            Assert.Equal(game.floors.Count, Founder.Game.floors.Count);
        }
    }

    /// <summary>
    /// One time in ten the file is cut short by at least one byte. Otherwise one to five lines are
    /// picked for a new value and up to two bytes are overwritten, which can also break the UTF-8.
    /// </summary>
    private static byte[] Mutate(byte[] original, System.Random dice)
    {
        if (dice.Next(10) == 0) return original[..dice.Next(original.Length)];
        var lines = Encoding.UTF8.GetString(original).Split('\n');
        for (var changes = dice.Next(1, 6); changes > 0; changes--)
        {
            // The ref makes the assignment below change the array itself and not a copy of the
            // string.
            ref var line = ref lines[dice.Next(lines.Length)];
            // Only lines with a key and a simple value match, so brackets stay balanced. For
            // example, "enemyCount": 3, can become "enemyCount": -1, with its comma kept. A pick
            // that lands on another line changes nothing.
            if (line.Split(": ") is [var key, not ("[" or "{")])
                line = $"{key}: {_absurdities[dice.Next(_absurdities.Length)]}{(line.EndsWith(',') ? "," : "")}";
        }
        var bytes = Encoding.UTF8.GetBytes(string.Join('\n', lines));
        for (var flips = dice.Next(3); flips > 0; flips--) bytes[dice.Next(bytes.Length)] = (byte)dice.Next(256);
        return bytes;
    }

    /// <summary>
    /// Builds the path without asking CustomGameManager, so tests can also place files under names
    /// that a save would refuse.
    /// </summary>
    private static string PathOf(string name) => Path.Combine(Application.DataFolder, "Startups", name + ".startup");

    private static CustomGameData? Load(byte[] content)
    {
        SafeFile.Write(PathOf("gift"), content);
        return CustomGameManager.LoadCustomGameData("gift");
    }

    private static CustomGameData Sample()
    {
        var game = Founder.Plan(ECustomFloorType.DiscoFloors, ECustomFloorType.BasementBossSwole);
        game.saveName = "my company";
        // Quotation marks, a Chinese character, a tag, a backslash and a line break all need to
        // survive the way through JSON.
        game.victoryMessage = "\"好\" <b>\\\n";
        game.overrideColorProfileName = "Dawn";
        game.promotionType = CustomGamePromotionType.Floor;
        game.promotionsPerFloor = 0.25f;
        game.addWaterCoolers = false;
        game.playerPassives = ["Legwork"];
        game.excludedMoves = ["Punch"];
        game.excludedPassives = ["Burnout"];
        game.difficultyLevel = 2;
        game.playerSpecial = "Float Special";
        game.showExtraLowClouds = true;
        // A break may last 30 seconds although a wave of staff is limited to 20, so this also
        // shows that the two limits differ.
        foreach (var floor in game.floors)
            floor.waves = [new("Wait", 30, SpawnLocationType.Random), new("AxeEnemy", 3, SpawnLocationType.Elevator)];
        return game;
    }
}
