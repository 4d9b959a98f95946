namespace CornerOffice.Engine;

/// <summary>
/// A run of the game without window or sound device, in which seconds pass in milliseconds. Time starts at 10 s and
/// chance is seeded, so the same script plays the same way. Disposing it puts all static state back.
/// </summary>
public sealed class Stage : IDisposable
{
    private readonly List<string> _errors = [];

    /// <summary>Its own, so that the game's chance is the same at any rate.</summary>
    private readonly System.Random _unevenness = new(1);

    private Window? _window;

    /// <summary>A stage whose pictures have this size in pixels.</summary>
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

    /// <summary>What the players do.</summary>
    public Hands Hands { get; } = new();

    /// <summary>Pictures a second.</summary>
    public float Rate { get; set; } = 60;

    /// <summary>By how many seconds a frame may be longer or shorter than the others, as on a real display.</summary>
    public float Unevenness { get; set; }

    /// <summary>The language that the game finds on the player's system; English unless set.</summary>
    public string SystemLanguage { get => Application.SystemLanguage; set => Application.StageLanguage = value; }

    /// <summary>What was logged as an error so far.</summary>
    public IReadOnlyList<string> Errors => _errors;

    /// <summary>Answers the errors so far and forgets them: for a test that expects some.</summary>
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

    /// <summary>Lets real seconds pass, frame by frame.</summary>
    public void Run(float seconds)
    {
        for (var end = Time.RealNow + seconds - 0.5f / Rate; Time.RealNow < end;) Frame();
    }

    /// <summary>Runs until something holds; false when it does not within the seconds.</summary>
    public bool RunUntil(Func<bool> condition, float seconds)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end; Frame())
            if (condition()) return true;
        return condition();
    }

    /// <summary>The player turns to another window, and comes back after so many seconds.</summary>
    public void LookAway(float seconds)
    {
        Attention.Leave();
        for (var passed = 0f; passed < seconds; passed += 1 / Rate) Frame();
        Attention.Return();
    }

    /// <summary>Plays one more frame and draws it, offscreen. The others are not drawn, so they stay fast.</summary>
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
        // A save runs on a thread of its own, and would go on writing into a folder that is being deleted.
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
