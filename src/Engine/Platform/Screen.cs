using SDL;
using static SDL.SDL3;

namespace CornerOffice.Engine;

/// <summary>A size and speed that the display can show.</summary>
public readonly record struct DisplayMode(int Width, int Height, float RefreshRate)
{
    public override string ToString() => FormattableString.Invariant($"{Width} × {Height} @ {RefreshRate:0.##} Hz");
}

/// <summary>The picture's size in pixels, and the modes of the display. Without a window it counts as 1920 × 1080.</summary>
public static unsafe class Screen
{
    private const string FullScreenKey = "Screen_fullScreen";
    private const string WidthKey = "Screen_width";
    private const string HeightKey = "Screen_height";
    private const string RefreshRateKey = "Screen_refreshRate";
    private const float UsualRate = 60;

    [PerRun] private static Window? _window;
    [PerRun] private static int _width = 1920;
    [PerRun] private static int _height = 1080;
    [PerRun] private static bool _isFullScreen;

    /// <summary>The modes of a display that a test makes up.</summary>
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
            Preferences.Set(FullScreenKey, value ? 1 : 0);
        }
    }

    /// <summary>What the player can choose from, the largest first; never empty.</summary>
    public static IReadOnlyList<DisplayMode> Modes
    {
        get
        {
            var modes = StageModes ?? (_window is null ? [] : ListModes(_window));
            return modes.Count > 0 ? modes : [Mode];
        }
    }

    /// <summary>The picture's size and the display's speed now.</summary>
    public static DisplayMode Mode => new(Width, Height, RateOf(_window is null ? null : SDL_GetCurrentDisplayMode(_window.Display)));

    /// <summary>Shows a picture of this size, in the window or on the full screen.</summary>
    public static void SetMode(DisplayMode mode, bool fullScreen)
    {
        SetSize(mode.Width, mode.Height);
        Preferences.Set(WidthKey, mode.Width);
        Preferences.Set(HeightKey, mode.Height);
        Preferences.Set(RefreshRateKey, mode.RefreshRate);
        if (_window is null || !fullScreen)
        {
            IsFullScreen = fullScreen;
            _window?.Resize(mode.Width, mode.Height);
            return;
        }
        SDL_DisplayMode closest;
        var found = SDL_GetClosestFullscreenDisplayMode(_window.Display, mode.Width, mode.Height, mode.RefreshRate,
            true, &closest);
        if (!found) Log.Warning($"The display has no mode {mode}");
        SDL_SetWindowFullscreenMode(_window.Handle, found ? &closest : null);
        IsFullScreen = true;
    }

    /// <summary>Shows the picture as it was last chosen. A mode that this display lacks is left out.</summary>
    internal static void Restore()
    {
        var mode = new DisplayMode(Preferences.GetInt(WidthKey), Preferences.GetInt(HeightKey), Preferences.GetFloat(RefreshRateKey));
        var fullScreen = Preferences.GetInt(FullScreenKey) > 0;
        if (Modes.Contains(mode)) SetMode(mode, fullScreen);
        else if (fullScreen) IsFullScreen = true;
    }

    internal static void Open(Window window) => _window = window;
    internal static void SetSize(int width, int height) => (_width, _height) = (width, height);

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

    /// <summary>Not every display tells it.</summary>
    private static float RateOf(SDL_DisplayMode* mode) => mode is null || mode->refresh_rate <= 0 ? UsualRate : mode->refresh_rate;
}
