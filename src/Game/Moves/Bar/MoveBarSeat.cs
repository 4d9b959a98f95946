namespace CornerOffice.Moves;

/// <summary>
/// Arranges the rows of one player's move cards in that player's part of the screen. If there are too many cards, they get smaller. While
/// a player makes a choice, such as in the upgrade menu, the cards are raised. They are then put into two lines if that leaves them
/// larger.
/// </summary>
public sealed class MoveBarSeat : UIComponent
{
    private const int AllInOneLine = 1000;

    /// <summary>The scale of cards in two lines. Together, the two lines are about a tenth taller than one line at full size.</summary>
    private const float TwoLineScale = 0.55f;

    /// <summary>The space between the cards of two players.</summary>
    [Authored] private float _margin = 28;

    private readonly List<MoveListUIHolder> _rows = [];

    protected override void OnCreate() => _rows.AddRange(GetComponentsInChildren<MoveListUIHolder>(includeInactive: true));

    protected override void OnLateFrame()
    {
        if (_rows[0].AssociatedPlayer is not { } player) return;
        var bar = (RectTransform)Transform.Parent!;
        var magnification = bar.LocalScale.X;
        var seat = PlayerManager.AllPlayers.IndexOf(player);

        // Raised cards keep their size even if the bar is enlarged, because the upgrade menu leaves no room for larger ones. They can
        // take up the whole seat, because the controls of a touch screen are only at the bottom edge.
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
            row.UIListParent.Columns = isBroken ? row.MoveUIList.Count / 2 + 1 : AllInOneLine;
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
