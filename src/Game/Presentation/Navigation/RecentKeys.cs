namespace CornerOffice.Presentation;

/// <summary>What was pressed just before a page came up, and what that says about the player who looks at it.</summary>
public static class RecentKeys
{
    private const float Seconds = 1.5f;

    private static readonly EControl[] _menuControls =
        [EControl.Left, EControl.Right, EControl.Up, EControl.Down, EControl.Submit, EControl.Pause];

    /// <summary>Menus have no use for some of them: somebody hammers whatever lies under their hands.</summary>
    public static bool AreHammered => !Find().TrueForAll(WorksMenus);

    public static List<Key> Find() => [.. Enum.GetValues<Key>().Where(static key => Time.RealNow - Input.PressedAt(key) < Seconds)];

    private static bool WorksMenus(Key key) => PlayerManager.AllPlayers.Exists(player =>
        player.Input.ControlSet.CurrentKeyboardMapping is { } keys
        && Array.Exists(_menuControls, control => keys.For(control).Contains(key)));
}
