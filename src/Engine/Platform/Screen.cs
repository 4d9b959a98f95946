using SDL;
using static SDL.SDL3;

namespace CornerOffice.Engine;

/// <summary>A resolution and refresh rate that the display can show.</summary>
public readonly record struct DisplayMode(int Width, int Height, float RefreshRate)
{
    public override string ToString() => FormattableString.Invariant($"{Width} × {Height} @ {RefreshRate:0.##} Hz");
}

/// <summary>
/// The resolution in pixels, and the modes of the display. Without a window, the resolution is 1920 × 1080 until it is set.
/// </summary>
public static unsafe class Screen
{
    private const string FullScreenKey = "Screen_fullScreen";

    /// <summary>
    /// The prefix of the keys for the size of the window. Those for the full-screen mode begin with <see cref="FullScreenModeKey"/>.
    /// </summary>
    private const string WindowKey = "Screen_";

    private const string FullScreenModeKey = "Screen_full_";

    /// <summary>The key for the number of starts in a row that have not yet shown that the stored mode works.</summary>
    private const string TrialKey = "Screen_onTrial";

    /// <summary>
    /// After this many failed starts, the stored mode is not used. A single start may have been cut off for any other reason.
    /// </summary>
    private const int MaxTrials = 2;

    /// <summary>
    /// Real seconds after which a mode counts as working. A system that ends the program because of the mode does so at the next frame.
    /// </summary>
    private const float TrialSeconds = 1;

    /// <summary>Real seconds after a change of size until the mouse pointer is at its proper place again.</summary>
    private const float SettlingSeconds = 0.3f;

    private const float UsualRate = 60;

    [PerRun] private static Window? _window;
    [PerRun] private static int _width = 1920;
    [PerRun] private static int _height = 1080;
    [PerRun] private static bool _isFullScreen;
    [PerRun] private static DisplayMode? _windowMode;
    [PerRun] private static DisplayMode? _fullScreenMode;
    [PerRun] private static DisplayMode _chosen;
    [PerRun] private static (int, int) _sizeOfChosen;
    [PerRun] private static float _changedAt = float.NegativeInfinity;
    [PerRun] private static bool _isOnTrial;

    /// <summary>The display's modes on a stage, for tests.</summary>
    [PerRun] internal static List<DisplayMode>? StageModes;

    public static int Width => _window?.Width ?? _width;
    public static int Height => _window?.Height ?? _height;

    public static bool IsFullScreen
    {
        get => _window?.IsFullScreen ?? _isFullScreen;
        set
        {
            _isFullScreen = value;
            if (_window is not null) _window.IsFullScreen = value;
            BeginTrial();
        }
    }

    /// <summary>The modes that the player can choose from, the largest first. The list is never empty.</summary>
    public static IReadOnlyList<DisplayMode> Modes
    {
        get
        {
            var modes = StageModes ?? (_window is null ? [] : ListModes(_window));
            return modes.Count > 0 ? modes : [Mode];
        }
    }

    /// <summary>The present resolution, and the refresh rate of the display.</summary>
    public static DisplayMode Mode => new(Width, Height, RateOf(_window is null ? null : SDL_GetCurrentDisplayMode(_window.Display)));

    /// <summary>
    /// The mode that was chosen last, unless the resolution has changed since. It can differ from <see cref="Mode"/>, because a window
    /// may have found less room, and has no refresh rate of its own.
    /// </summary>
    public static DisplayMode ChosenMode => _sizeOfChosen == (Width, Height) ? _chosen : Mode;

    /// <summary>Whether the game starts in full screen.</summary>
    internal static bool BeginsFull => Preferences.GetInt(FullScreenKey) > 0 && Preferences.GetInt(TrialKey) < MaxTrials;

    /// <summary>
    /// Whether the resolution has just changed. If a button is under the resting mouse pointer now, the player has not pointed at it.
    /// </summary>
    public static bool IsSettling => Time.RealNow < _changedAt + SettlingSeconds;

    /// <summary>Sets the resolution, in a window or in full screen.</summary>
    public static void SetMode(DisplayMode mode, bool fullScreen)
    {
        SetSize(mode.Width, mode.Height);
        if (fullScreen) UseOnFullScreen(mode);
        IsFullScreen = fullScreen;
        if (!fullScreen) UseInWindow(mode);
        (_chosen, _sizeOfChosen) = (mode, (Width, Height));
    }

