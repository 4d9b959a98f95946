namespace CornerOffice.Story;

/// <summary>
/// Words in a bubble above a head. The bubble is as large as its words. It hangs close in front of the camera, so that no ceiling covers
/// it, and it is as easy to read above a distant speaker as above a near one. It never crosses the edge of the screen. It can't be seen
/// while a page is open.
/// </summary>
public sealed class SpeechBubble : Behaviour
{
    public enum SpeechBubbleStyle
    {
        None,
        Round,
        SquareJagged,
    }

    private const float SecondsPerLetter = 0.075f;
    private const float ExtraSeconds = 0.5f;
    private const float ShortestSeconds = 1.5f;

    /// <summary>The number of letters that a Chinese character counts for.</summary>
    private const int LettersPerIdeograph = 3;

    private const char FirstIdeograph = '\u2E80';

    private const float MinWidth = 1;
    private const float FollowRate = 12;
    private const float DistanceFromCamera = 3;

    /// <summary>The height of the viewport, in units of the bubble.</summary>
    private const float ViewHeight = 11.5f;

    /// <summary>
    /// How far outside the viewport a speaker can be before the bubble is hidden, as a fraction of the viewport. In the story, speakers can
    /// be at any distance.
    /// </summary>
    private const float EarshotShare = 0.15f;

    /// <summary>The space that stays free between two bubbles, as a fraction of the viewport.</summary>
    private const float GapShare = 0.012f;

    // How far a boss reaches with a weapon, to each side and above the middle of the head.
    private const float BossReach = 1.5f;
    private const float BossReachUp = 0.5f;

    /// <summary>A hero's bubble must not cover a boss who is within this distance of the hero.</summary>
    private const float BossRange = 6;

    /// <summary>
    /// The greatest distance between the speaker and the near edge of a bubble that has moved aside for a hero, as a share of that hero's
    /// width. At 1, a whole hero could stand between them.
    /// </summary>
    private const float LongestReachPastHero = 0.8f;

    /// <summary>How near the tail can be to the sides of the bubble, in units of the bubble.</summary>
    private const float TailMargin = 0.45f;

    private const float TailDelaySeconds = 0.3f;
    private const float Thickness = 0.02f;
    private const float RimWidth = 0.045f;

    /// <summary>Half the width and half the height of a hero, measured from the hips.</summary>
    private static readonly Vector3 _heroReach = new(0.35f, 1);

    /// <summary>The area of the viewport in which bubbles can be. It leaves out the edges, and the HUD above and below.</summary>
    private static readonly Rect _allowedView = Rect.MinMaxRect(0.015f, 0.13f, 0.985f, 0.91f);

    public TextMesh text = null!;

    /// <summary>Seconds until the bubble is hidden.</summary>
    [NotAuthored] public float time = 2;

    [NotAuthored] public Transform? followObject;

    /// <summary>
    /// The distance from the object that the bubble follows to the tip of its tail. It grows with the speaker's size. With a negative
    /// value, the bubble is below the object.
    /// </summary>
    [Authored] private float _height = 0.42f;

    /// <summary>The bubble's paper and outline, which are created anew for each text.</summary>
    [Authored] private Model _bubbleRenderer = null!;

    [Authored] private Color _rim = Color.Black;
    [Authored] private Vector2 _padding = new(0.6f, 0.24f);
    [Authored] private float _tailLength = 0.3f;
    [Authored] private ScaleSpringBounce _bounce = null!;
    [Authored] private GameObject _triangleTail = null!;
    [Authored] private GameObject _jaggedTail = null!;

    /// <summary>
    /// The bubbles whose time is not over, in the order in which they appeared. This includes bubbles that are hidden because their
    /// speakers are far outside the viewport.
    /// </summary>
    [PerRun] private static List<SpeechBubble> _speaking = [];

    private Unit? _speaker;
    private Vector2 _size;
    private Vector2 _placeInView;
    private Vector3? _tailTarget;
    private bool _isRound = true;

    /// <summary>The area of the viewport that the bubble covers, from 0 to 1 on both axes.</summary>
    public Rect AreaInView { get; private set; }

