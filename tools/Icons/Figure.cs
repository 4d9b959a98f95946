namespace CornerOffice.Icons;

/// <summary>
/// A stick figure in a pose of a clip. Its limbs are about as long as a fighter's. The y axis points down, as on a <see cref="Plate"/>.
/// </summary>
internal sealed class Figure
{
    private const float LargestScale = 14.5f;
    private const float HeadRadius = 0.19f;
    private const float HeadGap = 0.5f;
    private const float LimbWidth = 0.165f;
    private const float StrikingWidth = 0.24f;
    private const float TrunkWidth = 0.27f;

    private static readonly Quaternion _hanging = Quaternion.Euler(0, 0, 180);

    private readonly List<(Vector2 from, Vector2 to, float width)> _strokes = [];
    private readonly AnimationClip _clip;
    private readonly float _time;
    private readonly Quaternion _view;

    /// <param name="turn">Degrees by which the figure is turned from the side view towards the viewer.</param>
    /// <param name="lean">
    /// Degrees by which the figure leans forward. This is for moves in which forces tip the fighter over, since their clips don't contain
    /// that.
    /// </param>
    public Figure(AnimationClip clip, float time, float turn, float lean)
    {
        (_clip, _time) = (clip, time);
        _view = Quaternion.Euler(0, 0, -lean) * Quaternion.Euler(0, 90 + turn, 0);

        var hips = TurnOf("Torso");
        var belly = hips * TurnOf("Spine1");
        var chest = belly * TurnOf("Spine2");
        var waist = hips * Vector3.Up * 0.12f;
        var ribs = waist + belly * Vector3.Up * 0.15f;
        var collar = ribs + chest * Vector3.Up * 0.2f;
        var head = collar + chest * Vector3.Up * 0.16f + chest * TurnOf("Head") * Vector3.Up * 0.21f;
        Add(TrunkWidth, Vector3.Zero, waist, ribs, collar);
        AddLimbs("Left", -1, collar, chest, hips);
        AddLimbs("Right", 1, collar, chest, hips);
        Add(2 * HeadRadius, head, head);
    }

    /// <summary>
    /// Draws the figure as large and as near to the middle as possible. <paramref name="hasRoom"/> says whether a dot with a given center
    /// and radius fits.
    /// </summary>
    public void Draw(Plate plate, Func<Vector2, float, bool> hasRoom, Pen pen)
    {
        var ends = _strokes.SelectMany(static stroke => new[] { stroke.from, stroke.to }).ToList();
        var middle = (ends.Aggregate(Vector2.Min) + ends.Aggregate(Vector2.Max)) / 2;
        var places = (from x in Enumerable.Range(-12, 25) from y in Enumerable.Range(-12, 25) select new Vector2(x, y) / 3)
            .OrderBy(static shift => shift.Magnitude).Select(static shift => shift + Vector2.One * Plate.Size / 2).ToList();
        for (var scale = LargestScale; scale > 0; scale -= 0.25f)
            foreach (var origin in places.Select(place => place - middle * scale))
            {
                var placed = _strokes.Select(stroke => (origin + stroke.from * scale, origin + stroke.to * scale, stroke.width * scale));
                if (!placed.All(stroke => Fits(stroke, hasRoom))) continue;
                Draw(plate, [.. placed], pen);
                return;
            }
    }

    /// <summary>Draws the strokes. The last one is the head, which gets a gap around it, so that raised arms don't touch it.</summary>
    private static void Draw(Plate plate, List<(Vector2 from, Vector2 to, float width)> strokes, Pen pen)
    {
        foreach (var (from, to, width) in strokes) plate.Line(from, to, width, pen);
        var (head, _, size) = strokes[^1];
        plate.Dot(head, size / 2 + HeadGap, pen.Opposite());
        plate.Dot(head, size / 2, pen);
    }

    private static bool Fits((Vector2 from, Vector2 to, float width) stroke, Func<Vector2, float, bool> hasRoom) =>
        hasRoom(stroke.from, stroke.width / 2) && hasRoom(stroke.to, stroke.width / 2)
        && hasRoom((stroke.from + stroke.to) / 2, stroke.width / 2);

    private void AddLimbs(string side, int sign, Vector3 collar, Quaternion chest, Quaternion hips)
    {
        var upperArm = chest * _hanging * TurnOf($"{side}Shoulder");
        var shoulder = collar + chest * Vector3.Right * (0.12f * sign);
        var elbow = shoulder + upperArm * Vector3.Up * 0.34f;
        var fist = elbow + upperArm * TurnOf($"{side}Arm") * Vector3.Up * 0.36f;
        Add(WidthOf($"Enable{side}Fist"), collar, shoulder, elbow, fist);
        if (IsArmed($"Enable{side}Fist")) Add(StrikingWidth * 1.35f, fist, fist);

        var thigh = hips * _hanging * TurnOf($"{side}Thigh");
        var hip = hips * Vector3.Right * (0.07f * sign);
        var knee = hip + thigh * Vector3.Up * 0.4f;
        Add(WidthOf($"Enable{side}Foot"), hip, knee, knee + thigh * TurnOf($"{side}Leg") * Vector3.Up * 0.42f);
    }

    private void Add(float width, params Vector3[] joints) =>
        _strokes.AddRange(joints.Zip(joints.Skip(1), (from, to) => (Project(from), Project(to), width)));

    private Vector2 Project(Vector3 point) => Vector2.Scale((Vector2)(_view * point), new(1, -1));
    private Quaternion TurnOf(string bone) => _clip.TrackOf(BoneNames.NumberOf(bone))?.At(_time).Turn ?? Quaternion.Identity;
    private float WidthOf(string armingCall) => IsArmed(armingCall) ? StrikingWidth : LimbWidth;

    private bool IsArmed(string armingCall) =>
        _clip.events.Any(moment => moment.Key <= _time && moment.Value.Any(call => call.method == armingCall));
}