    /// <summary>Restores the mode that was chosen last, unless this display lacks it or the last starts failed.</summary>
    internal static void Restore()
    {
        var trials = Preferences.GetInt(TrialKey);
        if (trials >= MaxTrials)
        {
            Log.Warning("The last starts ended over the stored window: this one begins with a plain one");
            Forget();
            return;
        }
        var (window, full) = (ReadMode(WindowKey), ReadMode(FullScreenModeKey));
        var isFullScreen = Preferences.GetInt(FullScreenKey) > 0;
        if (!isFullScreen && !Modes.Contains(window)) return;

        Preferences.Set(TrialKey, trials + 1);
        Preferences.SaveNow();
        if (Modes.Contains(full)) UseOnFullScreen(full);
        if (Modes.Contains(window)) SetMode(window, fullScreen: false);
        if (isFullScreen) IsFullScreen = true;
    }

    /// <summary>Stores the chosen mode once it has proved to work.</summary>
    internal static void BeginFrame()
    {
        if (_isOnTrial && Time.RealNow >= _changedAt + TrialSeconds) KeepChoice();
    }

    internal static void KeepChoice()
    {
        if (!_isOnTrial) return;
        _isOnTrial = false;
        Preferences.Delete(TrialKey);
        Preferences.Set(FullScreenKey, _isFullScreen ? 1 : 0);
        if (_windowMode is { } window) StoreMode(WindowKey, window);
        if (_fullScreenMode is { } full) StoreMode(FullScreenModeKey, full);
    }

    internal static void Open(Window window) => _window = window;
    internal static void SetSize(int width, int height) => (_width, _height) = (width, height);

    private static void BeginTrial() => (_changedAt, _isOnTrial) = (Time.RealNow, true);

    private static void UseInWindow(DisplayMode mode)
    {
        _windowMode = mode;
        _window?.Resize(mode.Width, mode.Height);
    }

    private static void UseOnFullScreen(DisplayMode mode)
    {
        _fullScreenMode = mode;
        if (_window is null) return;
        // The window must give up its maximized size before the game goes back to full screen.
        if (_window.IsMaximized) _window.IsFullScreen = false;
        SDL_DisplayMode closest;
        var found = SDL_GetClosestFullscreenDisplayMode(_window.Display, mode.Width, mode.Height, mode.RefreshRate,
            true, &closest);
        if (!found) Log.Warning($"The display has no mode {mode}");
        SDL_SetWindowFullscreenMode(_window.Handle, found ? &closest : null);
    }

    private static void Forget()
    {
        Preferences.Delete(TrialKey);
        Preferences.Delete(FullScreenKey);
        StoreMode(WindowKey, default);
        StoreMode(FullScreenModeKey, default);
    }

    private static DisplayMode ReadMode(string key) => new(
        Preferences.GetInt(key + "width"), Preferences.GetInt(key + "height"), Preferences.GetFloat(key + "refreshRate"));

    private static void StoreMode(string key, DisplayMode mode)
    {
        Preferences.Set(key + "width", mode.Width);
        Preferences.Set(key + "height", mode.Height);
        Preferences.Set(key + "refreshRate", mode.RefreshRate);
    }

    private static List<DisplayMode> ListModes(Window window)
    {
        int count;
        var modes = new List<DisplayMode>();
        var found = SDL_GetFullscreenDisplayModes(window.Display, &count);
        for (var i = 0; i < count; i++)
        {
            var mode = new DisplayMode((int)(found[i]->w * found[i]->pixel_density), (int)(found[i]->h * found[i]->pixel_density),
                RateOf(found[i]));
            if (!modes.Contains(mode)) modes.Add(mode);
        }
        SDL_free(found);
        return modes;
    }

    /// <summary>Returns the refresh rate of a mode, or the usual one when the display doesn't tell it.</summary>
    private static float RateOf(SDL_DisplayMode* mode) => mode is null || mode->refresh_rate <= 0 ? UsualRate : mode->refresh_rate;
}
