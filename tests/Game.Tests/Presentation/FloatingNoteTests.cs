/*
 * Checks where floating notes hang in the camera's view and when they are hidden. Show hangs a
 * template at a fixed place, while PickUp hangs a note over a hero. The tests then run frames and
 * read the note's area in the viewport, where 0 to 1 spans the screen, or its scale, which is 0
 * while it is hidden.
 */
namespace CornerOffice.Tests;

public sealed class FloatingNoteTests : IDisposable
{
    /// <summary>
    /// Field initializers run in textual order, so the stage is there before the camera's object is
    /// made.
    /// </summary>
    private readonly Stage _stage = new();
    private readonly Camera _camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();

    /// <summary>
    /// Twelve units in front of the camera is the plane z = 0, where the tests hang their prompts.
    /// </summary>
    public FloatingNoteTests() => _camera.Transform.Position = new(0, 2, -12);

    public void Dispose() => _stage.End();

    /// <summary>Another note hangs at the same place. The last place is at the edge of the screen.</summary>
    [Theory]
    [InlineData(0, "One line")]
    [InlineData(0, "One line\nand another\nand a third")]
    [InlineData(6, "A line that is too long for its place")]
    public void APromptsLowerEdgeStaysAtItsPlace(float x, string words)
    {
        var place = new Vector3(x, 2, 0);
        Show("world-prompt", place);
        var prompt = Show("world-prompt", place);
        prompt.RequireComponentInChildren<TextMesh>().Text = words;
        for (var frame = 0; frame < 60; frame++)
        {
            _stage.Run(1 / 60f);
            // The edge is compared in each frame, so it must also hold while the prompt is still
            // growing. An area without height has no edge to compare yet.
            if (prompt.AreaInView.Height > 0) Assert.Equal(_camera.WorldToViewportPoint(place).Y, prompt.AreaInView.YMin, 0.001f);
        }
        Assert.InRange(prompt.AreaInView.XMin, 0, prompt.AreaInView.XMax);
        Assert.InRange(prompt.AreaInView.XMax, 0, 1);
    }

    /// <summary>A hero stands at a prompt. The second camera is lower, so that the HUD is right above the prompt.</summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(-0.7f, -1)]
    public void WhatWasPickedUpHangsAboveOtherNotesOrBelowThemUnderTheHud(float cameraHeight, int way)
    {
        _camera.Transform.SetY(cameraHeight);
        Figures.LayFloor();
        var hero = Figures.Spawn(0).RequireComponent<CharacterMovement>();
        var prompt = Show("world-prompt", new(0, 2.4f, 0));
        _stage.Run(0.5f);
        List<FloatingNote> notes = [prompt, PickUp(hero), PickUp(hero)];
        _stage.Run(0.5f);
        AssertInRow();

        // A note keeps its place when another one leaves, and when a page hides it for a while. A new note takes the free place.
        var place = notes[2].AreaInView;
        notes[1].RequireComponent<WorldSpaceSpringReveal>().SetVisible(false);
        // The new note goes into the list at the index of the one that left, so the last
        // AssertInRow demands that it hangs between the other two.
        notes[1] = PickUp(hero);
        var page = new GameObject("Page").Transform;
        Page.Open(page);
        _stage.Run(0.2f);
        Page.Close(page);
        _stage.Run(0.2f);
        Assert.Equal(place.YMin, notes[2].AreaInView.YMin, 0.001f);
        AssertInRow();

        void AssertInRow()
        {
            // A way of -1 reverses the order: edges at 0.5, 0.4 and 0.3 become -0.5, -0.4 and
            // -0.3, which ascend. One check thus covers rows that grow upwards and downwards.
            float[] heights = [.. notes.Select(note => note.AreaInView.YMin * way)];
            Assert.Equal(heights.Order(), heights);
            // A note's area overlaps itself, so exactly one match means that it touches no other
            // note.
            Assert.All(notes, note => Assert.Single(notes, other => other.AreaInView.Overlaps(note.AreaInView)));
            Assert.InRange(notes.Max(static note => note.AreaInView.YMax), 0, 0.94f);
        }
    }

    [Fact]
    public void ANoteAtTheEdgeOfTheViewDoesNotBlinkWhileTheCameraShakes()
    {
        var prompt = Show("world-prompt", _camera.ViewportToWorldPoint(new(0.99f, 0.5f, 12)));
        _stage.Run(0.5f);
        // Moving the camera to the left pushes the note towards the right edge and beyond. A shift
        // of 0.4 units must leave it visible, but one of 2 units must hide it within a single
        // frame.
        float[] shifts = [-0.4f, 0.4f, -0.4f, 0];
        foreach (var shift in shifts)
        {
            _camera.Transform.SetX(shift);
            _stage.Frame();
            Assert.True(prompt.Transform.LocalScale.X > 0, $"Hidden while the camera is {shift} units to the side");
        }
        _camera.Transform.SetX(-2);
        _stage.Frame();
        Assert.Equal(0, prompt.Transform.LocalScale.X);
    }

    [Fact]
    public void ANoteDisappearsWhileAPageIsOpen()
    {
        var words = Show("world-prompt", new(0, 2, 0)).RequireComponentInChildren<TextMesh>();
        var page = new GameObject("Page").Transform;
        // The first round closes a page that was never opened, which must leave the words visible.
        bool[] isOpen = [false, true, false];
        foreach (var opens in isOpen)
        {
            if (opens) Page.Open(page);
            else Page.Close(page);
            _stage.Run(1);
            Assert.Equal(opens, words.Bounds.Size.X < 0.001f);
        }
    }

    private static FloatingNote PickUp(CharacterMovement hero)
    {
        var note = EngineObject.Instantiate(Assets.Find<PickUpNote>("pickup-note")!);
        note.ShowOver(hero);
        return note.RequireComponent<FloatingNote>();
    }

    private static FloatingNote Show(string template, Vector3 place)
    {
        var note = EngineObject.Instantiate(Assets.Find<FloatingNote>(template)!, place, Quaternion.Identity);
        note.RequireComponent<WorldSpaceSpringReveal>().SetVisible(true);
        return note;
    }
}
