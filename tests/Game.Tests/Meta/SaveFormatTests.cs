/*
 * Checks that the main save survives the way from objects to Base64 text and back, and that bad
 * input ends in an InvalidDataException. Read and Write go through PlayerPrefs under the key of
 * the main save, so each call replaces the text stored by the one before. The tests load a stored
 * sample, let .NET's own decoder read the result, and then feed in streams that are forged, cut
 * off or randomly changed. The last test covers the simpler flags and JSON objects of PlayerPrefs.
 */
using System.Formats.Nrbf;
using System.Text;

namespace CornerOffice.Tests.Meta;

/// <summary>Tests of the main save as text. What is written can be read again, and damaged text is refused.</summary>
public sealed class SaveFormatTests : IDisposable
{
    private const string Key = GameSaveDataController.MainSaveKey;

    private readonly Stage _stage = new();

    /// <summary>
    /// A save that .NET's own binary formatter has written. It contains a mode, a career, an expansion and a company that don't exist.
    /// </summary>
    public static string Sample =>
        new StreamReader(typeof(SaveFormatTests).Assembly.GetManifestResourceStream("sample-save.txt")!).ReadLine()!;

    private static OfficeArchitype Temp => ScriptableEnum.GetValue<OfficeArchitype>("The Temp");

    public void Dispose() => _stage.End();

    [Fact]
    public void AStoredSampleLoadsAndSurvivesBeingWrittenAgain()
    {
        var save = Read(Sample);
        AssertIsTheSample(save);

        PlayerPrefs.SetObj(Key, save);
        AssertIsTheSample(PlayerPrefs.GetObj<MainGameData>(Key, null)!);
        // Names lie in the binary stream as plain UTF-8, so they can be searched for even though
        // the bytes around them do not decode to sensible text.
        var written = Encoding.UTF8.GetString(Convert.FromBase64String(PlayerPrefs.GetString(Key)!));
        // The names of a missing mode and company are kept, that of a missing career is not.
        Assert.Contains("Gone Mode", written);
        Assert.Contains("Gone Ltd", written);
        Assert.DoesNotContain("Gone Career", written);
    }

    [Fact]
    public void AnIndependentDecoderCanReadASave()
    {
        // The checksum stands behind the end record of the format, where this decoder stops
        // reading, so it need not be cut off first.
        var root = NrbfDecoder.DecodeClassRecord(new MemoryStream(Write(Read(Sample))));

        Assert.Equal(["OwnedMetaCurrency", "OwnedExpansionPoints", "StockMarketUnlocked", "LevelSaveDatas", "StockExchangeState"],
            root.MemberNames);
        Assert.Equal((2450, true), (root.GetInt32("OwnedMetaCurrency"), root.GetBoolean("StockMarketUnlocked")));
        // The list is stored like a .NET List, with its elements in the private field _items. The
        // dictionary below is stored as an array of pairs named KeyValuePairs.
        var tower = First(root.GetClassRecord("LevelSaveDatas")!, "_items");
        Assert.Equal(("LevelSaveData", "小王", 17), (tower.TypeName.FullName, tower.GetString("FriendsName"), tower.MemberNames.Count()));
        var trophy = First(tower.GetClassRecord("TrophyLevel")!, "KeyValuePairs");
        Assert.Equal(("The Temp", 2), (trophy.GetString("key"), trophy.GetInt32("value")));

        static ClassRecord First(ClassRecord holder, string array) =>
            (ClassRecord)((SZArrayRecord<SerializationRecord>)holder.GetArrayRecord(array)!).GetArray()[0]!;
    }

    [Fact]
    public void ARecordThatIsHeldTwiceIsOneRecordWhenRead()
    {
        var save = Saves.Load();
        // The same object is added again, not a copy. Reading must give one shared object, or a
        // change to one entry would no longer show in the other.
        save.LevelSaveDatas.Add(save.LevelSaveDatas[0]);
        var read = Read(Convert.ToBase64String(Write(save)));
        Assert.Same(read.LevelSaveDatas[0], read.LevelSaveDatas[^1]);
    }