    private Transform Tail => (_isRound ? _triangleTail : _jaggedTail).Transform;

    protected override void OnCreate() => GameObject.SetActive(false);

    protected override void OnEnable() => _speaking.Add(this);
    protected override void OnDisable() => _speaking.Remove(this);

    protected override void OnLateFrame()
    {
        time -= Time.Delta;
        if (time <= 0) GameObject.SetActive(false);
        else Follow(FollowRate * Time.Delta);
    }

    /// <summary>Returns for how many seconds words are shown. A negative wish means as long as it takes to read them.</summary>
    public static float ChooseSeconds(string words, float wish)
    {
        var letters = words.Sum(static letter => letter < FirstIdeograph ? 1 : LettersPerIdeograph);
        return MathF.Max(wish < 0 ? letters * SecondsPerLetter + ExtraSeconds : wish, ShortestSeconds);
    }

    /// <summary>
    /// Shows words. If <paramref name="timeToTalk"/> is 0 or less, they are shown for as long as it takes to read them. Without a style,
    /// the last one is used.
    /// </summary>
    public void Talk(string words, SpeechBubbleStyle style, float timeToTalk)
    {
        _speaker = followObject.OrNull()?.GetComponentInParent<Unit>();
        text.Text = words;
        time = timeToTalk > 0 ? timeToTalk : ChooseSeconds(words, wish: -1);
        if (style != SpeechBubbleStyle.None) _isRound = style == SpeechBubbleStyle.Round;
        _triangleTail.SetActive(_isRound);
        _jaggedTail.SetActive(!_isRound);
        _tailTarget = null;
        SetMeshWidth(MathF.Max(text.Dimensions.X, MinWidth));
        Follow(1);
        GameObject.SetActive(true);
        _bounce.Bounce(xM: 0.8f, xSpeed: 10, yM: 0.6f, ySpeed: 10);
    }

    /// <summary>Changes the size of the bubble for words of this width.</summary>
    public void SetMeshWidth(float width)
    {
        _size = new Vector2(width, text.Dimensions.Y) + _padding;

        // The edges of a model are in world units instead of units of the bubble, so they need the bubble's scale.
        var scale = Camera.Main is { } camera ? WorldScale(camera) : 1;
        var edge = (_isRound ? 0.3f : 0.02f) * scale;
        var paper = new Vector3(_size.X, _size.Y, Thickness);
        _bubbleRenderer.Parts =
        [
            new() { box = paper, edge = edge },
            new() { box = paper + new Vector3(2 * RimWidth, 2 * RimWidth, 0), at = new(0, 0, 2 * Thickness), edge = edge, color = _rim },
        ];
    }

    /// <summary>
    /// Makes the tail point at a position instead of the speaker, until the next words. A jagged tail appears a little later.
    /// </summary>
    public void SetTailDirection(Vector3 pointAtPos)
    {
        _tailTarget = pointAtPos;
        if (GameObject.ActiveInHierarchy && _jaggedTail.GetComponent<ScaleSpringBounce>() is { } spring) StartRoutine(PopTail(spring));
    }

    private static float WorldScale(Camera camera) =>
        2 * DistanceFromCamera * MathF.Tan(camera.FieldOfView * Mathf.DegToRad / 2) / ViewHeight;

    private IEnumerator PopTail(ScaleSpringBounce spring)
    {
        _jaggedTail.SetActive(false);
        yield return Wait.Seconds(TailDelaySeconds);
        _jaggedTail.SetActive(!_isRound);
        spring.Bounce(xM: 1, xSpeed: -5, yM: 0.5f, ySpeed: 12);
    }

    private void Follow(float share)
    {
        if (Camera.Main is not { } camera) return;
        var view = new Vector2(ViewHeight * camera.Aspect, ViewHeight);
        var fit = MathF.Min(1, _allowedView.Width * view.X / _size.X);
        var half = new Vector2(_size.X / view.X, _size.Y / view.Y) * (fit / 2);
        if (followObject != null) FollowSpeaker(camera, followObject, half, Mathf.Clamp01(share));
        AreaInView = Rect.MinMaxRect(_placeInView.X - half.X, _placeInView.Y - half.Y, _placeInView.X + half.X, _placeInView.Y + half.Y);

        var place = camera.ViewportToWorldPoint(new(_placeInView.X, _placeInView.Y, DistanceFromCamera));
        Transform.SetPositionAndRotation(place, camera.Transform.Rotation);
        Transform.LocalScale = Vector3.One * (fit * WorldScale(camera));
    }

