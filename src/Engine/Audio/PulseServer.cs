using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>
/// The usual sound server of Linux. If it runs without any output, SDL ends the whole program while looking for an output. So the game
/// asks the server first.
/// </summary>
internal static unsafe class PulseServer
{
    private const string Library = "libpulse.so.0";
    private const int WithoutStartingIt = 1;
    private const int Ready = 4;
    private const int Running = 0;

    /// <summary>The server that tests use instead of a real one.</summary>
    [PerRun] internal static Server? StageServer;

    /// <summary>The beginning of what the server reports about itself.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct ServerInfo
    {
        public IntPtr UserName, HostName, Version, Name;
        public int SampleFormat, SampleRate, Channels;
        public IntPtr DefaultOutput, DefaultInput;
        public uint Cookie;
    }

    /// <summary>A running sound server.</summary>
    /// <param name="Cookie">A number that the server chooses when it starts. After a restart it is a different one.</param>
    public readonly record struct Server(uint Cookie, bool HasOutput);

    /// <summary>Returns the running server, or null if there is none. While the server hangs, this can take half a minute.</summary>
    public static Server? Find()
    {
        if (StageServer is not null || !OperatingSystem.IsLinux() || !NativeLibrary.TryLoad(Library, out _)) return StageServer;
        var loop = pa_mainloop_new();
        var context = pa_context_new(pa_mainloop_get_api(loop), "Corner Office");
        Server? found = null;
        if (pa_context_connect(context, IntPtr.Zero, WithoutStartingIt, IntPtr.Zero) >= 0) RequestInfo(loop, context, &found);
        pa_context_disconnect(context);
        pa_context_unref(context);
        pa_mainloop_free(loop);
        return found;
    }

    private static void RequestInfo(IntPtr loop, IntPtr context, Server?* found)
    {
        while (pa_context_get_state(context) < Ready) pa_mainloop_iterate(loop, waits: 1, IntPtr.Zero);
        if (pa_context_get_state(context) > Ready) return;
        var request = pa_context_get_server_info(context, &ReceiveInfo, (IntPtr)found);
        while (pa_operation_get_state(request) == Running) pa_mainloop_iterate(loop, waits: 1, IntPtr.Zero);
        pa_operation_unref(request);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void ReceiveInfo(IntPtr context, ServerInfo* server, IntPtr found)
    {
        if (server != null) *(Server?*)found = new(server->Cookie, server->DefaultOutput != IntPtr.Zero);
    }

    [DllImport(Library)] private static extern IntPtr pa_mainloop_new();
    [DllImport(Library)] private static extern IntPtr pa_mainloop_get_api(IntPtr loop);
    [DllImport(Library)] private static extern int pa_mainloop_iterate(IntPtr loop, int waits, IntPtr result);
    [DllImport(Library)] private static extern void pa_mainloop_free(IntPtr loop);
    [DllImport(Library)] private static extern IntPtr pa_context_new(IntPtr api, [MarshalAs(UnmanagedType.LPUTF8Str)] string name);
    [DllImport(Library)] private static extern int pa_context_connect(IntPtr context, IntPtr server, int flags, IntPtr spawning);
    [DllImport(Library)] private static extern int pa_context_get_state(IntPtr context);
    [DllImport(Library)] private static extern void pa_context_disconnect(IntPtr context);
    [DllImport(Library)] private static extern void pa_context_unref(IntPtr context);
    [DllImport(Library)] private static extern int pa_operation_get_state(IntPtr operation);
    [DllImport(Library)] private static extern void pa_operation_unref(IntPtr operation);

    [DllImport(Library)]
    private static extern IntPtr pa_context_get_server_info(
        IntPtr context, delegate* unmanaged[Cdecl]<IntPtr, ServerInfo*, IntPtr, void> hear, IntPtr finding);
}
