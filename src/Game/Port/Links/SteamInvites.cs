namespace CornerOffice.Port;

/// <summary>Invitations through the desktop store.</summary>
public sealed class SteamInvites : SingletonBehaviour<SteamInvites>
{
    /// <summary>Without the store's client nobody can be invited.</summary>
    public void StartRemotePlayInviteFlow() { }
}
