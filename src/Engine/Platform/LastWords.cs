using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace CornerOffice.Engine;

/// <summary>
/// Tells the player why the game can't go on, in the terminal and in a box. Both languages are written here, because the game's texts may
/// be missing. If the library that opens windows is missing, the box comes from the operating system.
/// </summary>
internal static class LastWords
{
    public const string Incomplete = """
        Files of the game are missing. Please unpack the whole folder, and start the game in there.
        游戏缺少文件。请先解压整个文件夹，再从里面启动游戏。
        """;

    private const string Crashed = """
        The game has crashed.
        游戏崩溃了。
        """;

    private const uint ErrorIcon = 0x10;

    /// <summary>Programs of macOS and of Linux desktops that show a text in a box, with their arguments before the text.</summary>
    private static readonly string[][] _boxes =
    [
        ["osascript", "-e", "on run argv", "-e", "display alert (item 1 of argv)", "-e", "end run"],
        ["zenity", "--error", "--no-markup", "--text"],
        ["kdialog", "--error"],
        ["xmessage", "-center"],
    ];

    public static string After(Exception crash, string logPath)
    {
        var isIncomplete = false;
        for (var error = crash; error is not null; error = error.InnerException) isIncomplete |= error is DllNotFoundException;
        var words = isIncomplete ? Incomplete : Crashed;

        // Where nothing can be written, there is no log.
        if (!File.Exists(logPath)) return $"{words}\n\n{crash.Message}";
        return $"""
            {words}

            What happened is written here:
            具体原因记录在这里：
            {logPath}
            """;
    }

    public static unsafe void Show(string title, string words)
    {
        try
        {
            Console.Error.WriteLine(words);
        }
        catch (IOException)
        {
            // Without a terminal, there is nothing to write to.
        }
        try
        {
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, words, null);
        }
        catch (DllNotFoundException)
        {
            if (OperatingSystem.IsWindows()) _ = MessageBoxW(0, words, title, ErrorIcon);
            else _ = _boxes.Any(box => TryShow(box, words));
        }
    }

    private static bool TryShow(string[] box, string words)
    {
        try
        {
            using var shown = Process.Start(box[0], [.. box[1..], words]);
            shown.WaitForExit();
            return shown.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    [DllImport("user32", CharSet = CharSet.Unicode)]
    private static extern int MessageBoxW(nint owner, string words, string title, uint kind);
}
