namespace CornerOffice.Presentation;

/// <content>Finds a free position for the words, so that they don't cover signs, prompts or older notes.</content>
public sealed partial class PickUpNote
{
    private const float LineHeight = 0.65f;
    private const float GlideSpeed = 14;

    /// <summary>How far the words can move below their usual position. Any lower, they would cover the hero's face.</summary>
    private const float LongestDrop = 0.8f;

    /// <summary>
    /// The free space beside the words, as a fraction of the view's width. The words need it because they bounce when they appear.
    /// </summary>
    private const float MarginShare = 0.025f;

    /// <summary>The gap between the words and other texts, as a fraction of the view's height.</summary>
    private const float GapShare = 0.004f;

    /// <summary>The areas of the view that other texts cover.</summary>
    [PerRun] private static readonly List<Rect> _taken = [];

    /// <summary>The area of the view that the words cover. The view is 1 wide and 1 high.</summary>
    private Rect _area;

    /// <summary>How far the words are above their usual position. Null before they are shown.</summary>
    private float? _rise;

    /// <summary>
    /// Returns the area for the words. It avoids other texts if there is room, and stays between the left and right edges of the view.
    /// </summary>
    private Rect FindRoom(Camera camera, Vector3 placeInView, float scale)
    {
        var corner = camera.ViewportToWorldPoint(new(0, 0, DistanceFromCamera));
        var viewWidth = Vector3.Distance(corner, camera.ViewportToWorldPoint(new(1, 0, DistanceFromCamera)));
        var viewHeight = Vector3.Distance(corner, camera.ViewportToWorldPoint(new(0, 1, DistanceFromCamera)));
        var halfWidth = _words.Dimensions.X * scale / viewWidth / 2 + MarginShare;
        var middle = Mathf.Clamp(placeInView.X, halfWidth, MathF.Max(halfWidth, 1 - halfWidth));
        var height = LineHeight * scale / viewHeight;
        var usual = new Rect(middle - halfWidth, placeInView.Y - height / 2, 2 * halfWidth, height);

        ListTaken(camera);
        var rise = FindFreeBottom(usual, lowest: usual.YMin - LongestDrop * scale / viewHeight) - usual.YMin;
        _rise = _rise is { } before ? MathUtils.Approach(before, rise, GlideSpeed) : rise;
        return new(usual.X, usual.Y + _rise.Value, usual.Width, usual.Height);
    }

    /// <summary>
    /// Returns the lower edge of the free position that is nearest to the usual one, or of the usual one if nothing is free.
    /// </summary>
    private static float FindFreeBottom(Rect usual, float lowest)
    {
        if (IsFree(usual)) return usual.YMin;
        var nearest = float.PositiveInfinity;
        foreach (var area in _taken)
        {
            nearest = Choose(usual, nearest, area.YMax + GapShare);
            var under = area.YMin - GapShare - usual.Height;
            if (under >= lowest) nearest = Choose(usual, nearest, under);
        }
        return float.IsFinite(nearest) ? nearest : usual.YMin;
    }

    private static float Choose(Rect usual, float nearest, float bottom)
    {
        var isNearer = MathF.Abs(bottom - usual.YMin) < MathF.Abs(nearest - usual.YMin);
        return isNearer && IsFree(new(usual.X, bottom, usual.Width, usual.Height)) ? bottom : nearest;
    }

    private static bool IsFree(Rect place)
    {
        foreach (var area in _taken)
            if (area.Overlaps(place)) return false;
        return true;
    }

    private void ListTaken(Camera camera)
    {
        _taken.Clear();
        foreach (var older in _shown)
        {
            if (older == this) break;
            _taken.Add(older._area);
        }
        foreach (var sign in GuidingSign.Shown) _taken.Add(sign.FindAreaIn(camera));
        foreach (var prompt in KeptInSight.Shown)
            if (!IsOfNote(prompt)) _taken.Add(prompt.AreaInView);
    }

    private static bool IsOfNote(KeptInSight prompt)
    {
        foreach (var note in _shown)
            if (note._words.GameObject == prompt.GameObject) return true;
        return false;
    }
}
