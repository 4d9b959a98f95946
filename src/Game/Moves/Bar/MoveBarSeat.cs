namespace CornerOffice.Moves;

/// <summary>
/// Keeps one player's rows side by side in that player's part of the screen. Too many cards shrink while they are lowered, and
/// break into two lines while they are lifted.
/// </summary>
public sealed class MoveBarSeat : UIComponent
{
    private const int Unbroken = 1000;

    /// <summary>Kept free between two players' cards.</summary>
    [Authored] private float _margin = 28;

    private readonly List<MoveListUIHolder> _rows = [];

    protected override void OnCreate() => _rows.AddRange(GetComponentsInChildren<MoveListUIHolder>(includeInactive: true));

    protected override void OnLateFrame()
    {
        if (_rows[0].AssociatedPlayer is not { } player) return;
        var bar = (RectTransform)Transform.Parent!;
        var magnification = bar.LocalScale.X;
        HudSeats.Place(RectTransform, PlayerManager.AllPlayers.IndexOf(player), magnification);

        // Lifted cards keep their own size and height, also on an enlarged bar.
        var isLifted = _rows[0].IsMovedUp;
        var room = bar.Width * HudSeats.Share - _margin;
        var width = 0f;
        foreach (var row in _rows) width += Fit(row, room);
        var scale = MathF.Min(isLifted ? 1 : magnification, room / MathF.Max(1, width)) / magnification;
        if (Transform.LocalScale.X != scale) Transform.LocalScale = new(scale, scale, 1);
    }

    /// <summary>Answers the width that the row takes.</summary>
    private static float Fit(MoveListUIHolder row, float room)
    {
        var grid = row.UIListParent;
        var fitting = (int)((room - 2 * grid.Padding + grid.Spacing) / (grid.CellSize.X + grid.Spacing));
        grid.Columns = row.IsMovedUp ? Math.Max(fitting, (row.MoveUIList.Count + 1) / 2) : Unbroken;
        // A second line hangs below the first, and leaves the room above to the mutation's panel.
        var hanging = row.MoveUIList.Count > grid.Columns ? grid.CellSize.Y + grid.Spacing : 0;
        var pivot = new Vector2(0.5f, hanging / (hanging + grid.CellSize.Y + 2 * grid.Padding));
        if (grid.RectTransform.Pivot != pivot) grid.RectTransform.Pivot = pivot;
        var width = row.GameObject.ActiveSelf && row.MoveUIList.Count > 0 ? grid.RectTransform.Width : 0;
        if (row.RectTransform.Width != width) row.RectTransform.Width = width;
        return width;
    }
}
