namespace CornerOffice.Port;

/// <summary>
/// A place at which a player could invite a friend through the desktop store. It shows no prompt, since there is no client for the store.
/// </summary>
public sealed class SteamRemotePlayZone : CharacterIntervalTrigger
{
    public override void OnShowPrompt(bool isVisible) { }
}