    private void FollowSpeaker(Camera camera, Transform speaker, Vector2 half, float share)
    {
        var tip = camera.WorldToViewportPoint(speaker.Position + Vector3.Up * (_height * speaker.LossyScale.Y));
        var isHeard = MathF.Max(MathF.Abs(tip.X - 0.5f), MathF.Abs(tip.Y - 0.5f)) < 0.5f + EarshotShare;
        _bounce.GameObject.SetActive(!Page.IsAnyOpen && (isHeard || StoryMomentController.PlayingSequence));

        var rise = MathF.Sign(_height) * (half.Y + _tailLength / ViewHeight);
        var wanted = KeepBesideNotices(KeepClearOfBoss(camera, new(tip.X, tip.Y + rise), half), half);
        wanted.X = Mathf.Clamp(wanted.X, _allowedView.XMin + half.X, _allowedView.XMax - half.X);
        wanted.Y = Mathf.Clamp(wanted.Y, _allowedView.YMin + half.Y, _allowedView.YMax - half.Y);
        Approach(KeepClearOfOthers(wanted, half), half, share);

        var target = camera.WorldToViewportPoint(_tailTarget ?? speaker.Position);
        PointTail(new Vector2((target.X - _placeInView.X) * camera.Aspect, target.Y - _placeInView.Y) * ViewHeight);
    }

    /// <summary>
    /// Moves a hero's bubble away from a boss nearby: up, and sideways as far as the tail allows. The player must see what the boss has
    /// in his hands.
    /// </summary>
    private Vector2 KeepClearOfBoss(Camera camera, Vector2 place, Vector2 half)
    {
        if (_speaker == null || _speaker.Hero == null || !UnitManager.HasInstance) return place;
        if (UnitManager.Instance.FindNearestBoss(_speaker, BossRange) is not { } boss || boss.Floor != _speaker.Floor) return place;
        var side = Mathf.SideOf(_speaker.Position.X - boss.Position.X);
        var hands = camera.WorldToViewportPoint(boss.SeenHeadPosition + new Vector3(side * BossReach, BossReachUp, 0));
        var covered = half.X - side * (place.X - hands.X);
        if (covered <= 0) return place;
        return new(place.X + side * MathF.Min(covered, FindLongestShift(half)), MathF.Max(place.Y, hands.Y + half.Y));
    }

    /// <summary>Returns how far to the side the bubble can move so that its tail still reaches the speaker.</summary>
    private float FindLongestShift(Vector2 half) => half.X * (1 - TailMargin / (_size.X / 2));

    private Vector2 KeepBesideNotices(Vector2 place, Vector2 half)
    {
        foreach (var notice in KeptInSight.Shown)
        {
            if (!Covers(place, half, notice.AreaInView)) continue;
            var offset = place.X - notice.AreaInView.Center.X;
            var covered = half.X + notice.AreaInView.Width / 2 - MathF.Abs(offset) + GapShare;
            if (covered <= FindLongestShift(half)) place.X += MathF.CopySign(covered, offset);
        }
        return place;
    }

    /// <summary>Moves the bubble smoothly to a place. It jumps over anything that is in its way.</summary>
    private void Approach(Vector2 place, Vector2 half, float share)
    {
        var next = Vector2.Lerp(_placeInView, place, share);
        _placeInView = FindCovered(next, half) == null ? next : place;
    }

