namespace CornerOffice.Presentation;

/// <summary>The players share the bottom edge of the screen in equal seats, from the left in the order of the player list.</summary>
public static class HudSeats
{
    // What a touch screen's controls take of the bottom edge.
    private const float StickWidth = 400;
    private const float ButtonsWidth = 680;

    /// <summary>A seat's part of the screen's width.</summary>
    public static float Share => 1f / Math.Max(1, PlayerManager.PlayerCount);

    /// <summary>Left free in the middle between two players, for the special that they share: above their bars, it would hide fighters.</summary>
    public static float SharedWidth => PlayerManager.PlayerCount == 2 && JoyManager.instance == null ? 130 : 0;

    /// <summary>
    /// Anchors a rectangle in the middle of a seat, also where the panel above it is magnified about its own middle. Answers the
    /// seat's width.
    /// </summary>
    public static float Place(RectTransform rect, int seat, float magnification = 1)
    {
        Anchor(rect, (seat + 0.5f) * Share, magnification);
        return ((RectTransform)rect.Parent!).Width * Share;
    }

    /// <summary>The same between the stick and the buttons of a touch screen, if they are shown.</summary>
    public static float PlaceClearOfThumbs(RectTransform rect, int seat, float magnification = 1)
    {
        if (JoyManager.instance == null) return Place(rect, seat, magnification);
        var edge = ((RectTransform)rect.Parent!).Width;
        var width = (edge - StickWidth - ButtonsWidth) * Share;
        Anchor(rect, (StickWidth + (seat + 0.5f) * width) / edge, magnification);
        return width;
    }

    /// <summary>Anchors a rectangle in the middle of the bottom edge, or of what the controls of a touch screen leave of it.</summary>
    public static void PlaceInMiddle(RectTransform rect)
    {
        var edge = ((RectTransform)rect.Parent!).Width;
        Anchor(rect, JoyManager.instance == null ? 0.5f : (edge + StickWidth - ButtonsWidth) / 2 / edge, magnification: 1);
    }

    private static void Anchor(RectTransform rect, float place, float magnification)
    {
        var anchor = new Vector2(0.5f + (place - 0.5f) / magnification, 0);
        if (rect.AnchorMin != anchor) rect.AnchorMin = rect.AnchorMax = anchor;
    }
}
