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
        Assert.Equal(isOpened ? "Opening " + address : "Not a web address: " + address, Assert.Single(said));
        Assert.Equal(isOpened, _stage.Errors.Count == 0);
    }

    [Fact]
    public void ALogThatNeverEndsDoesNotFillTheDisk()
    {
        var path = Path.Combine(Application.DataFolder, "log.txt");
        var kept = Log.Keep;
        var log = new LogFile(path);
        var line = new string('x', 1 << 20);
        for (var i = 0; i < 40; i++) Log.Info(line);
        Log.Info("The last line");
        Log.Keep = kept;
        Assert.InRange(new FileInfo(path).Length, 30 << 20, 33 << 20);
        Assert.EndsWith("The last line", log.End);
    }

    [Fact]
    public void QuittingIsToldOnceToAll()
    {
        var witness = new GameObject().AddComponent<Witness>();
        Application.Quitting += () => witness.Seen.Add("quitting");
        Application.Quit();
        Application.Quit();
        Assert.True(Application.IsQuitting);
        Assert.Equal(["quitting", "quit"], witness.Seen);
    }

    [Fact]
    public void ADisplayWithoutModesOffersTheOneInUse()
    {
        Assert.Equal([new(1920, 1080, 60)], Screen.Modes);
        Screen.SetMode(new(800, 600, 60), fullScreen: true);
        Assert.Equal((new DisplayMode(800, 600, 60), true), (Screen.Mode, Screen.IsFullScreen));

        _stage.DrawFrame();
        Assert.NotEmpty(Screen.Modes);
        Assert.All(Screen.Modes, static mode => Assert.True(mode.RefreshRate > 0, "a display that does not tell its rate"));
        Screen.SetMode(new(640, 360, 60), fullScreen: false);
        Assert.Equal((640, 360, false), (Screen.Width, Screen.Height, Screen.IsFullScreen));
        Screen.SetMode(new(12345, 678, 60), fullScreen: true);
        Assert.True(Screen.IsFullScreen);
        Assert.Empty(_stage.Errors);
    }

    private sealed class Witness : Behaviour
    {
        public readonly List<string> Seen = [];
        protected override void OnQuit() => Seen.Add("quit");
    }
}
