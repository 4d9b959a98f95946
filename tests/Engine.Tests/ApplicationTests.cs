/*
 * Checks what the application does as a whole: opening links, picking a language, limiting its
 * log, quitting, changing the screen and reacting to the focus. xUnit builds the class anew for
 * each case, so each gets its own Stage, whose frames move time forward. Much of the state is
 * static, as in Log, Screen and Preferences, and some tests put back what they change.
 */
namespace CornerOffice.Engine.Tests;

public sealed class ApplicationTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData("https://example.org/store?id=1", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("steam://run", false)]
    [InlineData("calc.exe", false)]
    [InlineData("", false)]
    public void OnlyWebAddressesAreOpened(string address, bool isOpened)
    {
        var said = new List<string>();
        Log.Written += (_, line) => said.Add(line);
        Application.OpenLink(address);
        // Assert.Single also fails on a second line, so opening or refusing must log exactly one.
        Assert.Equal(isOpened ? "Opening " + address : "Not a web address: " + address, Assert.Single(said));
        Assert.Equal(isOpened, _stage.Errors.Count == 0);
    }

    /// <summary>
    /// The cases expect LC_ALL to win over LC_MESSAGES, and that over LANG, with empty values
    /// skipped. LANGUAGE then overrides the result, unless the locale is C or not set at all. In
    /// de:zh_CN:en, German is passed over and Chinese is taken.
    /// </summary>
    [Theory]
    [InlineData("LANG=zh_CN.UTF-8", "ChineseSimplified")]
    [InlineData("LC_ALL=zh_CN.UTF-8 LC_MESSAGES=en_US.UTF-8 LANG=en_US.UTF-8", "ChineseSimplified")]
    [InlineData("LC_ALL= LC_MESSAGES=zh_CN LANG=en_US.UTF-8 LANGUAGE=", "ChineseSimplified")]
    [InlineData("LANG=zh_CN.UTF-8 LANGUAGE=en_US:en", "English")]
    [InlineData("LANG=de_DE.UTF-8 LANGUAGE=de:zh_CN:en", "ChineseSimplified")]
    [InlineData("LC_ALL=C.UTF-8 LANG=zh_CN.UTF-8 LANGUAGE=zh_CN", "English")]
    [InlineData("LANGUAGE=zh_CN", "English")]
    public void TheLanguageFollowsTheEnvironmentVariablesInOrder(string variables, string language)
    {
        string[] names = ["LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"];
        var before = Array.ConvertAll(names, Environment.GetEnvironmentVariable);
        // Clears what the machine itself has set, so that only the variables of the case count.
        foreach (var name in names) Environment.SetEnvironmentVariable(name, null);
        foreach (var variable in variables.Split(' ')) Environment.SetEnvironmentVariable(variable.Split('=')[0], variable.Split('=')[1]);

        Application.StageLanguage = null;
        var found = Application.SystemLanguage;
        // This comes before the assertion, so that a failing case doesn't leave its variables to
        // later tests. A null in the saved values unsets the variable again.
        for (var i = 0; i < names.Length; i++) Environment.SetEnvironmentVariable(names[i], before[i]);
        Assert.Equal(language, found);
    }

    [Fact]
    public void TheLogHasALargestSize()
    {
        var path = Path.Combine(Application.DataFolder, "log.txt");
        var kept = Log.Keep;
        var log = new LogFile(path);
        var line = new string('x', 1 << 20);
        for (var i = 0; i < 40; i++) Log.Info(line);
        Log.Info("The last line");
        Log.Keep = kept;
        // The 40 lines of 1 MiB each come to more than 40 MiB, so a file within this range shows
        // that the log didn't keep them all.
        Assert.InRange(new FileInfo(path).Length, 30 << 20, 33 << 20);
        Assert.EndsWith("The last line", log.End);
    }

    [Fact]
    public void QuittingIsReportedOnceToEveryListener()
    {
        var witness = new GameObject().AddComponent<Witness>();
        Application.Quitting += () => witness.Seen.Add("quitting");
        Application.Quit();
        Application.Quit();
        Assert.True(Application.IsQuitting);
        // No frame runs after Quit, so listeners must be told during the call: first the event,
        // then the behaviours. The second call adds nothing.
        Assert.Equal(["quitting", "quit"], witness.Seen);
    }

    [Fact]
    public void ADisplayWithoutModesOffersTheOneInUse()
    {
        Assert.Equal([new(1920, 1080, 60)], Screen.Modes);
        Screen.SetMode(new(800, 600, 60), fullScreen: true);
        Assert.Equal((new DisplayMode(800, 600, 60), true), (Screen.Mode, Screen.IsFullScreen));

        // This opens a window.
        _stage.DrawFrame();
        Assert.NotEmpty(Screen.Modes);
        Assert.All(Screen.Modes, static mode => Assert.True(mode.RefreshRate > 0, "A display reports no refresh rate"));
        Screen.SetMode(new(640, 360, 60), fullScreen: false);
        Assert.Equal((640, 360, false), (Screen.Width, Screen.Height, Screen.IsFullScreen));
        // No display has this mode. The game goes to full screen all the same.
        Screen.SetMode(new(12345, 678, 60), fullScreen: true);
        // Only the full-screen state is checked, because the size depends on the display.
        Assert.True(Screen.IsFullScreen);
        Assert.Empty(_stage.Errors);
    }

    /// <summary>The game isn't told when its window loses the focus for only a moment, which happens often.</summary>
    [Theory]
    [InlineData(0.2f, false)]
    [InlineData(600, true)]
    public void ClocksStopWhileAnotherWindowHasTheFocus(float seconds, bool isTold)
    {
        var witness = new GameObject().AddComponent<Witness>();
        var file = Path.Combine(Application.DataFolder, "preferences.json");
        Stage.KeepPreferencesIn(file);
        _stage.Frame();
        var (now, realNow) = (Time.Now, Time.RealNow);
        Preferences.Set("earned", 5);
        _stage.LookAway(seconds);
        Assert.InRange(Time.Now - now, 0, 2);
        Assert.InRange(Time.RealNow - realNow, 0, 2);
        // The file appears only if the preferences were saved while the focus was away, which a
        // short loss must not cause.
        Assert.Equal(isTold, File.Exists(file));
        Assert.Equal(isTold ? ["away", "back"] : [], witness.Seen);

        _stage.Run(1);
        // Up to 2 seconds may have been counted around the absence, and the second run here is
        // added to them.
        Assert.InRange(Time.Now - now, 1, 3);
    }

    /// <summary>
    /// On some systems, restoring the stored window ends the program at the next frame. One failed start isn't enough to tell, because it
    /// may have had another reason.
    /// </summary>
    [Fact]
    public void TheStoredWindowIsIgnoredAfterTwoFailedStarts()
    {
        Screen.StageModes = [new(1920, 1080, 60), new(800, 600, 60)];
        Screen.SetMode(Screen.StageModes[1], fullScreen: false);
        // A new size is stored only after it has lasted a while: not yet after 0.5 s, but by 1.5
        // s.
        _stage.Run(0.5f);
        Assert.False(Preferences.Has("Screen_width"));
        _stage.Run(1);

        // Each pass stands for one start of the program. No frame follows Restore, so no start
        // counts as successful: the first two take the stored 800, and later ones leave the 1920
        // set just before.
        foreach (var width in new[] { 800, 800, 1920, 1920 })
        {
            Screen.SetSize(1920, 1080);
            Screen.Restore();
            Assert.Equal(width, Screen.Width);
        }
    }

    [Fact]
    public void FullScreenDoesNotUseTheSizeOfTheWindow()
    {
        Screen.StageModes = [new(1920, 1080, 60), new(800, 600, 60)];
        Screen.SetMode(Screen.StageModes[1], fullScreen: false);
        Screen.IsFullScreen = true;
        _stage.Run(1.1f);
        // Going to full screen without choosing a mode must not store the window's 800 as the
        // full-screen width, which therefore still reads 0.
        Assert.Equal((800, 0), (Preferences.GetInt("Screen_width"), Preferences.GetInt("Screen_full_width")));

        Screen.SetMode(Screen.StageModes[0], fullScreen: true);
        _stage.Run(1.1f);
        Assert.Equal((800, 1920), (Preferences.GetInt("Screen_width"), Preferences.GetInt("Screen_full_width")));
    }

    private sealed class Witness : Behaviour
    {
        public readonly List<string> Seen = [];
        protected override void OnQuit() => Seen.Add("quit");
        protected override void OnFocus(bool focused) => Seen.Add(focused ? "back" : "away");
    }
}
