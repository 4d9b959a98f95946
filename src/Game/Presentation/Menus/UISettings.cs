namespace CornerOffice.Presentation;

/// <summary>Settings that all menus share.</summary>
public sealed class UISettings : DataAsset
{
    [Template] public PlayerCursorObject PlayerCursorPrefab = null!;
    [Template] public PauseMenu pauseMenuPrefab = null!;

    // Web pages that open in the browser. The button of a page without an https address is hidden.
    public string storeAddress = "";
    public string communityAddress = "";

    public static bool IsOpenable(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme == Uri.UriSchemeHttps;

    public static void Open(string address)
    {
        if (IsOpenable(address)) Application.OpenLink(address);
    }
}
