namespace CornerOffice.Presentation;

/// <content>Finds room for the words: a hero who runs by takes them past signs, prompts and what others have picked up.</content>
public sealed partial class PickUpNote
{
    private const float LineHeight = 0.65f;
    private const float GlideSpeed = 14;

    /// <summary>So far under their usual place they hang over their taker's head, and not before the face.</summary>
    private const float LongestDrop = 0.8f;

    /// <summary>Of the picture's width: what stays free beside the words, which bounce into it when they appear.</summary>
    private const float MarginShare = 0.025f;

    /// <summary>Of the picture's height.</summary>
    private const float GapShare = 0.004f;

    /// <summary>What other words take of the picture, where these may not hang.</summary>
    [PerRun] private static readonly List<Rect> _taken = [];

    /// <summary>What it takes of the picture, whose width and height are 1.</summary>
    private Rect _area;

    /// <summary>How far over its usual place it hangs. Null before it has hung anywhere.</summary>
    private float? _rise;

    /// <summary>Never across an edge of the picture.</summary>
    private Rect FindRoom(Camera camera, Vector3 placeInView, float scale)
    {
        var corner = camera.ViewportToWorldPoint(new(0, 0, DistanceFromCamera));
        var pictureWidth = Vector3.Distance(corner, camera.ViewportToWorldPoint(new(1, 0, DistanceFromCamera)));
        var pictureHeight = Vector3.Distance(corner, camera.ViewportToWorldPoint(new(0, 1, DistanceFromCamera)));
        var halfWidth = _words.Dimensions.X * scale / pictureWidth / 2 + MarginShare;
        var middle = Mathf.Clamp(placeInView.X, halfWidth, MathF.Max(halfWidth, 1 - halfWidth));
        var height = LineHeight * scale / pictureHeight;
        var usual = new Rect(middle - halfWidth, placeInView.Y - height / 2, 2 * halfWidth, height);

        ListTaken(camera);
        var rise = FindFreeBottom(usual, lowest: usual.YMin - LongestDrop * scale / pictureHeight) - usual.YMin;
        _rise = _rise is { } before ? MathUtils.Approach(before, rise, GlideSpeed) : rise;
        return new(usual.X, usual.Y + _rise.Value, usual.Width, usual.Height);
    }

    /// <summary>The nearest free place over or under the usual one.</summary>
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
