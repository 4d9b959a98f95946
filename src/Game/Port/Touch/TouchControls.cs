namespace CornerOffice.Port;

/// <summary>Gives every level that is played its touch controls: on a phone, or once a finger has touched the screen.</summary>
public sealed class TouchControls : Behaviour
{
    [Authored, Template] private JoyManager _controlsPrefab = null!;

    public static bool AreWanted => Input.HasBeenTouched || GameSettings.AppInfo.Platform == EPlatform.Phone;

    protected override void OnFrame()
    {
        if (!AreWanted || JoyManager.instance != null || !PauseMenu.HasInstance || PauseMenu.IsPaused) return;
        Instantiate(_controlsPrefab);
    }
}
