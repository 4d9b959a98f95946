namespace CornerOffice.Port;

/// <summary>
/// Adds the touch controls to each level. On a phone, they are always there. On other devices, they appear once the main player touches the
/// screen, and are removed when that player uses the keys or a pad.
/// </summary>
public sealed class TouchControls : Behaviour
{
    [Authored, Template] private JoyManager _controlsPrefab = null!;

    private static bool IsPhone => GameSettings.AppInfo.Platform == EPlatform.Phone;

    protected override void OnFrame()
    {
        if (!PauseMenu.HasInstance || PauseMenu.IsPaused || PlayerManager.Main is not { Input: var input }) return;
        if (JoyManager.instance == null && (IsPhone || input.LastInputWasTouch)) Instantiate(_controlsPrefab);
        else if (JoyManager.instance != null && !IsPhone && !input.LastInputWasPointer) Destroy(JoyManager.instance.GameObject);
    }
}
