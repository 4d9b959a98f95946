using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace CornerOffice.Engine;

/// <summary>The window with its OpenGL 3.3 context, or a surface that nobody sees. Only the thread that opened it may use it.</summary>
internal sealed unsafe class Window : IDisposable
{
    public delegate void EventHandler(in SDL_Event happened);

    /// <summary>Pixels that are kept free for the system's title bar and borders.</summary>
    private const int FrameSize = 40;

    private const int IconSize = 128;

    /// <summary>The longest time, in milliseconds, to wait for the system's window manager.</summary>
    private const int LongestAnswer = 500;

    /// <summary>The longest time, in milliseconds, until the game checks again whether it was told to end.</summary>
    private const int LongestRest = 500;

    private readonly SDL_GLContextState* _context;
    private readonly bool _isOffscreen;
    private bool _wasClosed;

    /// <summary>Whether the window was maximized before it went to full screen, and will be again.</summary>
    private bool _isMaximizedInWindow;

    /// <summary>
    /// Opens a window. It draws offscreen if the caller asks for it, or if the environment variable <c>SDL_VIDEO_DRIVER</c> is
    /// <c>offscreen</c>.
    /// </summary>
    public Window(string title, int width, int height, bool offscreen = false)
    {
        _isOffscreen = offscreen;
        StartVideo(offscreen);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        // The window needs no depth buffer, because the scene is drawn to a target that has one. Software rendering fills rectangles
        // faster without it.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        var flags =
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        var isMaximized = !TryFit(SDL_GetPrimaryDisplay(), ref width, ref height);
        if (isMaximized && Screen.BeginsFull) _isMaximizedInWindow = true;
        else if (isMaximized) flags |= SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
        // Without a working OpenGL driver, the X server reports errors here.
        using var tolerated = new ToleratedXErrors();
        Handle = SDL_CreateWindow(title, width, height, flags);
        if (Handle == null) throw Failure("No window could be opened", "无法打开游戏窗口。");
        _context = SDL_GL_CreateContext(Handle);
        if (_context == null) throw Failure("The graphics driver offers no OpenGL 3.3", "显卡驱动不支持 OpenGL 3.3。");
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        ReadSize();
    }

    /// <summary>Raised for every event of the system, in order, while <see cref="PumpEvents"/> runs.</summary>
    public event EventHandler? Happened;

    public GL Gl { get; }
    public SDL_Window* Handle { get; }
    public SDL_DisplayID Display => SDL_GetDisplayForWindow(Handle);

