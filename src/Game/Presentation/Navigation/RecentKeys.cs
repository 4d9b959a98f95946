namespace CornerOffice.Presentation;

/// <summary>Finds the keys that were pressed in the last moments, and whether they were pressed at random.</summary>
public static class RecentKeys
{
    private const float Seconds = 1.5f;

    private static readonly EControl[] _menuControls =
        [EControl.Left, EControl.Right, EControl.Up, EControl.Down, EControl.Submit, EControl.Pause];

    /// <summary>Whether keys are being pressed at random. This is assumed if any recent key does nothing in menus.</summary>
    public static bool AreHammered => !Find().TrueForAll(WorksMenus);

    public static List<Key> Find() => [.. Enum.GetValues<Key>().Where(static key => Time.RealNow - Input.PressedAt(key) < Seconds)];

    private static bool WorksMenus(Key key) => PlayerManager.AllPlayers.Exists(player =>
        player.Input.ControlSet.CurrentKeyboardMapping is { } keys
        && Array.Exists(_menuControls, control => keys.For(control).Contains(key)));
}
