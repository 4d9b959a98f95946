namespace CornerOffice.Presentation;

/// <summary>
/// A page that opens in front of a scene's own menu, such as the pause menu, a question or a promotion. Only the page on top has the
/// players' cursors. The pages behind it can still move theirs, which appear once the page is on top again.
/// </summary>
public sealed class Page
{
    /// <summary>The scene's own menu. It is behind all other pages, and has every control that isn't on one of them.</summary>
    private static readonly Page _ofScene = new(null, null, 0) { LeavesPlayersOut = true };

    /// <summary>The open pages without <see cref="_ofScene"/>. The last one is on top.</summary>
    [PerRun] private static readonly List<Page> _open = [];

    private readonly Component? _owner;
    private readonly Component? _furtherPart;
    private readonly int _order;

    private Page(Component? owner, Component? furtherPart, int order) => (_owner, _furtherPart, _order) = (owner, furtherPart, order);

    /// <summary>The page on top, which is the scene's own menu if no other page is open.</summary>
    public static Page Top => OpenPages is [.., var last] ? last : _ofScene;

    /// <summary>Whether any page is open in front of the scene's own menu.</summary>
    public static bool IsAnyOpen => OpenPages.Count > 0;

    /// <summary>
    /// Whether the page is only for players whose cursors are enabled (<see cref="PlayerUIController.SetDisabled"/>). All other pages are
    /// for everybody.
    /// </summary>
    public bool LeavesPlayersOut { get; private init; }

    public bool IsOpen => this == _ofScene || OpenPages.Contains(this);

    private static List<Page> OpenPages
    {
        get
        {
            // A page that leaves with its scene isn't closed by anybody.
            _open.RemoveAll(static page => page._owner == null);
            return _open;
        }
    }

    /// <summary>
    /// Opens a page, unless it is already open. It is in front of the pages on its canvas, and of those on canvases that are drawn earlier.
    /// </summary>
    /// <param name="owner">The object to which the page's controls belong. The page is closed with the same object.</param>
    /// <param name="furtherPart">Another object with controls of the page.</param>
    /// <param name="leavesPlayersOut">Whether the page is only for players whose cursors are enabled.</param>
    public static void Open(Component owner, Component? furtherPart = null, bool leavesPlayersOut = false)
    {
        if (OpenPages.Exists(page => page._owner == owner)) return;
        var order = owner.GetComponentInParent<Canvas>()?.Order ?? 0;
        var index = OpenPages.FindLastIndex(page => page._order <= order) + 1;
        OpenPages.Insert(index, new(owner, furtherPart, order) { LeavesPlayersOut = leavesPlayersOut });
        PlayerUIController.FollowTopPage();
    }

    /// <summary>Closes a page and all pages that belong to it. The cursors return to the page that is on top then.</summary>
    public static void Close(Component owner)
    {
        if (OpenPages.RemoveAll(page => IsPartOf(page._owner!, owner)) > 0) PlayerUIController.FollowTopPage();
    }

    public static bool IsOnTop(Component owner) => Top._owner == owner;

    /// <summary>Returns the page to which a control or another object belongs.</summary>
    public static Page Of(Component part)
    {
        var pages = OpenPages;
        for (var i = pages.Count - 1; i >= 0; i--)
            if (IsPartOf(part, pages[i]._owner) || IsPartOf(part, pages[i]._furtherPart)) return pages[i];
        return _ofScene;
    }

    private static bool IsPartOf(Component part, Component? whole) => whole != null && part.Transform.IsChildOf(whole.Transform);
}
