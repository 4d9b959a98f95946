using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace CornerOffice.Engine;

/// <summary>
/// Lets the program go on after errors of the X server, which displays the windows on many Linux systems, until this is disposed. Without
/// it, such an error ends the program at once and without a message. Does nothing on other displays.
/// </summary>
internal readonly unsafe ref struct ToleratedXErrors : IDisposable
{
    private const string Library = "libX11.so.6";

    private readonly delegate* unmanaged[Cdecl]<IntPtr, IntPtr, int> _usualHandler;
    private readonly bool _isActive;

    public ToleratedXErrors()
    {
        _isActive = SDL_GetCurrentVideoDriver() == "x11";
        if (_isActive) _usualHandler = XSetErrorHandler(&Ignore);
    }

    public void Dispose()
    {
        if (_isActive) XSetErrorHandler(_usualHandler);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(IntPtr display, IntPtr error) => 0;

    [DllImport(Library)]
    private static extern delegate* unmanaged[Cdecl]<IntPtr, IntPtr, int> XSetErrorHandler(
        delegate* unmanaged[Cdecl]<IntPtr, IntPtr, int> handler);
}
