/*
 * Tests the static events of Runtime and the folders it reports. Handlers and test components
 * write to the shared list _seen, whose order is then compared. Handlers must be attached before
 * the call that raises their event, as with "awake", which is raised during Initialize.
 */
namespace CornerOffice.Framework.Tests;

public sealed class RuntimeTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly List<string> _seen = [];

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void RuntimeEventsRunBeforeAndAfterAllComponents()
    {
        Runtime.AwakeCallback += () => _seen.Add("awake");
        Runtime.BeforeUpdateCallback += () => _seen.Add("before");
        Runtime.AfterUpdateCallback += () => _seen.Add("after");
        new GameObject().AddComponent<Early>().Seen = _seen;
        Runtime.Initialize();
        // A second call adds no further components, otherwise "awake" would appear more than three
        // times.
        Runtime.Initialize();
        // One component is created before Initialize and one after it, so "before" and "after"
        // can't owe their places to the order of creation.
        new GameObject().AddComponent<Late>().Seen = _seen;
        _stage.Frame();
        // Three components raise the events, and each of them raises "awake".
        Assert.Equal(["awake", "awake", "awake", "before", "frame", "frame", "after"], _seen);
        Assert.False(Runtime.IsShuttingDown);

        Runtime.OnApplicationQuitCallback += () => _seen.Add("quit");
        Application.Quit();
        Assert.Equal("quit", _seen[^1]);
        Assert.True(Runtime.IsShuttingDown);
    }

    [Fact]
    public void RuntimeEventsReportFocusPauseAndDrawing()
    {
        Runtime.Initialize();
        Runtime.OnApplicationFocusCallback += focused => _seen.Add($"focused {focused}");
        Runtime.OnApplicationPauseCallback += paused => _seen.Add($"paused {paused}");
        Runtime.OnGUICallback += () => _seen.Add("gui");
        Runtime.OnGUICallback += () => throw new InvalidOperationException("A handler that fails doesn't stop the drawing.");
        // An absence of 0.2 seconds raises no event, while one of 2 seconds raises all four, with
        // focus lost first and regained last.
        _stage.LookAway(0.2f);
        Assert.Empty(_seen);
        _stage.LookAway(2);
        _stage.DrawFrame();
        Assert.Equal(["focused False", "paused True", "paused False", "focused True", "gui"], _seen);
        Assert.Contains("doesn't stop the drawing", Assert.Single(_stage.Errors));
    }

    [Fact]
    public void FoldersFollowTheEnvironmentAndExist()
    {
        // XDG_DATA_HOME is a convention of Linux desktops, so the test ends here on other systems.
        if (!Runtime.IsLinux) return;
        var folder = Directory.CreateTempSubdirectory().FullName;
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", folder);
        try
        {
            Assert.Equal(Path.Combine(folder, Application.ProductName), Runtime.GetSaveDirectory(false));
            Assert.True(Directory.Exists(Runtime.GetGeneralStorageDirectory(true)));
            Assert.Equal(Path.Combine(Application.DataFolder, "Logs"), Runtime.GetLogDirectory(false));
            // The separator inside the appended name is dropped, so "b/c" becomes the single
            // folder "bc".
            Assert.Equal("a" + Path.DirectorySeparatorChar + "bc", Runtime.AppendDirectory("a", "b/c"));
        }
        finally
        {
            // Setting null removes the variable from the process, so later code no longer gets the
            // folder deleted below.
            Environment.SetEnvironmentVariable("XDG_DATA_HOME", null);
            Directory.Delete(folder, true);
        }
    }

    private class Early : Behaviour
    {
        /// <summary>
        /// The test replaces this list with its own right after adding the component, before the
        /// first frame writes to it.
        /// </summary>
        public List<string> Seen = [];
        protected override void OnFrame() => Seen.Add("frame");
    }

    private sealed class Late : Early;
}
