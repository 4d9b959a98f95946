/*
 * Changes the layout of UI rectangles by writing their anchors, offsets and size deltas, and
 * measures where they end up on the screen or in the world. The enums name common anchor settings,
 * which the setters turn into pairs of numbers from 0 to 1 and pass to the overloads that write
 * them. Margins are signed views of OffsetMin and OffsetMax, relative to the anchors, so the same
 * margins describe another rectangle once the anchors differ. Measuring goes the other way: two
 * diagonal world corners are fetched, converted to pixels if needed, and joined into a Rect.
 * Nothing is cached, so each call reads the current layout.
 */
namespace CornerOffice.Framework;

public enum RectTransformHorizontalAnchor
{
    Left,
    Middle,
    Right,
    Stretch,
}

public enum RectTransformVerticalAnchor
{
    Top,
    Middle,
    Bottom,
    Stretch,
}

/// <summary>Sets anchors, margins and sizes of UI elements one side at a time, and finds their rectangles on the screen.</summary>
public static class RectTransformExtensions
{
    /// <summary>
    /// Translates the name into a minimum and maximum x for the overload with two numbers. Equal
    /// numbers pin the rectangle to one line of its parent, while 0 and 1 tie its sides to both
    /// edges. A value outside the enum matches no case and leaves the anchors as they are.
    /// </summary>
    public static void SetHorizontalAnchor(this RectTransform rect, RectTransformHorizontalAnchor anchor)
    {
        switch (anchor)
        {
            case RectTransformHorizontalAnchor.Left: rect.SetHorizontalAnchor(0, 0); break;
            case RectTransformHorizontalAnchor.Middle: rect.SetHorizontalAnchor(0.5f, 0.5f); break;
            case RectTransformHorizontalAnchor.Right: rect.SetHorizontalAnchor(1, 1); break;
            case RectTransformHorizontalAnchor.Stretch: rect.SetHorizontalAnchor(0, 1); break;
        }
    }

    public static void SetVerticalAnchor(this RectTransform rect, RectTransformVerticalAnchor anchor)
    {
        switch (anchor)
        {
            // The y axis points up, so the top is 1 and the bottom is 0, the reverse of the order
            // in which the enum lists them.
            case RectTransformVerticalAnchor.Top: rect.SetVerticalAnchor(1, 1); break;
            case RectTransformVerticalAnchor.Middle: rect.SetVerticalAnchor(0.5f, 0.5f); break;
            case RectTransformVerticalAnchor.Bottom: rect.SetVerticalAnchor(0, 0); break;
            case RectTransformVerticalAnchor.Stretch: rect.SetVerticalAnchor(0, 1); break;
        }
    }

    public static void SetAnchors(this RectTransform rect, RectTransformHorizontalAnchor horizontal, RectTransformVerticalAnchor vertical)
    {
        rect.SetHorizontalAnchor(horizontal);
        rect.SetVerticalAnchor(vertical);
    }

    /// <summary>
    /// Replaces just the x of both anchors and keeps their y, so the vertical setting survives.
    /// Both new values are computed before either property is assigned.
    /// </summary>
    public static void SetHorizontalAnchor(this RectTransform rect, float min, float max) =>
        (rect.AnchorMin, rect.AnchorMax) = (rect.AnchorMin.WithX(min), rect.AnchorMax.WithX(max));

    public static void SetVerticalAnchor(this RectTransform rect, float min, float max) =>
        (rect.AnchorMin, rect.AnchorMax) = (rect.AnchorMin.WithY(min), rect.AnchorMax.WithY(max));

    public static FloatRange GetHorizontalAnchor(this RectTransform rect) => new(rect.AnchorMin.X, rect.AnchorMax.X);
    public static FloatRange GetVerticalAnchor(this RectTransform rect) => new(rect.AnchorMin.Y, rect.AnchorMax.Y);
    /// <summary>
    /// Any difference between the anchors counts as stretched, not just the full span: 0.25 and
    /// 0.75 give true, 0.5 and 0.5 give false.
    /// </summary>
    public static bool IsStretchedHorizontally(this RectTransform rect) => rect.AnchorMin.X != rect.AnchorMax.X;
    public static bool IsStretchedVertically(this RectTransform rect) => rect.AnchorMin.Y != rect.AnchorMax.Y;

