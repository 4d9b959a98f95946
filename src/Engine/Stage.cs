namespace CornerOffice.Engine;

/// <summary>
/// A run of the game without a window and a sound device, much faster than real time. Time starts at 10 s and the random generator has a
/// fixed seed, so the same script always plays the same way. Disposing the stage restores all fields marked with
/// <see cref="PerRunAttribute"/>.
/// </summary>
public sealed class Stage : IDisposable
{
    private readonly List<string> _errors = [];

    /// <summary>A generator of its own, so that uneven frames don't change the game's random numbers.</summary>
    private readonly System.Random _unevenness = new(1);

    private Window? _window;

    /// <summary>Creates a stage whose pictures have the given width and height in pixels.</summary>
    public Stage(int seed = 1, int width = 1920, int height = 1080)
    {
        PerRunState.Capture();
        GameLoop.Begin();
        GameLoop.SkipsDrawing = true;
        Screen.SetSize(width, height);
        SystemLanguage = Texts.Languages[0];
        Time.StartAt(10);
        Random.InitState(seed);
        Log.Written += (level, line) => { if (level == LogLevel.Error) _errors.Add(line); };
    }

    /// <summary>The hands of the players, which press keys and buttons.</summary>
    public Hands Hands { get; } = new();

    /// <summary>The number of frames per second.</summary>
    public float Rate { get; set; } = 60;

    /// <summary>How many seconds a frame can be longer or shorter than the average, as on a real display.</summary>
    public float Unevenness { get; set; }

    /// <summary>The language that the game finds on the player's system. It is English unless set.</summary>
    public string SystemLanguage { get => Application.SystemLanguage; set => Application.StageLanguage = value; }

    /// <summary>The errors that were logged so far.</summary>
    public IReadOnlyList<string> Errors => _errors;

    /// <summary>Returns the errors so far and forgets them, for a test that expects some.</summary>
    public IReadOnlyList<string> TakeErrors()
    {
        string[] taken = [.. _errors];
        _errors.Clear();
        return taken;
    }

    /// <summary>Reads the preferences from a file that outlives the stage, and keeps it up to date, as the real game does.</summary>
    public static void KeepPreferencesIn(string path) => Preferences.Open(path);

    public void Frame() => Frame(1 / Rate + Unevenness * (2 * _unevenness.NextSingle() - 1));
    public void Frame(float seconds) => GameLoop.RunFrame(seconds);

    /// <summary>Plays a number of seconds of <see cref="Time.RealNow"/>, frame by frame.</summary>
    public void Run(float seconds)
    {
        for (var end = Time.RealNow + seconds - 0.5f / Rate; Time.RealNow < end;) Frame();
    }

    /// <summary>Plays until a condition is true. Returns false if it is still false after the given number of seconds.</summary>
    public bool RunUntil(Func<bool> condition, float seconds)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end; Frame())
            if (condition()) return true;
        return condition();
    }

    /// <summary>Gives another window the focus for a number of seconds.</summary>
    public void LookAway(float seconds)
    {
        Attention.Leave();
        for (var passed = 0f; passed < seconds; passed += 1 / Rate) Frame();
        Attention.Return();
    }

    /// <summary>Plays one more frame and draws it offscreen. Other frames are not drawn, which saves time.</summary>
    public void DrawFrame()
    {
        if (_window is null) OpenWindow();
        GameLoop.SkipsDrawing = false;
        Frame();
        GameLoop.SkipsDrawing = true;
    }

    /// <summary>Draws one more frame and saves it as a PNG file.</summary>
    public void SavePicture(string path)
    {
        Graphics.SaveScreenshot(path);
        DrawFrame();
    }

    public void Dispose()
    {
        if (_window is not null) Graphics.Close();
        _window?.Dispose();
        // Saving runs on a thread of its own, which could still write into a folder that is being deleted.
        Preferences.Close(patienceSeconds: 0);
        Application.DeleteStageFolder();
        GameLoop.End();
    }

    private void OpenWindow()
    {
        _window = new Window("Stage", Screen.Width, Screen.Height, offscreen: true);
        Screen.Open(_window);
        Graphics.Open(_window.Gl);
    }
}
