namespace CornerOffice.LevelBuilder;

/// <summary>
/// A movement of the pointer on the level's plane, from where its button was pressed to where the pointer is now. While no button is
/// pressed, the start and the end are the same point. <c>Sight</c> is the ray from the camera through the pointer.
/// </summary>
public readonly record struct Stroke(Vector3 Start, Vector3 End, Ray Sight);

/// <summary>
/// What a stroke would do, or why it isn't allowed. If there is a question, the player must answer yes before anything changes.
/// Objections and questions are keys of <see cref="BuilderTexts"/>.
/// </summary>
public readonly record struct Proposal(Action? Edit, string? Objection = null, string? Question = null, bool Removes = false)
{
    public static Proposal Nothing => default;

    public static Proposal Refusal(string objection) => new(Edit: null, objection);
}

/// <summary>A tool of the drawing board. It is on the same object as its button.</summary>
public abstract class DrawingTool : Behaviour
{
    [Authored] private DrawingBoard _board = null!;
    [Authored] private LocalisedString _hint = new();

    /// <summary>The only kind of level in which the tool can be used. None means both kinds.</summary>
    [Authored] private ELevelBuilderMode _onlyFor;

    public string Hint => _hint.Localise();
    public ChoiceButton Button => RequireComponent<ChoiceButton>();
    public virtual IEnumerable<Choice> Choices => [];

    protected DrawingBoard Board => _board;
    protected DrawingMarks Marks => _board.Marks;
    protected LevelBuilderController Builder => _board.Builder;
    protected LevelBuilderLevelObject Level => Builder.CurrentLevel;

    protected override void OnCreate() => RequireComponent<Button>().Clicked = () =>
    {
        _board.PlayChooseSound();
        _board.Take(this);
    };

    public bool Serves(ELevelBuilderMode mode) => _onlyFor == ELevelBuilderMode.None || _onlyFor == mode;

    /// <summary>Called when the player chooses the tool.</summary>
    public virtual void Prepare() { }

    /// <summary>Returns what a stroke would do, and shows it with marks. The level is only changed when the pointer is released.</summary>
    public abstract Proposal Propose(Stroke stroke);

    /// <summary>Returns an option for each thing that has a caption.</summary>
    protected static IEnumerable<Choice> ChoicesOf<T>(
        IEnumerable<T> things, Func<T, string> nameOf, T? chosen, Action<T> choose, Func<T, Color>? swatchOf = null) where T : class =>
        from thing in things
        let caption = BuilderTexts.CaptionOf(nameOf(thing))
        where caption is not null
        select new Choice(nameOf(thing), caption, () => choose(thing), ReferenceEquals(thing, chosen), swatchOf?.Invoke(thing));

    protected Stroke OnGrid(Stroke stroke) => stroke with
    {
        Start = Builder.GetSnappedPosition(stroke.Start, ELevelBuilderSnappingMode.Grid, stroke.Sight),
        End = Builder.GetSnappedPosition(stroke.End, ELevelBuilderSnappingMode.Grid, stroke.Sight),
    };

    protected void ShowCorners(Stroke stroke)
    {
        Marks.ShowCursor(Builder.MarqueeDrawingStartCursor, stroke.Start);
        Marks.ShowCursor(Builder.MarqueeDrawingEndCursor, stroke.End);
    }

    protected bool HasGround(Vector3 point) =>
        Level.GetClosestBuildableAreaToPoint(point) is { } area
        && LevelBuilderXZInteriorWallObject.AreSamePoint(point, area.AreaBounds.ClosestPoint(point));

    protected LevelBuilderXZFloorObject? FloorAt(Vector3 point) =>
        Level.FloorObjects.Find(floor => floor.FloorRect2D.Upright().Contains(point.ToVector2XZ()));

    /// <summary>
    /// Returns why a wall can't be drawn, or null if it can. Walls can cross and touch, but they can't lie on top of each other.
    /// </summary>
    protected string? ObjectionTo(LevelBuilderXZInteriorWallObject wall, LevelBuilderXZInteriorWallObject? replaced = null)
    {
        if (wall.NumberOfSegments == 0) return "Too Short";
        if (!HasGround(wall.WallStartPos) || !HasGround(wall.WallEndPos)) return "No Ground";
        for (var segment = 0; segment < wall.NumberOfSegments; segment++)
        {
            var other = Level.GetWallNear(wall.MidPointOfSegment(segment), MathUtils.ROUNDING_ERROR_TOLERENCE);
            if (other is not null && !ReferenceEquals(other, replaced)) return "Wall There";
        }
        return null;
    }
}
