using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;
using System.Threading;
using System.Threading.Tasks;
using SDL;
using static SDL.SDL3;

namespace CornerOffice.Engine;

/// <summary>Starts and ends the program, and knows the program's name, folders and window.</summary>
public static class Application
{
    // The shortest time of a frame. Without this limit, the machine would run hot where the display doesn't limit the frame rate.
    private static readonly TimeSpan _shortestFrame = TimeSpan.FromSeconds(1 / 250.0);
    private static readonly TimeSpan _unseenFrame = TimeSpan.FromSeconds(1 / 30.0);

    /// <summary>
    /// How many pictures are drawn after an event of the window while the game stands still. Two are needed when the processor draws,
    /// because each picture is shown only when the next one begins.
    /// </summary>
    private const int PicturesAfterEvent = 2;

    [PerRun] private static string? _dataFolder;
    [PerRun] private static DirectoryInfo? _stageFolder;
    [PerRun] private static bool _isQuitting;
    private static volatile bool _wasToldToEnd;
    private static volatile bool _isRefusing;

    /// <summary>The game's name, which is also the name of its window and of its folder.</summary>
    public static string ProductName { get; set; } = "Game";

    public static string CompanyName { get; set; } = "";

    /// <summary>The key of the text that a second copy of the game shows before it ends.</summary>
    public static string AlreadyRunningKey { get; set; } = "";

    /// <summary>The name of the sprite that is the window's icon.</summary>
    public static string IconName { get; set; } = "";

    /// <summary>Whether this build is for developers rather than for players.</summary>
    public static bool IsDevelopment =>
#if DEBUG
        true;
#else
        false;
#endif

    /// <summary>The folder for the player's files. A <see cref="Stage"/> has a temporary one of its own.</summary>
    public static string DataFolder => _dataFolder ?? (_stageFolder ??= Directory.CreateTempSubdirectory("stage-")).FullName;

    /// <summary>
    /// The language that replaces the system's on a <see cref="Stage"/>, so that the game plays the same way everywhere. Null in the real
    /// game.
    /// </summary>
    [PerRun] internal static string? StageLanguage;

    /// <summary>The language of <see cref="Texts.Languages"/> that suits the player's system best.</summary>
    public static string SystemLanguage => StageLanguage ?? Texts.LanguageOf(SystemLocales.Find());

    /// <summary>Whether the game's window has the focus. A very short loss doesn't count.</summary>
    public static bool IsFocused => Attention.IsHere;

    public static bool IsQuitting => _isQuitting;

    /// <summary>Raised once, when the game begins to quit. All objects still exist.</summary>
    [PerRun] public static Action? Quitting;

    /// <summary>Opens the window and runs the game until it quits. The action loads the first scene.</summary>
    public static void Run(Action load)
    {
        if (!AssetFolder.IsComplete) Refuse(LastWords.Incomplete);
        var folder = FindDataFolder();
        var logPath = Path.Combine(folder, "log.txt");
        try
        {
            Play(load, folder, logPath);
        }
        // The error is logged before the window closes, because closing may fail, too.
        catch (Exception crash) when (LogCrash(crash))
        {
            Refuse(LastWords.After(crash, logPath));
        }
    }