    [Fact]
    public void DataThatIsNoMainSaveIsRefused()
    {
        // The header of the format takes 17 bytes: a record code and four numbers of 4 bytes. The
        // forged streams below have no checksum, so it is their content that must get them
        // refused.
        var header = WriteUnchecked(Saves.Load())[..17];
        // The codes of the format: 16 begins an array, 6 a text, 9 a reference and 14 a number of nulls. 11 is the end.
        byte[] hugeArray = [.. header, 16, 1, 0, 0, 0, 255, 255, 255, 127, 14, 255, 255, 255, 127, 11];
        // The length of a text is stored in groups of 7 bits, lowest first. Four bytes of 255 and
        // a 7 give 28 + 3 set bits, a claimed length of 2,147,483,647 with hardly a byte behind
        // it.
        byte[] hugeText = [.. header, 6, 1, 0, 0, 0, 255, 255, 255, 255, 7, 11];
        // The array has the number 1, and its only element is a reference to number 1.
        byte[] holdsItself = [.. header, 16, 1, 0, 0, 0, 1, 0, 0, 0, 9, 1, 0, 0, 0, 11];
        byte[] endlessNesting = [.. header, .. Enumerable.Repeat<byte[]>([16, 1, 0, 0, 0, 1, 0, 0, 0], 100_000).SelectMany(bytes => bytes)];
        // Latin-1 maps each byte to one character and back, so the rest of the stream stays
        // intact. Both names have 12 letters, which keeps the stored lengths right. The checksum
        // is left out because it would no longer match and would hide the check of the class name.
        var otherClass = Encoding.Latin1.GetBytes(
            Encoding.Latin1.GetString(WriteUnchecked(Saves.Load())).Replace("MainGameData", "OtherProgram"));
        // A thousand references to one record with a thousand values count as a million values.
        var oneListForAll = Saves.Load();
        oneListForAll.LevelSaveDatas[0].EndOfLevelRequestsRejected.AddRange(Enumerable.Range(0, 1000));
        oneListForAll.LevelSaveDatas.AddRange(Enumerable.Repeat(oneListForAll.LevelSaveDatas[0], 1000));
        // This stream is whole and has its checksum, but its outermost record is not a
        // MainGameData.
        var otherRoot = Write(new LevelSaveData(LevelInfo.NormalTower));

        foreach (var bytes in new[] { hugeArray, hugeText, holdsItself, endlessNesting, otherClass, otherRoot, Write(oneListForAll) })
            Assert.Throws<InvalidDataException>(() => Read(Convert.ToBase64String(bytes)));
        Assert.Throws<InvalidDataException>(() => Read("not Base64!"));
    }

