namespace CornerOffice.Port;

/// <summary>Where a friend would be invited through the desktop store. Without its client there is nothing to prompt for.</summary>
public sealed class SteamRemotePlayZone : CharacterIntervalTrigger
{
    public override void OnShowPrompt(bool isVisible) { }
}
