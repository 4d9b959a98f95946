namespace CornerOffice.Port;

/// <summary>The desktop store's client. This edition has none.</summary>
public sealed class SteamController : SingletonBehaviour<SteamController>
{
    public static bool Initialized => false;
}
