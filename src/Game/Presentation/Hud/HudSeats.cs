namespace CornerOffice.Presentation;

/// <summary>
/// Divides the width of the screen into equal seats, one for each player, from left to right in the order of the player list.
/// </summary>
public static class HudSeats
{
    // Widths that the controls of a touch screen take up at the bottom edge.
    private const float StickWidth = 400;
    private const float ButtonsWidth = 680;

    /// <summary>The width that the pause button of a touch screen takes up at the left of the top edge.</summary>
    private const float PauseWidth = 112;

    private const float SpecialWidth = 130;

    /// <summary>The fraction of the screen's width that each seat gets.</summary>
    public static float Share => 1f / Math.Max(1, PlayerManager.PlayerCount);

    /// <summary>
    /// Whether the special ability that all players share is shown in the middle, between their seats. Above their bars, it would hide
    /// fighters.
    /// </summary>
    public static bool HasSpecialBetween => PlayerManager.PlayerCount > 1 && SpecialAbilities.IsOn && JoyManager.instance == null;

    /// <summary>
    /// How far elements in the upper left corner must move aside for the pause button of a touch screen. 0 if there is no such button.
    /// </summary>
    public static float RoomForPause => JoyManager.instance == null ? 0 : PauseWidth;

    private static int SeatsBeforeSpecial => (PlayerManager.PlayerCount + 1) / 2;

    /// <summary>
    /// Anchors a rectangle in the middle of a seat and returns the seat's width. If the parent of the rectangle is scaled around its own
    /// center, <paramref name="magnification"/> must be that scale.
    /// </summary>
    public static float Place(RectTransform rect, int seat, float magnification = 1)
    {
        Anchor(rect, (seat + 0.5f) * Share, magnification);
        return ((RectTransform)rect.Parent!).Width * Share;
    }

    /// <summary>
    /// Like <see cref="Place"/>, but for a rectangle right at the bottom edge. The shared special ability and the controls of a touch
    /// screen take up some of that edge, so the seats can be narrower there.
    /// </summary>
    public static float PlaceAtBottom(RectTransform rect, int seat, float magnification = 1)
    {
        var edge = ((RectTransform)rect.Parent!).Width;
        var (left, width) = MeasureSeats(edge);
        if (HasSpecialBetween && seat >= SeatsBeforeSpecial) left += SpecialWidth;
        Anchor(rect, (left + (seat + 0.5f) * width) / edge, magnification);
        return width;
    }

    /// <summary>
    /// Returns the position of the shared special ability between the players, as a fraction of the bottom edge from 0 to 1. The width of
    /// that edge is <paramref name="edge"/>.
    /// </summary>
    public static float FindSpecialPlace(float edge) => (SeatsBeforeSpecial * MeasureSeats(edge).width + SpecialWidth / 2) / edge;

    /// <summary>Anchors a rectangle in the middle of the bottom edge, or between the controls of a touch screen.</summary>
    public static void PlaceInMiddle(RectTransform rect)
    {
        var edge = ((RectTransform)rect.Parent!).Width;
        Anchor(rect, JoyManager.instance == null ? 0.5f : (edge + StickWidth - ButtonsWidth) / 2 / edge, magnification: 1);
    }

    private static (float left, float width) MeasureSeats(float edge)
    {
        if (JoyManager.instance != null) return (StickWidth, (edge - StickWidth - ButtonsWidth) * Share);
        return (0, (HasSpecialBetween ? edge - SpecialWidth : edge) * Share);
    }

    private static void Anchor(RectTransform rect, float place, float magnification)
    {
        var anchor = new Vector2(0.5f + (place - 0.5f) / magnification, 0);
        if (rect.AnchorMin != anchor) rect.AnchorMin = rect.AnchorMax = anchor;
    }
}
