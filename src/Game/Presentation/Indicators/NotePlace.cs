namespace CornerOffice.Presentation;

/// <summary>
/// Finds a place on the screen for a note, beside or above the usual one. The note never covers earlier notes or signs that show the way.
/// It covers as few of the signs on the wall as possible, unless it would have to go too far.
/// </summary>
/// <param name="longestShift">How far the note can move to each side, as a share of its width.</param>
/// <param name="wayForSign">How far the note goes to leave one more sign on the wall uncovered, as a share of the view's height.</param>
public sealed class NotePlace(float longestShift, float wayForSign)
{
    private const float GlideSpeed = 14;

    /// <summary>
    /// The free space beside the note, as a share of the view's width. The note needs it because it bounces when it appears.
    /// </summary>
    private const float MarginShare = 0.02f;

    /// <summary>The gap between the note and other texts, as a share of the view's height.</summary>
    private const float GapShare = 0.006f;

    /// <summary>The upper edge of the room for notes, as a share of the view's height. The HUD is above it.</summary>
    private const float Top = 0.93f;

    /// <summary>Texts on things behind the lane are signs. Texts before it belong to fighters, blows and presents.</summary>
    private const float LeastDepthOfSigns = 0.3f;

    /// <summary>More than the cost of any place below the ceiling.</summary>
    private const float CostAboveCeiling = 100;

    private static readonly Rect _view = new(0, 0, 1, 1);

    /// <summary>The places of the notes that can be seen, the earliest first.</summary>
    [PerRun] private static readonly List<NotePlace> _inUse = [];

    /// <summary>The areas of the view that must stay free.</summary>
    [PerRun] private static readonly List<Rect> _taken = [];

    /// <summary>The areas of the view with signs on the wall.</summary>
    [PerRun] private static readonly List<Rect> _signsInView = [];

    /// <summary>The signs that were in the scene when the note appeared.</summary>
    private readonly List<Bounds> _signs = [];

    /// <summary>The number of notes that appeared earlier and could still be seen in the last frame.</summary>
    private int _earlierNotes;

    /// <summary>The way from the usual place to the chosen one.</summary>
    private Vector2 _wantedShift;

    /// <summary>The number of signs on the wall that the note covers at the chosen place.</summary>
    private int _covered;

    /// <summary>How far the note is from its usual place, while it glides to the chosen one.</summary>
    private Vector2 _shift;

    /// <summary>The area of the viewport that the note covers, from 0 to 1 on both axes.</summary>
    public Rect Area { get; private set; }

    /// <summary>
    /// Returns the area for a note that would usually cover <paramref name="usual"/>. The note stays where it is until something comes in
    /// its way, or an earlier note disappears. Then it glides to another place, or jumps there if it would cross another note.
    /// </summary>
    /// <param name="ceiling">
    /// The highest place for the note's lower edge, as a share of the view's height. The note goes higher only if every place below that
    /// is taken by other notes.
    /// </param>
    public Rect Find(Camera camera, Rect usual, float ceiling = 1)
    {
        var isNew = !_inUse.Contains(this);
        if (isNew)
        {
            _inUse.Add(this);
            FindSigns();
        }
        var earlierNotes = _inUse.IndexOf(this);
        var hasMoreRoom = earlierNotes < _earlierNotes;
        _earlierNotes = earlierNotes;
        usual = KeepInView(usual);
        ListTexts(camera);
        var current = Shift(usual, _wantedShift);
        if (isNew || hasMoreRoom || !IsFree(current) || CountCovered(current) > _covered)
        {
            var place = FindBest(usual, ceiling, camera.Aspect);
            (_wantedShift, _covered) = (place.Position - usual.Position, CountCovered(place));
        }
        var next = MathUtils.Approach(_shift, _wantedShift, GlideSpeed);
        _shift = !isNew && IsFree(Shift(usual, next)) ? next : _wantedShift;
        return Area = KeepInView(Shift(usual, _shift));
    }

    /// <summary>Must be called when the note disappears.</summary>
    public void Leave() => _inUse.Remove(this);

    private static Rect Shift(Rect area, Vector2 by) => new(area.Position + by, area.Size);

    private static Rect KeepInView(Rect area)
    {
        var x = Mathf.Clamp(area.X, MarginShare, MathF.Max(MarginShare, 1 - MarginShare - area.Width));
        return new(x, MathF.Min(area.Y, Top - area.Height), area.Width, area.Height);
    }

    /// <summary>Tries all places at which the note would be next to another text, and returns the usual place if none is free.</summary>
    private Rect FindBest(Rect usual, float ceiling, float aspect)
    {
        var (best, leastCost) = (usual, float.PositiveInfinity);
        TryHeights(usual.X);
        TryBeside(_taken);
        TryBeside(_signsInView);
        return best;

        void TryBeside(List<Rect> texts)
        {
            foreach (var text in texts)
            {
                TryHeights(text.XMin - GapShare - usual.Width);
                TryHeights(text.XMax + GapShare);
            }
        }

        void TryHeights(float x)
        {
            if (MathF.Abs(x - usual.X) > longestShift * usual.Width) return;
            Try(x, usual.Y);
            foreach (var text in _taken) Try(x, text.YMax + GapShare);
            foreach (var text in _signsInView) Try(x, text.YMax + GapShare);
        }

        void Try(float x, float y)
        {
            var cost = new Vector2((x - usual.X) * aspect, y - usual.Y).Magnitude;
            if (y > ceiling) cost += CostAboveCeiling;
            if (y < usual.Y || cost >= leastCost) return;
            var place = new Rect(x, y, usual.Width, usual.Height);
            cost += CountCovered(place) * wayForSign;
            if (cost < leastCost && KeepInView(place) == place && IsFree(place)) (best, leastCost) = (place, cost);
        }
    }

    private static bool IsFree(Rect place)
    {
        foreach (var area in _taken)
            if (area.Overlaps(place)) return false;
        return true;
    }

    /// <summary>Returns how many signs on the wall a note at this place would cover.</summary>
    private static int CountCovered(Rect place)
    {
        var count = 0;
        foreach (var sign in _signsInView)
            if (sign.Overlaps(place)) count++;
        return count;
    }

    private void FindSigns()
    {
        _signs.Clear();
        if (LevelManager.MovingOnXZ) return;
        foreach (var text in Scenes.FindAll<TextMesh>())
            if (text.Transform.Position.Z > LeastDepthOfSigns) _signs.Add(text.Bounds);
    }

    private void ListTexts(Camera camera)
    {
        _taken.Clear();
        foreach (var earlier in _inUse)
        {
            if (earlier == this) break;
            _taken.Add(earlier.Area);
        }
        foreach (var sign in GuidingSign.Shown) _taken.Add(sign.FindAreaIn(camera));

        _signsInView.Clear();
        foreach (var sign in _signs)
            if (camera.FindAreaOf(sign) is var area && area.Overlaps(_view)) _signsInView.Add(area);
    }
}