    public static float GetLeftMargin(this RectTransform rect) => rect.OffsetMin.X;
    /// <summary>
    /// OffsetMax is measured from the upper right anchor and is negative when the edge lies inside
    /// it. The sign is flipped so that a positive margin means inward on all sides: an OffsetMax.X
    /// of -20 is a right margin of 20.
    /// </summary>
    public static float GetRightMargin(this RectTransform rect) => -rect.OffsetMax.X;
    public static float GetTopMargin(this RectTransform rect) => -rect.OffsetMax.Y;
    public static float GetBottomMargin(this RectTransform rect) => rect.OffsetMin.Y;
    /// <summary>
    /// Passes the current offset of the opposite side along with the new one, so that only one edge
    /// is changed. The three setters below work the same way.
    /// </summary>
    public static void SetLeftMargin(this RectTransform rect, float margin) => rect.SetHorizontalOffsets(margin, rect.OffsetMax.X);
    public static void SetRightMargin(this RectTransform rect, float margin) => rect.SetHorizontalOffsets(rect.OffsetMin.X, -margin);
    public static void SetTopMargin(this RectTransform rect, float margin) => rect.SetVerticalOffsets(rect.OffsetMin.Y, -margin);
    public static void SetBottomMargin(this RectTransform rect, float margin) => rect.SetVerticalOffsets(margin, rect.OffsetMax.Y);

    /// <summary>
    /// Left and bottom go to OffsetMin unchanged, right and top go to OffsetMax negated. Margins of
    /// 10, 20, 5 and 15 give an OffsetMin of (10, 15) and an OffsetMax of (-20, -5).
    /// </summary>
    public static void SetMargins(this RectTransform rect, float left, float right, float top, float bottom) =>
        (rect.OffsetMin, rect.OffsetMax) = (new(left, bottom), new(-right, -top));

    /// <summary>Sets all margins. They are in the order left, right, top, bottom.</summary>
    public static void SetMargins(this RectTransform rect, Vector4 margins) => rect.SetMargins(margins.X, margins.Y, margins.Z, margins.W);

    /// <summary>Returns all margins, in the order left, right, top, bottom.</summary>
    public static Vector4 GetMargins(this RectTransform rect) =>
        new(rect.GetLeftMargin(), rect.GetRightMargin(), rect.GetTopMargin(), rect.GetBottomMargin());

    public static void SetLocalOffset(this RectTransform rect, Vector2 offset) => rect.AnchoredPosition = offset;
    public static void SetLocalOffsetX(this RectTransform rect, float offset) =>
        rect.AnchoredPosition = rect.AnchoredPosition.WithX(offset);
    public static void SetLocalOffsetY(this RectTransform rect, float offset) =>
        rect.AnchoredPosition = rect.AnchoredPosition.WithY(offset);
    public static Vector2 GetLocalOffset(this RectTransform rect) => rect.AnchoredPosition;
    public static float GetLocalOffsetX(this RectTransform rect) => rect.AnchoredPosition.X;
    public static float GetLocalOffsetY(this RectTransform rect) => rect.AnchoredPosition.Y;

    /// <summary>Sets <see cref="RectTransform.SizeDelta"/>, which is the whole size only if the rectangle isn't stretched.</summary>
    public static void SetLocalDimensions(this RectTransform rect, Vector2 dimensions) => rect.SizeDelta = dimensions;
    public static void SetLocalWidth(this RectTransform rect, float width) => rect.WidthDelta = width;
    public static void SetLocalHeight(this RectTransform rect, float height) => rect.HeightDelta = height;
    /// <summary>
    /// Reads the size of the actual rectangle, whereas the setters write the size delta. On a
    /// stretched rectangle, the value read back is therefore not the one that was set.
    /// </summary>
    public static Vector2 GetLocalDimensions(this RectTransform rect) => rect.Rect.Size;
    public static float GetLocalWidth(this RectTransform rect) => rect.Rect.Width;
    public static float GetLocalHeight(this RectTransform rect) => rect.Rect.Height;

