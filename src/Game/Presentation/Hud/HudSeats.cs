namespace CornerOffice.Presentation;

/// <summary>The players share the bottom edge of the screen in equal seats, from the left in the order of the player list.</summary>
public static class HudSeats
{
    // What a touch screen's controls take of the bottom edge.
    private const float StickWidth = 400;
    private const float ButtonsWidth = 680;

    /// <summary>What its pause button takes of the top edge, from the left.</summary>
    private const float PauseWidth = 112;

    private const float SpecialWidth = 130;

    /// <summary>A seat's part of the screen's width.</summary>
    public static float Share => 1f / Math.Max(1, PlayerManager.PlayerCount);

    /// <summary>Several players have the special that they share in their midst: above their bars, it would hide fighters.</summary>
    public static bool HasSpecialBetween => PlayerManager.PlayerCount > 1 && SpecialAbilities.IsOn && JoyManager.instance == null;

    /// <summary>How far what stands in the upper left corner makes way for a touch screen's pause button.</summary>
    public static float RoomForPause => JoyManager.instance == null ? 0 : PauseWidth;

    private static int SeatsBeforeSpecial => (PlayerManager.PlayerCount + 1) / 2;

    /// <summary>
    /// Anchors a rectangle in the middle of a seat, also where the panel above it is magnified about its own middle. Answers the
    /// seat's width.
    /// </summary>
    public static float Place(RectTransform rect, int seat, float magnification = 1)
    {
        Anchor(rect, (seat + 0.5f) * Share, magnification);
        return ((RectTransform)rect.Parent!).Width * Share;
    }

    /// <summary>The same in what the special, or the stick and the buttons of a touch screen, leave of the bottom edge.</summary>
    public static float PlaceAtBottom(RectTransform rect, int seat, float magnification = 1)
    {
        var edge = ((RectTransform)rect.Parent!).Width;
        var (left, width) = MeasureSeats(edge);
        if (HasSpecialBetween && seat >= SeatsBeforeSpecial) left += SpecialWidth;
        Anchor(rect, (left + (seat + 0.5f) * width) / edge, magnification);
        return width;
    }

    /// <summary>The place of the special between the players, as a part of the bottom edge.</summary>
    public static float FindSpecialPlace(float edge) => (SeatsBeforeSpecial * MeasureSeats(edge).width + SpecialWidth / 2) / edge;

    /// <summary>Anchors a rectangle in the middle of the bottom edge, or of what the controls of a touch screen leave of it.</summary>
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
