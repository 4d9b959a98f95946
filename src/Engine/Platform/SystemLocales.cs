using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace CornerOffice.Engine;

/// <summary>The languages that the player has chosen for the system.</summary>
internal static class SystemLocales
{
    /// <summary>
    /// Returns locales such as <c>zh_CN.UTF-8</c> or <c>zh</c>, the preferred one first. Returns none if the system names no language.
    /// </summary>
    public static string[] Find() => OperatingSystem.IsLinux() ? ReadVariables() : AskSystem();

    private static string[] ReadVariables()
    {
        var locale = Variable("LC_ALL") ?? Variable("LC_MESSAGES") ?? Variable("LANG") ?? "C";

        // In the C locale, programs don't translate their texts, even if there is a list of languages.
        if (locale.Split('.')[0] is "C" or "POSIX") return [];
        return (Variable("LANGUAGE") ?? locale).Split(':');
    }

    /// <summary>Returns the value of a variable, or null if it is empty or unset.</summary>
    private static string? Variable(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;

    private static unsafe string[] AskSystem()
    {
        var locales = SDL_GetPreferredLocales(null);
        var code = locales == null || locales[0] == null ? null : Marshal.PtrToStringUTF8((nint)locales[0]->language);
        SDL_free(locales);
        return code is null ? [] : [code];
    }
}
