namespace CornerOffice.Presentation;

/// <summary>
/// Something in front of the scene's own menu that players look at or answer, such as the pause menu, a question or a promotion. Only the
/// page on top has the players' cursors. A page below it can still place cursors; they appear there when it is on top again.
/// </summary>
public sealed class Page
{
    /// <summary>The scene's own menu. It is below all other pages, and has every control that belongs to none of them.</summary>
    private static readonly Page _ofScene = new([], order: 0) { LeavesPlayersOut = true };

    /// <summary>The open pages, except for the scene's own. The last one is on top.</summary>
    [PerRun] private static readonly List<Page> _open = [];

    private readonly Component[] _parts;
    private readonly int _order;

    private Page(Component[] parts, int order) => (_parts, _order) = (parts, order);

    /// <summary>The page on top, which is the scene's own if no other is open.</summary>
    public static Page Top
    {
        get
        {
            // Some pages leave with their scene, without being closed.
            _open.RemoveAll(static page => page._parts[0] == null);
            return _open.Count > 0 ? _open[^1] : _ofScene;
        }
    }

    /// <summary>
    /// Whether players with disabled cursors can't use the page (<see cref="PlayerUIController.SetDisabled"/>). All players can use the
    /// other pages.
    /// </summary>
    public bool LeavesPlayersOut { get; private init; }

    public bool IsOpen => this == _ofScene || _open.Contains(this);

    /// <summary>
    /// Opens a page, unless it is open already. It is above all pages that are drawn behind it. If it shares its canvas with others, it is
    /// above them.
    /// </summary>
    /// <param name="owner">The page, whose controls are below this object. The same object closes it.</param>
    /// <param name="furtherPart">An object with further controls of the page.</param>
    /// <param name="leavesPlayersOut">Whether players with disabled cursors can't use the page.</param>
    public static void Open(Component owner, Component? furtherPart = null, bool leavesPlayersOut = false)
    {
        if (Find(owner) is not null) return;
        var order = owner.GetComponentInParent<Canvas>()?.Order ?? 0;
        Component[] parts = furtherPart == null ? [owner] : [owner, furtherPart];
        var place = _open.FindLastIndex(page => page._order <= order) + 1;
        _open.Insert(place, new(parts, order) { LeavesPlayersOut = leavesPlayersOut });
        PlayerUIController.FollowTopPage();
    }

    /// <summary>Closes a page and all pages inside it. The cursors return to the page that is on top then.</summary>
    public static void Close(Component owner)
    {
        if (_open.RemoveAll(page => page._parts[0] != null && page._parts[0].Transform.IsChildOf(owner.Transform)) > 0)
            PlayerUIController.FollowTopPage();
    }

    public static bool IsOnTop(Component owner) => Top == Find(owner);

    /// <summary>Returns the page to which an object belongs.</summary>
    public static Page Of(Component part) =>
        _open.FindLast(page => Array.Exists(page._parts, whole => whole != null && part.Transform.IsChildOf(whole.Transform))) ?? _ofScene;

    private static Page? Find(Component owner) => _open.Find(page => page._parts[0] == owner);
}
