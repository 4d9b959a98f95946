namespace CornerOffice.Port;

/// <summary>Invitations through the desktop store.</summary>
public sealed class SteamInvites : SingletonBehaviour<SteamInvites>
{
    /// <summary>Does nothing, because invitations need the store's client.</summary>
    public void StartRemotePlayInviteFlow() { }
}
