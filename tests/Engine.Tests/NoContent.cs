using System.Runtime.CompilerServices;

namespace CornerOffice.Engine.Tests;

/// <summary>Tests of what lies below the game begin without its content, which wants the game's own classes.</summary>
internal static class NoContent
{
    [ModuleInitializer]
    internal static void Begin() => Assets.Library = new(AppContext.BaseDirectory);
}