    /// <summary>Returns the lower left corner in the parent's space.</summary>
    public static Vector2 GetLocalPosition(this RectTransform rect) =>
        rect.LocalPosition.ToVector2() - rect.Rect.Size.MultiplyComponentWise(rect.Pivot);

    /// <summary>Returns the rectangle in pixels of the window.</summary>
    public static Rect GetScreenSpaceRect(this RectTransform rect, Canvas canvas)
    {
        var (corner, opposite) = GetCorners(rect);
        return RectBetween(canvas.WorldSpaceToScreenSpace(corner), canvas.WorldSpaceToScreenSpace(opposite));
    }

    /// <summary>
    /// This and the next three methods compute the whole screen rectangle and return one part of
    /// it. A caller that needs several parts should call GetScreenSpaceRect once.
    /// </summary>
    public static Vector2 GetScreenSpacePosition(this RectTransform rect, Canvas canvas) => rect.GetScreenSpaceRect(canvas).Position;
    public static Vector2 GetScreenSpaceDimensions(this RectTransform rect, Canvas canvas) => rect.GetScreenSpaceRect(canvas).Size;
    public static float GetScreenSpaceWidth(this RectTransform rect, Canvas canvas) => rect.GetScreenSpaceRect(canvas).Width;
    public static float GetScreenSpaceHeight(this RectTransform rect, Canvas canvas) => rect.GetScreenSpaceRect(canvas).Height;

    /// <summary>Returns the rectangle in world space, without its z.</summary>
    public static Rect GetWorldSpaceRect(this RectTransform rect)
    {
        var (corner, opposite) = GetCorners(rect);
        return RectBetween(corner, opposite);
    }

    public static bool ContainsScreenSpacePoint(this RectTransform rect, Canvas canvas, Vector2 point) =>
        rect.GetScreenSpaceRect(canvas).Contains(point);

    /// <summary>Returns a pixel's position within the rectangle, from 0 to 1 on both axes.</summary>
    public static Vector2 GetNormalizedPositionOfScreenSpacePoint(this RectTransform rect, Canvas canvas, Vector2 point) =>
        rect.GetScreenSpaceRect(canvas).GetNormalizedPosition(point);

    /// <summary>Sets the width and height in pixels. The rectangle must not be stretched.</summary>
    public static void SetScreenSpaceDimensions(this RectTransform rect, Canvas canvas, Vector2 dimensions) =>
        rect.SetLocalDimensions(new(canvas.PixelsToCanvasUnits(dimensions.X), canvas.PixelsToCanvasUnits(dimensions.Y)));

    /// <summary>
    /// Converts pixels to canvas units, because the size delta is stored in those. As with both
    /// dimensions at once, the result is the full width only if the rectangle isn't stretched
    /// horizontally.
    /// </summary>
    public static void SetScreenSpaceWidth(this RectTransform rect, Canvas canvas, float width) =>
        rect.SetLocalWidth(canvas.PixelsToCanvasUnits(width));
    public static void SetScreenSpaceHeight(this RectTransform rect, Canvas canvas, float height) =>
        rect.SetLocalHeight(canvas.PixelsToCanvasUnits(height));

    /// <summary>
    /// The four corners are listed in order around the rectangle, so 0 and 2 lie diagonally
    /// opposite, beginning with the lower left. The buffer must hold four items and lives on the
    /// stack, so measuring allocates no array.
    /// </summary>
    private static (Vector3 corner, Vector3 opposite) GetCorners(RectTransform rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        return (corners[0], corners[2]);
    }

    /// <summary>
    /// The first point becomes the position as it is, and only the size is made positive, so it has
    /// to be the lower left one. Corners (10, 20) and (110, 60) give a position of (10, 20) and a
    /// size of 100 by 40.
    /// </summary>
    private static Rect RectBetween(Vector2 corner, Vector2 opposite) =>
        new(corner.X, corner.Y, MathF.Abs(opposite.X - corner.X), MathF.Abs(opposite.Y - corner.Y));
}
