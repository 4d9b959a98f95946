namespace CornerOffice.Tests;

public sealed class FloatingNoteTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Camera _camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();

    public FloatingNoteTests() => _camera.Transform.Position = new(0, 2, -12);

    public void Dispose() => _stage.End();

    [Fact]
    public void NotesCoverNeitherSignsNorEachOther()
    {
        var sign = new GameObject("Sign").AddComponent<TextMesh>();
        sign.Transform.Position = new(0, 2, 3.7f);
        sign.Text = "PLEASE READ";
        FloatingNote[] notes = [Show(new(0, 2, 0)), Show(new(0.3f, 2, 0)), Show(new(-0.3f, 2, 0))];
        _stage.Run(1);

        Rect[] areas = [_camera.FindAreaOf(sign.Bounds), .. notes.Select(static note => note.AreaInView)];
        Assert.All(areas, area => Assert.Single(areas, area.Overlaps));
    }

    [Fact]
    public void ANoteCoversASignRatherThanGoingUpstairs()
    {
        var sign = new GameObject("Sign").AddComponent<TextMesh>();
        sign.Transform.Position = new(0, 3.5f, 3.7f);
        (sign.Size, sign.Text) = (1, "PLEASE DO NOT READ\nPLEASE DO NOT READ");
        var note = Show(new(0, 2.5f, 0));
        _stage.Run(1);
        Assert.InRange(note.AreaInView.YMin, 0, _camera.WorldToViewportPoint(new(0, FloorHolder.StoreyHeight, 0)).Y);
    }

    /// <summary>The sign begins above the note's thing, and the note would have room to the left of the sign.</summary>
    [Fact]
    public void ANoteCoversASignRatherThanLeavingItsThing()
    {
        var sign = new GameObject("Sign").AddComponent<TextMesh>();
        (sign.Size, sign.Text) = (1, "READ THIS\nREAD THIS\nREAD THIS");
        sign.Transform.Position = new(sign.Bounds.Size.X / 2, 2.5f, 3.7f);
        var note = Show(new(0, 2.5f, 0));
        note.RequireComponentInChildren<TextMesh>().Text = "DO NOT READ THAT";
        _stage.Run(1);
        Assert.InRange(0.5f, note.AreaInView.XMin, note.AreaInView.XMax);
    }

    [Fact]
    public void ANoteComesBackToItsThingWhenAnEarlierNoteDisappears()
    {
        var earlier = Show(new(0, 2, 0));
        var later = Show(new(0, 2, 0));
        _stage.Run(1);
        Assert.True(later.AreaInView.YMin > earlier.AreaInView.YMax);

        earlier.RequireComponent<WorldSpaceSpringReveal>().SetVisible(false);
        _stage.Run(2);
        Assert.Equal(_camera.WorldToViewportPoint(new(0, 2, 0)).Y, later.AreaInView.Center.Y, 0.01f);
    }

    [Fact]
    public void ANoteDisappearsWhileAPageIsOpen()
    {
        var words = Show(new(0, 2, 0)).RequireComponentInChildren<TextMesh>();
        var page = new GameObject("Page").Transform;
        bool[] isOpen = [false, true, false];
        foreach (var opens in isOpen)
        {
            if (opens) Page.Open(page);
            else Page.Close(page);
            _stage.Run(1);
            Assert.Equal(opens, words.Bounds.Size.X < 0.001f);
        }
    }

    private static FloatingNote Show(Vector3 place)
    {
        var note = EngineObject.Instantiate(Assets.Find<FloatingNote>("world-prompt")!, place, Quaternion.Identity);
        note.RequireComponent<WorldSpaceSpringReveal>().SetVisible(true);
        return note;
    }
}
