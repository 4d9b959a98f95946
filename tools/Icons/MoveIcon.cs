namespace CornerOffice.Icons;

/// <summary>
/// A move's icon: its weapon or its pose, a mark of its kind, and a chevron for each mutation. The icon of a special is cut out of a
/// star.
/// </summary>
internal sealed class MoveIcon : IconRecipe<CharacterMovementState>
{
    private const float MarkSize = 9;
    private const float MarkClearance = 4.9f;
    private const float ChevronClearance = 3.6f;
    private const float StarRadius = 10;

    /// <summary>Seconds between the moment at which a clip arms a limb and the moment at which the limb is stretched.</summary>
    private const float StrikeSeconds = 0.035f;

    private static readonly Vector2 _markPlace = new(19.5f, 4.5f);

    /// <summary>
    /// The first words of calls that a clip makes before or after its strike. The pose at such a moment doesn't show the move.
    /// </summary>
    private static readonly string[] _preludes = ["Play", "Set", "Say", "Create", "AddForce", "CloseUpon", "Release", "Exit", "Disable"];

    /// <summary>
    /// The mark in the corner. The icon of a special never has one. If this is null, an icon that shows a drawn object or a weapon has no
    /// mark, and an icon that shows a pose has a mark by default. The default for a mutation is the mark of the move that it comes from.
    /// For other moves, it is a burst if the move is a blow, and arcs if not.
    /// </summary>
    public Noun? mark;

    /// <summary>A drawn object that is shown instead of the weapon or the pose. If this is null, the weapon or the pose is shown.</summary>
    public Noun? noun;

    /// <summary>The clip whose pose is shown, even if the move has a weapon; null for the move's own clip.</summary>
    public AnimationClip? clip;

    /// <summary>
    /// Seconds into the clip at which the pose is taken. If this is set, the icon shows the pose even if the move has a weapon. If null,
    /// the pose right after the strike is taken.
    /// </summary>
    public float? at;

    /// <summary>Degrees by which the figure is turned from the side view towards the viewer.</summary>
    public float turn = 15;

    /// <summary>Degrees by which the figure leans forward.</summary>
    public float lean;

    public static MoveIcon For(CharacterMovementState move) => Assets.Find<MoveIcon>(move.Name) ?? new();

    public override void Draw(CharacterMovementState card, Plate plate)
    {
        if (Assets.All<SpecialAbilityMovementState>().Any(special => special.movementState == card))
        {
            DrawSpecial(card, plate);
            return;
        }
        var mutations = CountMutations(card);
        if (noun is not null) noun.Draw(plate, Middle, size: 22, Pen.Ink);
        else if (WeaponOf(card) is { } weapon) weapon.Draw(plate, Middle, size: 21, Pen.Ink);
        else PoseOf(card).Draw(plate, (point, radius) => HasRoom(point, radius, mutations), Pen.Ink);
        (noun is null && WeaponOf(card) is null ? MarkOf(card) : mark)?.Stamp(plate, _markPlace, MarkSize);
        DrawChevrons(plate, mutations);
    }

    private void DrawSpecial(CharacterMovementState move, Plate plate)
    {
        Assets.Find<Noun>("Special")!.Draw(plate, Middle, Plate.Size, Pen.Ink);
        if (noun is not null) noun.Draw(plate, Middle, size: 13, Pen.Eraser);
        else if (WeaponOf(move) is { } weapon) weapon.Draw(plate, Middle, size: 13, Pen.Eraser);
        else PoseOf(move).Draw(plate, static (point, radius) => Vector2.Distance(point, Middle) + radius < StarRadius - 1, Pen.Eraser);
    }

    /// <summary>Returns the outline of the move's weapon; null if there is none, or if the recipe asks for a pose.</summary>
    private WeaponOutline? WeaponOf(CharacterMovementState move) =>
        clip is null && at is null && move.showWeaponType?.prefab is { } weapon ? new(weapon) : null;

    private Figure PoseOf(CharacterMovementState move)
    {
        var shown = ClipOf(move);
        return new(shown, at ?? FindMoment(shown), turn, lean);
    }

    private AnimationClip ClipOf(CharacterMovementState move) =>
        clip ?? Assets.Find<AnimationClip>(move.fullBodyAnimationState) ?? Assets.Find<AnimationClip>("Idle")!;

    private Noun MarkOf(CharacterMovementState move)
    {
        if (mark is not null) return mark;
        if (OriginOf(move) is { } origin) return For(origin).MarkOf(origin);
        var isBlow = ClipOf(move).events.Values.SelectMany(static calls => calls).Any(static call => call.method.StartsWith("Enable"));
        return Assets.Find<Noun>(isBlow ? "Burst" : "Sound")!;
    }

    private static float FindMoment(AnimationClip clip)
    {
        var deed = clip.events.Where(static moment => moment.Value.Any(static call => !_preludes.Any(call.method.StartsWith)))
            .Select(static moment => moment.Key).FirstOrDefault();
        return clip.poses.Keys.FirstOrDefault(time => time >= deed + StrikeSeconds, deed);
    }

    private static bool HasRoom(Vector2 point, float radius, int chevrons) =>
        MathF.Max(MathF.Abs(point.X - Middle.X), MathF.Abs(point.Y - Middle.Y)) + radius <= Plate.Size / 2f
        && Vector2.Distance(point, _markPlace) >= MarkClearance + radius
        && Enumerable.Range(0, chevrons).All(i => Vector2.Distance(point, new(20, 22 - 3 * i)) >= ChevronClearance + radius);

    private static int CountMutations(CharacterMovementState move) => OriginOf(move) is { } origin ? CountMutations(origin) + 1 : 0;

    /// <summary>Returns the move that mutates into this one; null if there is none, or if a career begins with this move.</summary>
    private static CharacterMovementState? OriginOf(CharacterMovementState move) =>
        Assets.All<OfficeArchitype>().Any(career => career.startingMoves.Contains(move))
            ? null
            : Assets.All<CharacterMovementState>().FirstOrDefault(other => other.combinedMove == move && other != move);
}