    /// <summary>
    /// Moves the bubble beside heroes whom it would cover, because above a hero it would seem to be the hero's own. Without room there,
    /// it moves above notices, heroes and older bubbles, or below them.
    /// </summary>
    private Vector2 KeepClearOfOthers(Vector2 place, Vector2 half)
    {
        if (FindCoveredHero(place, half) != null)
        {
            // If both sides are free, the bubble keeps its side, even if the hero sways.
            var side = Mathf.SideOf(_placeInView.X - place.X);
            if ((FindPlaceBeside(place, half, side) ?? FindPlaceBeside(place, half, -side)) is { } beside) return beside;
        }
        var above = place;
        while (FindCovered(above, half) is { } area) above.Y = area.YMax + GapShare + half.Y;
        if (above.Y + half.Y <= _allowedView.YMax) return above;
        while (FindCovered(place, half) is { } area) place.Y = area.YMin - GapShare - half.Y;
        return place;
    }

    /// <summary>
    /// Returns the nearest place to one side at which the bubble covers no hero. Null if there is no room, or if the bubble would be too
    /// far from the speaker.
    /// </summary>
    private Vector2? FindPlaceBeside(Vector2 place, Vector2 half, int side)
    {
        var (beside, furthest) = (place, place.X);
        while (FindCoveredHero(beside, half) is { } hero)
        {
            beside.X = hero.Center.X + side * (hero.Width / 2 + half.X + GapShare);
            furthest = place.X + side * (half.X + hero.Width * LongestReachPastHero);
        }
        var isInView = beside.X - half.X >= _allowedView.XMin && beside.X + half.X <= _allowedView.XMax;
        return isInView && (furthest - beside.X) * side >= 0 && FindCovered(beside, half) == null ? beside : null;
    }

    private Rect? FindCovered(Vector2 place, Vector2 half)
    {
        foreach (var notice in KeptInSight.Shown)
            if (Covers(place, half, notice.AreaInView)) return notice.AreaInView;
        if (FindCoveredHero(place, half) is { } hero) return hero;
        foreach (var other in _speaking)
        {
            // The rest of the list is younger. Younger bubbles make room for this one, or the two would push each other about.
            if (other == this) return null;
            if (other._bounce.GameObject.ActiveSelf && Covers(place, half, other.AreaInView)) return other.AreaInView;
        }
        return null;
    }

    /// <summary>
    /// Returns the area of a hero whom the bubble would cover, or null if it would cover none. Bubbles avoid heroes, because the bubble of
    /// a speaker who lies on the floor would otherwise hide the fight.
    /// </summary>
    private Rect? FindCoveredHero(Vector2 place, Vector2 half)
    {
        if (!UnitManager.HasInstance || Camera.Main is not { } camera) return null;
        foreach (var hero in UnitManager.Instance.LivingHeroes)
            if (hero != _speaker && AreaOf(hero, camera) is var area && Covers(place, half, area)) return area;
        return null;
    }

    private static Rect AreaOf(Unit hero, Camera camera)
    {
        var low = camera.WorldToViewportPoint(hero.SeenPosition - _heroReach);
        var high = camera.WorldToViewportPoint(hero.SeenPosition + _heroReach);
        return Rect.MinMaxRect(low.X, low.Y, high.X, high.Y);
    }

    private static bool Covers(Vector2 place, Vector2 half, Rect area)
    {
        const float least = GapShare / 2;
        var isBeside = area.XMax < place.X - half.X || area.XMin > place.X + half.X;
        var isApart = area.YMax + least < place.Y - half.Y || area.YMin - least > place.Y + half.Y;
        return !isBeside && !isApart;
    }

    /// <summary>Moves the tail along the edge that is nearer to its target, and tilts it toward the target.</summary>
    private void PointTail(Vector2 target)
    {
        var reach = MathF.Max(0, _size.X / 2 - TailMargin);
        var side = target.Y > 0 ? 1 : -1;
        var root = new Vector2(Mathf.Clamp(target.X, -reach, reach), side * (_size.Y / 2 - 0.08f));
        var lean = Mathf.Clamp(float.RadiansToDegrees(MathF.Atan2(target.X - root.X, MathF.Abs(target.Y - root.Y))), -30, 30);
        Tail.LocalPosition = new(root.X, root.Y, 0);
        Tail.LocalRotation = Quaternion.Euler(0, 0, side > 0 ? -lean : 180 + lean);
    }
}
