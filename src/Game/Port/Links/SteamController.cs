namespace CornerOffice.Port;

/// <summary>The client of the desktop store. This edition has none.</summary>
public sealed class SteamController : SingletonBehaviour<SteamController>
{
    public static bool Initialized => false;
}
