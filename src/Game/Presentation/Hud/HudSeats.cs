namespace CornerOffice.Presentation;

/// <summary>The players share the bottom edge of the screen in equal seats, from the left in the order of the player list.</summary>
public static class HudSeats
{
    /// <summary>A seat's part of the screen's width.</summary>
    public static float Share => 1f / Math.Max(1, PlayerManager.PlayerCount);

    /// <summary>Anchors a rectangle in the middle of a seat, also where the panel above it is magnified about its own middle.</summary>
    public static void Place(RectTransform rect, int seat, float magnification = 1)
    {
        var anchor = new Vector2(0.5f + ((seat + 0.5f) * Share - 0.5f) / magnification, 0);
        if (rect.AnchorMin != anchor) rect.AnchorMin = rect.AnchorMax = anchor;
    }
}
