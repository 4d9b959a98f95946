/*
 * Plays through starts and ends of the game against real files in a temporary folder, and checks
 * what progress is left and what the player is told. Start opens the preferences and builds the
 * settings, the save controller and the notice. Restart drops the stage, lets a test change the
 * files while no game is running, and starts again. The preferences hold the main save as one of
 * their values and are written to a file and a copy, while an older JSON save has a path of its
 * own. The tests damage, remove or block these files, and one kills a separate process while it
 * saves.
 */
using System.Diagnostics;
using System.Text;
using System.Threading;

namespace CornerOffice.Tests.Meta;

/// <summary>Tests of the main save on a real disk, from one start of the game to the next.</summary>
public sealed class SaveKeepingTests : IDisposable
{
    private const string Key = GameSaveDataController.MainSaveKey;

    /// <summary>
    /// A save in the old JSON format, where "$id" numbers an object and "$ref" points back to it.
    /// ExpansionsForcedToBuy refers to the list of purchases, so it must be read as Overtime too.
    /// </summary>
    private const string OldFile = """
        { "$id": "1", "OwnedMetaCurrency": 900, "OwnedExpansionPoints": 2, "LevelSaveDatas": { "$id": "2", "$values": [
          { "$id": "3", "AssociatedLevel": "Normal Tower", "FriendsName": null, "TimesCompleted": 1,
            "TrophyLevel": { "$id": "4", "The Temp": 1 },
            "PurchasedExpansions": { "$id": "5", "$values": ["Overtime"] }, "ExpansionsForcedToBuy": { "$ref": "5" } } ] } }
        """;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("saves");
    private Stage _stage = new();

    private string StoreFile => Path.Combine(_folder.FullName, "preferences.json");
    private string CopyFile => Path.Combine(_folder.FullName, "preferences-copy.json");
    /// <summary>
    /// These properties look up the current objects on each use, because Restart replaces the
    /// controller and the notice.
    /// </summary>
    private static MainGameData Save => GameSaveDataController.Current!;
    private static LevelSaveData Tower => GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!;
    private static string? Notice => Scenes.FindFirst<SaveNotice>()!.Message;

    public void Dispose()
    {
        _stage.Dispose();
        _folder.Delete(recursive: true);
    }

    [Fact]
    public void ProgressIsKeptFromStartToStartUntilItIsDeleted()
    {
        Start();
        Assert.Equal(LevelInfo.NormalTower.archetypes.Where(archetype => archetype.unlockedAtStart), Tower.ArchetypesUnlocked);
        UnlockManager.UnlockEverything();
        Save.OwnedMetaCurrency = 700;
        GameSaveDataController.TrySave();

        Restart();
        Assert.Equal((700, true, null), (Save.OwnedMetaCurrency, Tower.HaveHadLevelNightmare, Notice));
        Assert.Equal(LevelInfo.NormalTower.expansions, Tower.PurchasedExpansions);
        // No TrySave follows, so the deletion itself must see to it that the next start finds no
        // progress.
        UnlockManager.DeleteAllProgress();

        Restart();
        Assert.Equal((0, false, 0), (Save.OwnedMetaCurrency, Tower.HaveHadLevelNightmare, Tower.PurchasedExpansions.Length));
        Assert.Empty(_stage.Errors);
    }

