/*
 * Checks that preferences survive restarts, damaged files, failed saves and links. The tests play
 * several runs of the game in one process: Start clears the memory and reads the file, Reopen
 * closes first, and Quit runs long enough for the copy to be written before it closes. Preferences
 * is static, so a test must go through Open before it relies on what was loaded. The stage
 * supplies simulated time and collects the reported errors, while some tests also wait for real
 * time or other threads.
 */
using System.Threading;
using System.Threading.Tasks;

namespace CornerOffice.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly string _path = Path.Combine(Application.DataFolder, "preferences.json");

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ChangesAreSavedWithinASecond()
    {
        Preferences.Open(_path);
        Preferences.Set("floor", 12);
        Preferences.Set("volume", -80.5f);
        Preferences.Set("name", "王 \"Boss\"");
        Preferences.Set("gone", 1);
        Preferences.Delete("gone");
        _stage.Run(0.9f);
        // The stage stands still during this wait, so a file that is not there yet has to be
        // finished by another thread. The limit is generous because real time is involved.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(_path), 30000));

        Reopen();
        Assert.Equal(12, Preferences.GetInt("floor"));
        Assert.Equal(-80.5f, Preferences.GetFloat("volume"));
        Assert.Equal("王 \"Boss\"", Preferences.GetText("name"));
        Assert.False(Preferences.Has("gone"));
        // Three cases give the fallback: a name that differs in case, a text that is no number,
        // and a deleted entry.
        Assert.Equal((7, 0.5f, "none"),
            (Preferences.GetInt("Floor", 7), Preferences.GetFloat("name", 0.5f), Preferences.GetText("gone", "none")));
    }

    [Fact]
    public void TheLastChangesAreSavedWhenTheGameEnds()
    {
        Preferences.Open(_path);
        Preferences.Set("floor", 3);
        // No time passes between the change and Close, so Close itself has to save.
        Preferences.Close();
        Reopen();
        Assert.Equal(3, Preferences.GetInt("floor"));
    }

    /// <summary>
    /// The contents are an empty file, valid JSON that is not an object, and an object cut off
    /// inside its first entry. None has an entry that could be rescued.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[1]")]
    [InlineData("{\"floor\": \"1")]
    public void AnUnreadableFileIsKeptAsideAndReported(string content)
    {
        File.WriteAllText(_path, content);
        Preferences.Open(_path);
        Assert.Equal(PreferencesCondition.Unreadable, Preferences.Condition);
        Preferences.Set("floor", 2);
        Preferences.SaveNow();
        // The old content is checked after a save, because that is when it would be lost if it
        // were simply overwritten.
        Assert.Equal(content, File.ReadAllText(_path + ".unreadable-1"));
        Assert.Contains("damaged", Assert.Single(_stage.Errors));
        Reopen();
        Assert.Equal(2, Preferences.GetInt("floor"));
    }

    /// <summary>
    /// The first two files are whole despite a byte order mark, an unknown entry and a number
    /// without quotes. The third is cut off inside its last value, which must be dropped instead of
    /// being read as 12. The fourth has a broken name between two good entries.
    /// </summary>
    [Theory]
    [InlineData("\uFEFF{\"floor\":\"3\",\"name\":\"王\"}", PreferencesCondition.Whole)]
    [InlineData("{\"Extra\":5,\"floor\":3,\"name\":\"王\"}", PreferencesCondition.Whole)]
    [InlineData("{\"floor\":\"3\",\"name\":\"王\",\"last\":\"12", PreferencesCondition.Damaged)]
    [InlineData("{\"floor\":\"3\",\"vol\"me\":\"5\",\"name\":\"\\u738B\",}", PreferencesCondition.Damaged)]
    public void ADamagedEntryDoesNotAffectTheOthers(string content, PreferencesCondition condition)
    {
        File.WriteAllText(_path, content);
        Preferences.Open(_path);
        Assert.Equal((3, "王", false), (Preferences.GetInt("floor"), Preferences.GetText("name"), Preferences.Has("last")));
        Assert.Equal(condition, Preferences.Condition);
    }

    [Fact]
    public void TheCopyReplacesADamagedFileAndBothAreRepaired()
    {
        Start();
        Preferences.Set("floor", 3);
        Quit();
        // Five kinds of damage: no file, an empty one, zero bytes, a cut inside the value, and a
        // missing quote before the 3.
        Action<string>[] damages =
        [
            File.Delete,
            file => File.WriteAllText(file, ""),
            file => File.WriteAllBytes(file, new byte[100]),
            file => File.WriteAllText(file, File.ReadAllText(file)[..^3]),
            file => File.WriteAllText(file, File.ReadAllText(file).Replace("\"3\"", "3\"")),
        ];
        // Ten rounds, five for each file. Every round depends on the previous one having repaired
        // both files, since just one is damaged at a time and the other must supply the 3.
        foreach (var damage in damages)
            foreach (var isCopy in new[] { false, true })
            {
                damage(isCopy ? CopyPath : _path);
                Start();
                Assert.Equal(3, Preferences.GetInt("floor"));
                Quit();
                Assert.Equal("{\"floor\":\"3\"}", File.ReadAllText(_path));
                Assert.Equal("{\"floor\":\"3\"}", File.ReadAllText(CopyPath));
            }
    }

    [Fact]
    public void ADamagedValueComesFromTheCopy()
    {
        Start();
        Preferences.Set("save", "good");
        Quit();
        // The changed value is still valid JSON, so reading cannot notice it. Only the check
        // passed to TryRestore can tell.
        File.WriteAllText(_path, "{\"save\":\"goof\"}");
        Start();
        // This run closes without any time passing, so the copy is not overwritten and still holds
        // the good value for the next run.
        Preferences.Close();

        Start();
        // The copy holds "good", so a check that wants something else refuses it and nothing is
        // restored.
        Assert.False(Preferences.TryRestore("save", static text => text == "better"));
        Assert.True(Preferences.TryRestore("save", static text => text == "good"));
        Assert.Equal("good", Preferences.GetText("save"));
        Quit();
        Assert.Equal("{\"save\":\"good\"}", File.ReadAllText(_path));
    }

    [Fact]
    public void DeletedEntriesDoNotComeBackFromTheCopy()
    {
        Start();
        Preferences.Set("save", "old");
        Preferences.Set("run", "not paid yet");
        Quit();
        Start();
        // After two seconds the copy may hold both entries again. The deletion that follows must
        // reach it too.
        _stage.Run(2);
        Preferences.Delete("run");
        _stage.Run(1);
        Preferences.SaveNow();
        // Without the main file, the next start can read only the copy, which shows what the copy
        // contains.
        File.Delete(_path);
        Start();
        Assert.Equal((true, false), (Preferences.Has("save"), Preferences.Has("run")));

        _stage.Run(2);
        Preferences.DeleteAll();
        // The check accepts any text, so false means that no old value is on offer after
        // DeleteAll.
        Assert.False(Preferences.TryRestore("save", static _ => true));
        _stage.Run(1);
        Preferences.SaveNow();
        File.Delete(_path);
        Start();
        Assert.False(Preferences.Has("save"));
    }

    /// <summary>A folder with the name of the temporary file makes saving fail, as a full disk would.</summary>
    [Fact]
    public void AFullDiskIsReportedOnceAndTheGameGoesOn()
    {
        File.WriteAllText(_path, "{}");
        Preferences.Open(_path);
        Directory.CreateDirectory(_path + ".new");
        Preferences.Set("floor", 2);
        _stage.Run(1);
        Preferences.SaveNow();
        Preferences.Set("floor", 4);
        Preferences.SaveNow();
        // Several saves have failed by now, but one error is expected. The old file is untouched,
        // and the new value lives in memory until a save succeeds.
        Assert.Contains("could not be saved", Assert.Single(_stage.Errors));
        Assert.Equal((4, "{}"), (Preferences.GetInt("floor"), File.ReadAllText(_path)));

        Directory.Delete(_path + ".new");
        Reopen();
        Assert.Equal(4, Preferences.GetInt("floor"));
    }

    /// <summary>
    /// A folder with the name of the temporary file makes saving fail for 0.4 s, as a program that blocks the file would.
    /// </summary>
    [Fact]
    public void TheLastSaveWaitsForAProgramThatBlocksTheFile()
    {
        Preferences.Open(_path);
        Directory.CreateDirectory(_path + ".new");
        Preferences.Set("floor", 2);
        var release = Task.Delay(400).ContinueWith(_ => Directory.Delete(_path + ".new"));
        Preferences.Close();
        // The folder is removed on another thread after 400 ms. That this has happened when Close
        // returns shows that Close kept trying.
        Assert.True(release.IsCompleted);
        Assert.Equal("{\"floor\":\"2\"}", File.ReadAllText(_path));
    }

    [Fact]
    public void SavingWorksEvenIfTheCopyCannotBeWritten()
    {
        // A folder in place of the copy makes writing it fail. That must count neither as a failed
        // save nor as an error to report.
        Directory.CreateDirectory(CopyPath);
        Start();
        Preferences.Set("floor", 3);
        Quit();
        Assert.False(Preferences.CannotSave);
        Assert.Empty(_stage.Errors);
        Assert.Equal("{\"floor\":\"3\"}", File.ReadAllText(_path));
    }

    /// <summary>
    /// With null the link points to a file that does not exist yet, and saving must create it
    /// there.
    /// </summary>
    [Theory]
    [InlineData("{\"floor\":\"1\"}")]
    [InlineData(null)]
    public void ALinkToTheFileStaysALink(string? content)
    {
        var elsewhere = Path.Combine(Application.DataFolder, "elsewhere.json");
        if (content is not null) File.WriteAllText(elsewhere, content);
        File.CreateSymbolicLink(_path, elsewhere);
        Preferences.Open(_path);
        Preferences.Set("floor", 2);
        Preferences.SaveNow();
        Assert.Equal(elsewhere, File.ResolveLinkTarget(_path, returnFinalTarget: true)?.FullName);
        Assert.Equal("{\"floor\":\"2\"}", File.ReadAllText(elsewhere));
    }

    [Fact]
    public void AFileDeletedWhileTheGameRunsIsSavedAgainAtTheEnd()
    {
        Preferences.Open(_path);
        Preferences.Set("floor", 3);
        Preferences.SaveNow();
        // Nothing has changed since SaveNow, so Close must notice the missing file itself. No time
        // has passed either, so no copy could supply the 3.
        File.Delete(_path);
        Reopen();
        Assert.Equal(3, Preferences.GetInt("floor"));
    }

    [Fact]
    public void ALinkNamedLikeTheTemporaryFileIsNotFollowed()
    {
        var other = Path.Combine(Application.DataFolder, "other");
        File.WriteAllText(other, "kept");
        File.CreateSymbolicLink(_path + ".new", other);
        // Writing through the existing link would overwrite the other file's content.
        SafeFile.Write(_path, "saved"u8);
        Assert.Equal(("kept", "saved"), (File.ReadAllText(other), File.ReadAllText(_path)));
    }

    /// <summary>The game may be killed at any time, and the next start must find the old file or the new one.</summary>
    [Fact]
    public async Task ADamagedFileIsNeverMissingWhileItIsReplaced()
    {
        File.WriteAllText(_path, "damaged");
        var isDone = false;
        // Looks for the file without pause during the writes, and ends at the first moment it is
        // missing. The volatile access makes the flag's change visible to this thread.
        var watching = Task.Run(() =>
        {
            while (!Volatile.Read(ref isDone))
                if (!File.Exists(_path)) return "missing";
            return "always there";
        });
        for (var i = 0; i < 100; i++) SafeFile.Write(_path, "damaged again"u8, keepsOld: true);
        Volatile.Write(ref isDone, true);
        Assert.Equal("always there", await watching);
        // The first file set aside must keep its name and content, although 99 more writes follow.
        Assert.Equal("damaged", File.ReadAllText(_path + ".unreadable-1"));
    }

    /// <summary>
    /// Removing the extension first turns preferences.json into preferences-copy.json.
    /// </summary>
    private string CopyPath => Path.ChangeExtension(_path, null) + "-copy.json";

    /// <summary>Ends the game after it has run for more than a second. Before that, the copy is not written.</summary>
    private void Quit()
    {
        _stage.Run(1.1f);
        Preferences.Close();
    }

    private void Reopen()
    {
        Preferences.Close();
        Start();
    }

    /// <summary>
    /// Starts the game. <c>DeleteAll</c> only clears what the last run left in memory, because the file is read again before anything is
    /// saved.
    /// </summary>
    private void Start()
    {
        Preferences.DeleteAll();
        Preferences.Open(_path);
    }
}