    [Fact]
    public void DamagedSavesCauseNoUnexpectedErrorAndDoNotFillTheMemory()
    {
        // The fixed seed repeats the same damage in each run of the test, so a failure can be
        // reproduced.
        var chance = new System.Random(1);
        var loaded = 0;
        foreach (var isChecked in new[] { false, true })
        {
            var whole = isChecked ? Write(Read(Sample)) : Convert.FromBase64String(Sample);
            // The loop stops before the length at which only the checksum is missing. Such a
            // stream is a complete save without a checksum, which may load.
            for (var length = 1; length < whole.Length - StreamChecksum.Bytes; length += 7) Assert.False(Loads(whole[..length]));
            for (var round = 0; round < 2000; round++)
            {
                var bytes = whole.ToArray();
                // Half of the rounds write only numbers below 18, which are the codes of the format.
                for (var changes = chance.Next(1, 4); changes > 0; changes--)
                    bytes[chance.Next(bytes.Length)] = (byte)chance.Next(round % 2 == 0 ? 18 : 256);
                if (!Loads(bytes)) continue;
                loaded++;
                // With a checksum, a changed save may load only if the random bytes happened to
                // equal the old ones. Loads has just written the result back under Key, so it can
                // be compared with the original.
                Assert.True(!isChecked || Convert.FromBase64String(PlayerPrefs.GetString(Key)!).SequenceEqual(whole));
            }
        }
        // Some damaged copies of the sample load, because it has no checksum.
        Assert.InRange(loaded, 1, 1999);

        // Reads the bytes as a save and writes it again. Only an InvalidDataException counts as a
        // refusal, and another exception fails the test. The limit on memory is checked in both
        // cases, so a forged length may not lead to a huge allocation before it is refused.
        static bool Loads(byte[] bytes)
        {
            const int maxBytesToAllocate = 4_000_000;
            var before = GC.GetAllocatedBytesForCurrentThread();
            try
            {
                Write(Read(Convert.ToBase64String(bytes)));
                return true;
            }
            catch (InvalidDataException)
            {
                return false;
            }
            finally
            {
                Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, maxBytesToAllocate);
            }
        }
    }

    [Fact]
    public void FlagsAndJsonObjectsStoreADefaultOnlyIfOneIsGiven()
    {
        Assert.False(PlayerPrefs.GetBool("flag") || PlayerPrefs.HasKey("flag"));
        // The given default is returned and also stored, as 1. The call before it had no default
        // and left the key missing.
        Assert.True(PlayerPrefs.GetBool("flag", defaultValue: true) && PlayerPrefs.GetInt("flag") == 1);
        // Only 1 counts as true.
        PlayerPrefs.SetInt("flag", 2);
        Assert.False(PlayerPrefs.GetBool("flag", defaultValue: true));

        Assert.Null(PlayerPrefs.GetClass<MetaCurrencyLevel>("level"));
        PlayerPrefs.GetClass("level", new MetaCurrencyLevel { level = 7 });
        var target = new MetaCurrencyLevel();
        PlayerPrefs.GetClassValues("level", target);
        // The key of an object ends in "class".
        Assert.Equal((7, true, false), (target.level, PlayerPrefs.HasKey("levelclass"), PlayerPrefs.HasKey("level")));
    }

    private static void AssertIsTheSample(MainGameData save)
    {
        Assert.Equal((2450, 3, true), (save.OwnedMetaCurrency, save.OwnedExpansionPoints, save.StockMarketUnlocked));
        var tower = save.GetLevelData(LevelInfo.NormalTower)!;
        Assert.Equal((1, 2, "小王", 2), (tower.DifficultyLevel, tower.MinimumWage, tower.FriendsName, tower.TimesCompleted));
        Assert.Equal((20, 140, 4), (tower.TotalPromotionsEarned, tower.TotalCoworkersFired, tower.TotalBossesDefeated));
        Assert.Equal((true, false, 1), (tower.LevelHasBeenVisited, tower.HaveHadLevelNightmare, tower.LastTimesCompletedDisplayed));
        Assert.Equal([new(Temp, 2)], tower.TrophyLevel.ToArray());
        Assert.Equal([Temp], tower.ArchetypesUnlocked);
        Assert.Equal([ExpansionData.Toilets, ExpansionData.Overtime], tower.PurchasedExpansions);
        Assert.Equal([ExpansionData.InternPit], tower.GetForcedExpansionsNotOwned());
        Assert.Equal([1], tower.EndOfLevelRequestsRejected);

        var market = save.StockExchangeState;
        Assert.Equal((4, 350), (market.TimesIterated, market.CashEarnedToAnimate));
        // The second row belongs to the company that doesn't exist. It keeps its place and its
        // wealth of 5, but its company is null.
        Assert.Equal([("LEFT", 1800, -200, false), (null, 5, 0, false), ("FERN", 2100, 700, true)],
            market.Companies.Select(row => (row.Company?.companyAbreviation, row.CompanyWealth, row.LastChange, row.IsPlayerCompany)));
    }

    private static MainGameData Read(string text)
    {
        PlayerPrefs.SetString(Key, text);
        return PlayerPrefs.GetObj<MainGameData>(Key, null)!;
    }

    /// <summary>Writes a save without a checksum, as earlier versions did.</summary>
    private static byte[] WriteUnchecked(ISaveRecord record) => Write(record)[..^StreamChecksum.Bytes];

    /// <summary>
    /// Stores the record as the game does and returns the bytes behind the Base64 text, with the
    /// checksum as the last StreamChecksum.Bytes of them.
    /// </summary>
    private static byte[] Write(ISaveRecord record)
    {
        PlayerPrefs.SetObj(Key, record);
        return Convert.FromBase64String(PlayerPrefs.GetString(Key)!);
    }
}