    [Fact]
    public void AModeThatIsNewerThanTheSaveGetsARecordAndItsFirstCareers()
    {
        Start(() => PlayerPrefs.SetString(Key, SaveFormatTests.Sample));
        Assert.Equal(2, Tower.TimesCompleted);
        foreach (var mode in LevelInfo.AllLevelInfos.Where(mode => mode.hasSaveData))
            Assert.All(mode.archetypes.Where(archetype => archetype.unlockedAtStart),
                starter => Assert.True(GameSaveDataController.GetLevelData(mode)!.HasArchetypeUnlocked(starter)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheOldFileIsMigratedButDeletedOnlyOnceTheSaveIsOnDisk(bool canWrite)
    {
        // The game writes to this path first. A directory there makes it fail.
        if (!canWrite) Directory.CreateDirectory(StoreFile + ".new");
        // The old file is followed by 5000 zero characters, which must not keep it from being
        // read.
        StartWithOldFile(OldFile + new string('\0', 5000));

        Assert.Equal((900, 2, 1, 1), (Save.OwnedMetaCurrency, Save.OwnedExpansionPoints, Tower.TimesCompleted, Tower.TrophyLevel.Count));
        Assert.Equal([ExpansionData.Overtime], Tower.ExpansionsForcedToBuy);
        // The old file says nothing about the stock exchange, so the companies must be filled in
        // from the settings.
        Assert.Equal(GameSettings.MetaCurrencySettings.companies.Count, Save.StockExchangeState.Companies.Count);
        Assert.Equal((canWrite, !canWrite), (File.Exists(StoreFile), File.Exists(GameSaveDataController.MainSavePath)));
    }

    [Fact]
    public void ACareerAddedToAnExpansionThatWasBoughtBeforeIsUnlocked()
    {
        var authored = ExpansionData.Overtime.archetypesToUnlock;
        try
        {
            // The sample already owns Overtime, so the career has to be granted when the save is
            // loaded and not at a purchase. The expansion is a shared object, which is why the
            // finally block puts its careers back for other tests.
            ExpansionData.Overtime.archetypesToUnlock = [OfficeArchitype.Saitama];
            Start(() => PlayerPrefs.SetString(Key, SaveFormatTests.Sample));
            Assert.True(Tower.HasArchetypeUnlocked(OfficeArchitype.Saitama));
        }
        finally
        {
            ExpansionData.Overtime.archetypesToUnlock = authored;
        }
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(int.MaxValue)]
    public void ASaveWithImpossibleNumbersCanStillBePlayed(int number)
    {
        StartWithOldFile($$"""
            { "OwnedMetaCurrency": {{number}},
              "LevelSaveDatas": [{ "AssociatedLevel": "Normal Tower", "TimesCompleted": {{number}}, "MinimumWage": {{number}} }] }
            """);
        Figures.Invite(1);
        _stage.Frame();
        PlayedRun.Won();
        Tower.SetRunCompleted();
        RunBooking.Book();
        // Each count must be above 0 after one more victory. Starting from -1, plain adding would
        // give 0, and from 2,147,483,647 it would wrap to a negative number. The same two values
        // of MinimumWage would fail through the + 1 here, so both must have been brought into
        // range.
        Assert.All([Save.OwnedMetaCurrency, Tower.TimesCompleted, Tower.MinimumWage + 1], count => Assert.True(count > 0));
    }

    [Theory]
    [InlineData("cut short")]
    [InlineData("a thousand references to one long list")]
    public void AnUnreadableOldFileIsLeftWhereItIs(string damage)
    {
        var names = string.Join(',', Enumerable.Repeat("\"Overtime\"", 1000));
        var records = string.Join(',', Enumerable.Repeat("""{ "PurchasedExpansions": { "$ref": "1" } }""", 1000));
        // A text of modest size that would grow to 1000 times 1000 names if each reference were
        // copied out.
        var swelling = $$"""{ "Names": { "$id": "1", "$values": [{{names}}] }, "LevelSaveDatas": [{{records}}] }""";
        StartWithOldFile(damage == "cut short" ? OldFile[..80] : swelling);
        Assert.Equal((0, true), (Save.OwnedMetaCurrency, File.Exists(GameSaveDataController.MainSavePath)));
        Assert.Contains("could not be read", Notice);
    }

    [Fact]
    public void ADamagedNameInASaveLosesOnlyWhatItNamed()
    {
        Start(() => PlayerPrefs.SetString(Key, SaveFormatTests.Sample));
        var damaged = DamageName(PlayerPrefs.GetString(Key)!);
        PlayerPrefs.SetString(Key, damaged);

        Restart();
        Assert.Equal((2450, 2), (Save.OwnedMetaCurrency, Tower.TimesCompleted));
        // The sample owns Toilets and Overtime. Only the expansion whose name was damaged is lost.
        Assert.Equal([ExpansionData.Toilets], Tower.PurchasedExpansions);
        Assert.Contains("Your save is damaged", Notice);

        // The damage is reported at one start only. The damaged text stays under a key of its own,
        // and the repaired save loads without a notice.
        Restart();
        Assert.Equal((2450, damaged, null), (Save.OwnedMetaCurrency, PlayerPrefs.GetString("MainSave.unreadable-1"), Notice));
    }

    [Fact]
    public void AnUnreadableSaveIsKeptAndReportedAndTheGameStartsFresh()
    {
        // 400 characters are 100 whole groups of Base64, so the text still decodes and it is the
        // save inside that ends too early.
        var cut = SaveFormatTests.Sample[..400];
        Start(() => PlayerPrefs.SetString(Key, cut));
        Assert.Contains("Your save could not be read", Notice);
        Assert.Equal((true, 0), (GameSaveDataController.IsInitialised, Tower.TimesCompleted));

        Restart();
        Assert.Equal((cut, null), (PlayerPrefs.GetString("MainSave.unreadable-1"), Notice));
    }

    [Fact]
    public void UnreadableSettingsAreKeptAndThePlayerIsTold()
    {
        // Here the file of all preferences is broken off, not just the save within it. It must be
        // set aside under another name before a new file takes its place.
        File.WriteAllText(StoreFile, "{ \"MainSave\": \"AAE");
        Start();
        Assert.Contains("settings and progress could not be read", Notice);
        Preferences.SaveNow();
        Assert.True(File.Exists(StoreFile + ".unreadable-1"));
    }

    /// <summary>
    /// The save is kept in two files. If one of them has a wrong bit, is cut off or is missing, the other still has everything.
    /// </summary>
    [Fact]
    public void NoSingleDamageToEitherFileLosesProgress()
    {
        StoreSampleTwice();
        var whole = File.ReadAllBytes(StoreFile);
        var chance = new System.Random(1);
        for (var round = 0; round < 60; round++)
        {
            var bytes = whole.ToArray();
            // Each round starts from the whole file and flips one bit, and each third round also
            // cuts the file at a random length, which may be 0. Even rounds damage the file and
            // odd ones the copy, so both kinds of damage reach both files.
            bytes[chance.Next(bytes.Length)] ^= (byte)(1 << chance.Next(8));
            if (round % 3 == 0) bytes = bytes[..chance.Next(bytes.Length)];
            AssertSurvives(() => File.WriteAllBytes(round % 2 == 0 ? StoreFile : CopyFile, bytes));
        }
        AssertSurvives(() => File.Delete(StoreFile));
        Assert.Contains("You play on with its copy", Notice);

        void AssertSurvives(Action damage)
        {
            Restart(damage);
            Assert.Equal((2450, 2, 2), (Save.OwnedMetaCurrency, Tower.TimesCompleted, Tower.PurchasedExpansions.Length));
            Quit();
            // The game must have repaired the damaged one by now. Otherwise the next round could
            // damage the only good one that is left.
            Assert.Equal(File.ReadAllBytes(StoreFile), File.ReadAllBytes(CopyFile));
        }
    }

    [Fact]
    public void IfFileIsMissingAndCopyDamagedOnlyTheDamageIsReported()
    {
        StoreSampleTwice();
        var damaged = DamageName(PlayerPrefs.GetString(Key)!);
        Restart(() =>
        {
            // Two things are wrong at once: the file is gone, and the copy holds a damaged name.
            // The message about the damage matters more, as something was really lost.
            File.Delete(StoreFile);
            File.WriteAllText(CopyFile, $$"""{ "{{Key}}": "{{damaged}}" }""");
        });
        Assert.Equal(2450, Save.OwnedMetaCurrency);
        Assert.Contains("Your save is damaged", Notice);
        _stage.Run(13);
        Assert.Null(Notice);
    }

    /// <summary>
    /// The share is how much of the file is left. The cash stands near the start of the save and
    /// survives both cuts. The record of the tower comes later: it is still readable at 90 percent,
    /// but at 35 percent its 2 victories are gone.
    /// </summary>
    [Theory]
    [InlineData(0.9f, 2)]
    [InlineData(0.35f, 0)]
    public void ACutOffSaveWithoutACopyLosesOnlyTheMissingEnd(float share, int wins)
    {
        StoreSampleTwice();
        Restart(() =>
        {
            var text = File.ReadAllText(StoreFile);
            File.WriteAllText(StoreFile, text[..(int)(text.Length * share)]);
            File.Delete(CopyFile);
        });
        Assert.Equal((2450, wins), (Save.OwnedMetaCurrency, Tower.TimesCompleted));
        Assert.Contains("Your save is damaged", Notice);
    }

    /// <summary>Two warnings about a full disk are at least a minute apart.</summary>
    [Fact]
    public void AFullDiskIsReportedOnceEachTimeThatItFillsUp()
    {
        Start();
        FillDisk(true);
        Assert.Contains("cannot be saved", Notice);
        Pass(seconds: 30);
        Assert.Null(Notice);
        Assert.Single(_stage.Errors);

        FillDisk(false);
        FillDisk(true);
        // Only 30 seconds have passed since the first warning, so the second must wait. After 40
        // more the minute is over and it appears. It is not repeated in the next 300 seconds,
        // although the disk stays full.
        Assert.Null(Notice);
        Pass(seconds: 40);
        Assert.Contains("cannot be saved", Notice);
        Pass(seconds: 300);
        Assert.Null(Notice);

        void FillDisk(bool isFull)
        {
            // A directory at the path that is written first makes saving fail, as a full disk
            // would. It must be in place before SaveNow. The flag below changes with each call, so
            // there is a new value to write.
            if (isFull) Directory.CreateDirectory(StoreFile + ".new");
            else Directory.Delete(StoreFile + ".new");
            PlayerPrefs.SetBool("disk is full", isFull);
            Preferences.SaveNow();
            _stage.Frame();
        }

        void Pass(float seconds)
        {
            for (var passed = 0f; passed < seconds; passed += 0.1f) _stage.Frame(0.1f);
        }
    }

    [Fact]
    public void AGameKilledWhileSavingLeavesAWholeSave()
    {
        Saves.Load();
        string[] saves = [SaveFormatTests.Sample, PlayerPrefs.GetString(Key)!];
        for (var milliseconds = 0; milliseconds < 12; milliseconds++)
        {
            using var game = StartSaver(saves);
            Assert.Equal("Saving", game.StandardOutput.ReadLine());
            // In rounds 0, 4 and 8 a second process is started on the same file while the first
            // still runs. It must give up with a message, and ReadToEnd waits until it has ended.
            if (milliseconds % 4 == 0)
            {
                using var second = StartSaver(saves);
                Assert.Equal("Another copy is running", second.StandardOutput.ReadToEnd().Trim());
            }
            // The wait grows from 0 to 11 milliseconds, so that the kills hit different moments of
            // saving.
            Thread.Sleep(milliseconds);
            game.Kill();
            game.WaitForExit();

            // The values in memory are dropped first, so that what is found afterwards can only
            // come from the disk. Either of the two saves is fine there, but a mixture or a
            // missing value is not.
            PlayerPrefs.DeleteAll();
            Preferences.Open(StoreFile);
            Assert.Contains(PlayerPrefs.GetString(Key), saves);
        }
    }

    /// <summary>
    /// A pipe or a huge file is not read, not even through a link. It is kept aside like a damaged save. A link to an ordinary save
    /// works.
    /// </summary>
    [Theory]
    [InlineData("a pipe")]
    [InlineData("a link to a pipe")]
    [InlineData("a link to a huge file")]
    [InlineData("a link to a save")]
    public void ASaveThatIsNoOrdinaryFileNeitherHangsNorFillsTheMemory(string kind)
    {
        var target = kind.StartsWith("a link") ? Path.Combine(_folder.FullName, "elsewhere") : StoreFile;
        if (kind.EndsWith("pipe")) Process.Start("mkfifo", [target]).WaitForExit();
        if (kind.EndsWith("huge file")) File.WriteAllBytes(target, []);
        // The file only claims 60 GB. The space is never written, so it takes up hardly any of the
        // disk.
        if (kind.EndsWith("huge file")) Process.Start("truncate", ["--size=60G", target]).WaitForExit();
        if (kind.EndsWith("save")) File.WriteAllText(target, """{ "here": "1" }""");
        if (target != StoreFile) File.CreateSymbolicLink(StoreFile, target);
        Start();
        Assert.Equal(kind.EndsWith("save"), PlayerPrefs.HasKey("here"));
        // Reading a pipe that nobody writes to would block, so a failure can also show as a test
        // that never ends. The three refused kinds must give a notice, and the link to a save must
        // give none.
        Assert.Equal(!kind.EndsWith("save"), Notice?.Contains("could not be read") ?? false);
    }

    /// <summary>
    /// Raises the first byte of the first "Overtime" by one, which makes it "Pvertime". The length
    /// stays the same, so the save keeps its structure but names an expansion that doesn't exist. A
    /// save without the name makes the index -1 and the test fails.
    /// </summary>
    private static string DamageName(string save)
    {
        var bytes = Convert.FromBase64String(save);
        bytes[bytes.AsSpan().IndexOf("Overtime"u8)]++;
        return Convert.ToBase64String(bytes);
    }

    /// <summary>
    /// Runs this test assembly as a program of its own, with the path of the file and the texts to
    /// save as arguments. Its output is redirected because the tests wait for its first line. The
    /// caller disposes of the process.
    /// </summary>
    private Process StartSaver(string[] saves)
    {
        var command = new ProcessStartInfo("dotnet", [typeof(EndlessSaver).Assembly.Location, StoreFile, .. saves]);
        command.RedirectStandardOutput = true;
        return Process.Start(command)!;
    }

    /// <summary>
    /// Starts the game in the order that loading needs. The preferences are opened first, so that
    /// prepare can store values in them. Then come the settings and the controller, which must find
    /// what prepare has left. The frame at the end lets the new objects run before a test looks at
    /// them.
    /// </summary>
    private void Start(Action? prepare = null)
    {
        Preferences.Open(StoreFile);
        prepare?.Invoke();
        new GameObject("Settings").AddComponent<GameSettings>();
        new GameObject("Saves").AddComponent<GameSaveDataController>();
        EngineObject.Instantiate(Assets.Find<GameObject>("save-notice")!);
        _stage.Frame();
    }

    private void StartWithOldFile(string text) =>
        Start(() => SafeFile.Write(GameSaveDataController.MainSavePath, Encoding.UTF8.GetBytes(text)));

    /// <summary>Stores the sample in both the file and its copy.</summary>
    private void StoreSampleTwice()
    {
        Start(() => PlayerPrefs.SetString(Key, SaveFormatTests.Sample));
        GameSaveDataController.TrySave();
        Quit();
    }

    /// <summary>
    /// Lets more than a second of game time pass before closing. The callers rely on both the file
    /// and its copy being complete afterwards.
    /// </summary>
    private void Quit()
    {
        _stage.Run(1.1f);
        Preferences.Close();
    }

    /// <summary>
    /// The files are changed after the old stage is gone and before the new one opens them, so no
    /// running game can overwrite the change or miss it.
    /// </summary>
    private void Restart(Action? betweenGames = null)
    {
        _stage.Dispose();
        betweenGames?.Invoke();
        _stage = new();
        Start();
    }
}
