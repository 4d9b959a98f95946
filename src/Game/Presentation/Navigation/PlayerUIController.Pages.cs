namespace CornerOffice.Presentation;

/// <content>
/// Moves the cursor between pages. It is always on the page on top (<see cref="Page.Top"/>), or nowhere if the player can't use that page.
/// </content>
public sealed partial class PlayerUIController
{
    /// <summary>Where the cursor appears on other pages once they are on top, or on this one once the player can use it.</summary>
    private readonly List<CursorPlace> _places = [];

    private Page _page = Page.Top;
    private bool _isDisabled;

    private sealed record CursorPlace(Page Page, Selectable Control, Transform? Container, bool IsFrozen);

    /// <summary>Whether the page on top isn't for this player, who then has no cursor.</summary>
    public bool Disabled => _isDisabled && Page.Top.LeavesPlayersOut;

    /// <summary>Removes all cursors from the page on top. Nothing in the game calls this, because each page removes its own.</summary>
    public static void DeleteAllPlayerCursors()
    {
        foreach (var player in PlayerManager.AllPlayers) player.UIController.DeleteCurrentCursor();
    }

    /// <summary>Removes all cursors from the page to which an object belongs. Other pages keep theirs.</summary>
    public static void DeleteAllPlayerCursors(Component page)
    {
        foreach (var player in PlayerManager.AllPlayers) player.UIController.DeleteCursor(page);
    }

    /// <summary>Moves all cursors to the page on top, if it has changed.</summary>
    internal static void FollowTopPage()
    {
        foreach (var player in PlayerManager.AllPlayers) player.UIController.FollowPage();
    }

    /// <summary>
    /// Takes the player's cursor away on pages that can leave players out (<see cref="Page.LeavesPlayersOut"/>), or gives it back.
    /// </summary>
    public void SetDisabled(bool setDisabled)
    {
        _isDisabled = setDisabled;
        FollowPage();
    }

    /// <summary>
    /// Removes the cursor from the page to which an object belongs, as <see cref="DeleteCurrentCursor"/> does. If the page is covered by
    /// another, the cursor won't appear there later.
    /// </summary>
    public void DeleteCursor(Component page)
    {
        var left = Page.Of(page);
        if (left == _page) DeleteCurrentCursor();
        _places.RemoveAll(place => place.Page == left);
    }

    /// <summary>
    /// Moves the cursor to the page on top, to the place where it was or where that page wants it. Does nothing if it is there already.
    /// </summary>
    private void FollowPage()
    {
        if (_page != Page.Top || Disabled) PutCursorAway();
        _page = Page.Top;
        _places.RemoveAll(static place => place.Control == null || !place.Page.IsOpen);
        if (Disabled) return;
        for (var i = 0; i < _places.Count; i++)
        {
            if (_places[i].Page != _page) continue;
            BringCursorBack(_places[i]);
            return;
        }
    }

    private void PutCursorAway()
    {
        if (CurrentSelection is { } control) Keep(new(_page, control, _onlyAllowContainer, _selectionFrozen));
        DeleteCurrentCursor();
    }

    private void Keep(CursorPlace kept)
    {
        _places.RemoveAll(place => place.Page == kept.Page);
        _places.Add(kept);
    }

    private void BringCursorBack(CursorPlace place)
    {
        _places.Remove(place);
        SetFocus(place.Control, place.Container.OrNull());
        _selectionFrozen = place.IsFrozen;
    }
}