    private static void Play(Action load, string folder, string logPath)
    {
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndSoon);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndSoon);
        using var lostTerminal = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndSoon);

        GameLoop.Begin();
        Assets.ReadAhead();
        Task.Run(FontFace.ReadAhead);
        SystemFonts.Source = SystemFonts.AskSystem;
        _dataFolder = folder;
        using var folderLock = LockFolder(folder);
        _ = new LogFile(logPath);
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => LogCrash(crash.ExceptionObject);
        Preferences.Open(Path.Combine(folder, "preferences.json"));

        using var window = OpenWindow();
        using var devices = new Devices(window);
        window.Happened += HandleEvent;
        Screen.Open(window);
        Screen.Restore();
        Graphics.Open(window.Gl);
        if (Graphics.HasNoCard) Quality.Level = Quality.PlainLevel;
        Audio.OpenDevice();

        Assets.Open();
        if (Assets.Find<Sprite>(IconName) is { } icon) window.ShowIcon(icon);
        load();
        RunFrames(window, devices);

        // Nothing that could take long may come before the saving.
        Audio.IsWaiting = true;
        Preferences.Close();
        Audio.CloseDevice();
        Graphics.Close();
        GameLoop.End();
    }

    /// <summary>Ends the game after this frame.</summary>
    public static void Quit()
    {
        Screen.KeepChoice();
        End();
    }

    private static void End()
    {
        if (_isQuitting) return;
        _isQuitting = true;
        Quitting?.Invoke();
        TellAll(Callback.Quit);
    }

    /// <summary>
    /// Lets the game go on for a number of seconds although another window has the focus, so that the player sees it pause.
    /// </summary>
    public static void GoOnUnfocused(float seconds) => Attention.GoOnFor(seconds);

    /// <summary>Opens a page in the player's browser. Only web addresses are allowed.</summary>
    public static void OpenLink(string address)
    {
        var isWeb = Uri.TryCreate(address, UriKind.Absolute, out var uri)
            && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp);
        if (isWeb) Open(uri!);
        else Log.Error($"Not a web address: {address}");
    }

    /// <summary>Shows a folder in the player's file manager.</summary>
    public static void OpenFolder(string path)
    {
        if (Directory.Exists(path)) Open(new Uri(Path.GetFullPath(path)));
        else Log.Error($"No such folder: {path}");
    }

    internal static void DeleteStageFolder() => _stageFolder?.Delete(recursive: true);

    /// <summary>
    /// Returns the folder for the player's files, within the system's folder for application data. If nothing can be written there,
    /// nothing is saved. The game never uses a folder that all users share instead, because others could have put links there.
    /// </summary>
    private static string FindDataFolder()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(home, CompanyName, ProductName);
    }

    private static FolderLock LockFolder(string folder)
    {
        if (FolderLock.Take(folder) is { } taken) return taken;
        Texts.Language = SystemLanguage;
        Refuse(Texts.Get(AlreadyRunningKey));
        return null;
    }

    /// <summary>Opens the window. Without one, the game can't run.</summary>
    private static Window OpenWindow()
    {
        try
        {
            return new(ProductName, 1280, 720) { VerticalSync = true };
        }
        catch (InvalidOperationException error)
        {
            Log.Error($"The game cannot be shown. {error.Message}");
            Refuse(error.Message);
            throw;
        }
    }

    private static bool LogCrash(object crash)
    {
        Log.Error($"The game crashed: {crash}");
        return true;
    }

    /// <summary>Tells the player why the game can't start or can't go on, and ends the program.</summary>
    [DoesNotReturn]
    private static void Refuse(string reason)
    {
        _isRefusing = true;
        LastWords.Show(ProductName, reason);
        Environment.Exit(1);
    }

    private static void RunFrames(Window window, Devices devices)
    {
        var before = Stopwatch.GetTimestamp();
        var pictures = new PictureClock();
        var hasShownScene = false;
        var picturesWanted = PicturesAfterEvent;
        var drawer = Graphics.HasNoCard ? new ProcessorDrawing(window) : null;
        while (!_isQuitting)
        {
            if (_wasToldToEnd) Quit();
            window.PumpEvents();
            if (window.HasLostDisplay) return;
            devices.FollowGame();
            GameLoop.SkipsDrawing = !window.IsVisible || picturesWanted == 0;
            var now = Stopwatch.GetTimestamp();
            GameLoop.RunFrame(pictures.TimeNext(Stopwatch.GetElapsedTime(before, now).TotalSeconds));
            before = now;

            if (drawer is not null) drawer.EndFrame(Stopwatch.GetElapsedTime(now));
            else if (!GameLoop.SkipsDrawing) window.Present();
            if (!hasShownScene && Camera.Active.Count > 0)
            {
                hasShownScene = true;
                Log.Info("First picture");
                Task.Run(Assets.Library.ReadAllFiles);
            }
            var spare = (window.IsVisible && IsFocused ? _shortestFrame : _unseenFrame) - Stopwatch.GetElapsedTime(now);
            if (spare > TimeSpan.Zero) Thread.Sleep(spare);
            if (!Attention.IsStill || window.AwaitEvent()) picturesWanted = PicturesAfterEvent;
            else if (picturesWanted > 0) picturesWanted--;
        }
    }

    /// <summary>
    /// Called when the terminal or the system ends the game. The game still saves first, unless it is already telling the player why it
    /// can't go on.
    /// </summary>
    private static void EndSoon(PosixSignalContext signal)
    {
        signal.Cancel = !_isRefusing;
        _wasToldToEnd = true;
    }

    private static void HandleEvent(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED: Quit(); break;

            // The display is gone, perhaps because of the screen mode that was chosen last. So, unlike Quit, this doesn't store
            // that mode.
            case SDL_EventType.SDL_EVENT_QUIT: End(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: Attention.Return(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: Attention.Leave(); break;
        }
    }

    internal static void TellAll(Callback callback)
    {
        foreach (var behaviour in Scenes.FindEvenKept<Behaviour>())
            if (Callbacks.Has(behaviour, callback)) Callbacks.Guard(behaviour, callback);
    }

    /// <summary>Passes an address to the system. On a stage it is only logged.</summary>
    private static void Open(Uri address)
    {
        // Windows doesn't find a folder if letters in its address are escaped, such as the é in a player's name.
        var target = address.IsFile && OperatingSystem.IsWindows() ? address.LocalPath : address.AbsoluteUri;
        Log.Info($"Opening {target}");
        if (_dataFolder is not null && !SDL_OpenURL(target)) Log.Error($"The system cannot open it: {SDL_GetError()}");
    }
}
