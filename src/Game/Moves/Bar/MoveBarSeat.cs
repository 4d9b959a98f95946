namespace CornerOffice.Moves;

/// <summary>
/// Keeps one player's rows side by side in that player's part of the screen. Too many cards shrink; lifted ones break into two
/// lines where that leaves them larger.
/// </summary>
public sealed class MoveBarSeat : UIComponent
{
    private const int Unbroken = 1000;

    /// <summary>At this scale two lines are as high as one at full size, which is all that the upgrade menu leaves free.</summary>
    private const float TwoLineScale = 0.55f;

    /// <summary>Kept free between two players' cards.</summary>
    [Authored] private float _margin = 28;

    private readonly List<MoveListUIHolder> _rows = [];

    protected override void OnCreate() => _rows.AddRange(GetComponentsInChildren<MoveListUIHolder>(includeInactive: true));

    protected override void OnLateFrame()
    {
        if (_rows[0].AssociatedPlayer is not { } player) return;
        var bar = (RectTransform)Transform.Parent!;
        var magnification = bar.LocalScale.X;
        var seat = PlayerManager.AllPlayers.IndexOf(player);

        // Lifted cards keep their own size and height, also on an enlarged bar. Up there no thumb is in the way.
        var isLifted = _rows[0].IsMovedUp;
        SetScale(Transform, isLifted ? 1 / magnification : 1);
        var width = isLifted
            ? HudSeats.Place(RectTransform, seat, magnification)
            : HudSeats.PlaceAtBottom(RectTransform, seat, magnification);
        var room = width - _margin;
        Fit(isLifted ? room : room / magnification, mayBreak: isLifted);
    }

    private void Fit(float room, bool mayBreak)
    {
        var oneLine = 0f;
        foreach (var row in _rows) oneLine += row.MoveUIList.Count * (row.UIListParent.CellSize.X + row.UIListParent.Spacing);
        var isBroken = mayBreak && oneLine * TwoLineScale > room;

        var width = 0f;
        foreach (var row in _rows)
        {
            row.UIListParent.Columns = isBroken ? row.MoveUIList.Count / 2 + 1 : Unbroken;
            width += WidthOfCards(row);
        }
        var scale = MathF.Min(isBroken ? TwoLineScale : 1, room / MathF.Max(1, width));
        foreach (var row in _rows)
        {
            SetScale(row.UIListParent.Transform, scale);
            if (row.RectTransform.Width != WidthOfCards(row) * scale) row.RectTransform.Width = WidthOfCards(row) * scale;
        }
    }

    private static float WidthOfCards(MoveListUIHolder row) => row.MoveUIList.Count > 0 ? row.UIListParent.RectTransform.Width : 0;

    private static void SetScale(Transform transform, float scale)
    {
        if (transform.LocalScale.X != scale) transform.LocalScale = new(scale, scale, 1);
    }
}