    /// <summary>Whether the window can be seen, which it can't while it is minimized.</summary>
    public bool IsVisible =>
        (SDL_GetWindowFlags(Handle) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN)) == 0;

    /// <summary>
    /// Whether the display is gone, for example because the player's session has ended. The system then tells the program to quit,
    /// although nobody has closed the window.
    /// </summary>
    public bool HasLostDisplay { get; private set; }

    /// <summary>The width in pixels.</summary>
    public int Width { get; private set; }

    /// <summary>The height in pixels.</summary>
    public int Height { get; private set; }

    public bool IsFullScreen
    {
        get => (SDL_GetWindowFlags(Handle) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set
        {
            if (value && !IsFullScreen) PrepareFullScreen();
            SDL_SetWindowFullscreen(Handle, value);
            SDL_SyncWindow(Handle);
            if (!value && _isMaximizedInWindow)
            {
                _isMaximizedInWindow = false;
                SDL_MaximizeWindow(Handle);
                SDL_SyncWindow(Handle);
            }
            ReadSize();
        }
    }

    /// <summary>Whether the window is maximized. In full screen, this is its state from before.</summary>
    public bool IsMaximized =>
        IsFullScreen ? _isMaximizedInWindow : (SDL_GetWindowFlags(Handle) & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0;

    /// <summary>Whether showing a picture waits for the next refresh of the display.</summary>
    public bool VerticalSync
    {
        set => SDL_GL_SetSwapInterval(value ? 1 : 0);
    }

    /// <summary>Sets the icon that the system shows beside the game's name.</summary>
    public void ShowIcon(IPicture icon)
    {
        using var bitmap = new SKBitmap(IconSize, IconSize, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            icon.Draw(canvas, IconSize);
        }
        fixed (SKColor* pixels = bitmap.Pixels)
        {
            var surface = SDL_CreateSurfaceFrom(IconSize, IconSize, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, (nint)pixels,
                IconSize * sizeof(SKColor));
            SDL_SetWindowIcon(Handle, surface);
            SDL_DestroySurface(surface);
        }
    }

    /// <summary>Gives the window's content a size in pixels. If the display has no room for it, the window is maximized.</summary>
    public void Resize(int width, int height)
    {
        var density = SDL_GetWindowPixelDensity(Handle);
        (width, height) = ((int)(width / density), (int)(height / density));
        var fits = TryFit(Display, ref width, ref height);
        if (IsMaximized && (!fits || !TryRestore())) return;
        SDL_SetWindowSize(Handle, width, height);
        SDL_SyncWindow(Handle);
        if (!fits) SDL_MaximizeWindow(Handle);
        SDL_SyncWindow(Handle);
        ReadSize();
    }

    /// <summary>Handles what has happened since the last call. While sound starts or ends, this is left to a later call.</summary>
    public void PumpEvents()
    {
        if (!SoundSubsystem.TryBeginEvents()) return;
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
        {
            if (happened.Type == SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED) ReadSize();
            if (happened.Type == SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED) _wasClosed = true;
            if (happened.Type == SDL_EventType.SDL_EVENT_QUIT && !_wasClosed) HasLostDisplay = true;
            Happened?.Invoke(in happened);
        }
        SoundSubsystem.EndEvents();
    }

    /// <summary>Waits for an event while the game stands still. Returns false if there was none for a while.</summary>
    public bool AwaitEvent()
    {
        if (!SoundSubsystem.TryBeginEvents()) return false;
        var hasHappened = SDL_WaitEventTimeout(null, LongestRest);
        SoundSubsystem.EndEvents();
        return hasHappened;
    }

    public void Present() => SDL_GL_SwapWindow(Handle);

    public void Dispose()
    {
        // After the display is lost, closing the window could make SDL wait for ever. This process would then never end, and as long as it
        // runs, the player can't start the game again.
        if (HasLostDisplay) return;
        Gl.Dispose();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(Handle);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private static void StartVideo(bool offscreen)
    {
        if (offscreen) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw Failure("There is no display to play on", "没有可以显示游戏的屏幕。");
    }

    /// <summary>Returns whether a window of this size, with its frame, fits on the display. If not, the size is reduced.</summary>
    private bool TryFit(SDL_DisplayID display, ref int width, ref int height)
    {
        SDL_Rect room;
        if (_isOffscreen || !SDL_GetDisplayUsableBounds(display, &room)) return true;
        var fits = width + FrameSize <= room.w && height + FrameSize <= room.h;
        (width, height) = (Math.Min(width, room.w), Math.Min(height, room.h));
        return fits;
    }

    /// <summary>
    /// Remembers whether the window is maximized. If a display mode is set for full screen, the window must be restored first, because
    /// the mode may have another size. If the window can't be restored, the mode isn't used.
    /// </summary>
    private void PrepareFullScreen()
    {
        _isMaximizedInWindow |= IsMaximized;
        if (IsMaximized && SDL_GetWindowFullscreenMode(Handle) != null && !TryRestore()) SDL_SetWindowFullscreenMode(Handle, null);
    }

    /// <summary>
    /// Ends the maximized state of the window. Returns false if the system hasn't done so within half a second. The caller must then keep
    /// the window's size, because some systems end a program that draws a maximized window in another size.
    /// </summary>
    private bool TryRestore()
    {
        SDL_RestoreWindow(Handle);
        for (var waited = 0; IsMaximized && waited < LongestAnswer; waited += 10)
        {
            SDL_SyncWindow(Handle);
            SDL_Delay(10);
            if (!SoundSubsystem.TryBeginEvents()) continue;
            SDL_PumpEvents();
            SoundSubsystem.EndEvents();
        }
        return !IsMaximized;
    }

    private void ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(Handle, &width, &height);
        (Width, Height) = (width, height);
    }

    /// <summary>Returns an error with the message in both languages, because the player's language may not be known this early.</summary>
    private static InvalidOperationException Failure(string english, string chinese) => new($"{english}: {SDL_GetError()}\n{chinese}");
}
