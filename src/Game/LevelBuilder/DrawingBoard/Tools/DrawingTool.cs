namespace CornerOffice.LevelBuilder;

/// <summary>From where the pointer was pressed to where it is, on the level's plane. While it only hovers, both are one point.</summary>
public readonly record struct Stroke(Vector3 Start, Vector3 End, Ray Sight);

/// <summary>What a stroke would do, or why it may not. Objections and questions are keys of <see cref="BuilderTexts"/>.</summary>
public readonly record struct Proposal(Action? Edit, string? Objection = null, string? Question = null, bool Removes = false)
{
    public static Proposal Nothing => default;

    public static Proposal Refusal(string objection) => new(Edit: null, objection);
}

/// <summary>A tool of the drawing board; it stands on its own button.</summary>
public abstract class DrawingTool : Behaviour
{
    [Authored] private DrawingBoard _board = null!;
    [Authored] private LocalisedString _hint = new();

    /// <summary>None for a tool that serves both kinds of level.</summary>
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

    /// <summary>When it is taken in hand.</summary>
    public virtual void Prepare() { }

    /// <summary>Shows the stroke with the board's marks. It changes nothing: the edit is made when the pointer is let go.</summary>
    public abstract Proposal Propose(Stroke stroke);

    /// <summary>A choice for each of the things that have a caption.</summary>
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

    /// <summary>Null when the wall may be drawn. Walls may cross and meet, but not lie in each other.</summary>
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
