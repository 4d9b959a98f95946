namespace CornerOffice.Tests;

public sealed class FloatingNoteTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Camera _camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();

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
            if (prompt.AreaInView.Height > 0) Assert.Equal(_camera.WorldToViewportPoint(place).Y, prompt.AreaInView.YMin, 0.001f);
        }
        Assert.InRange(prompt.AreaInView.XMin, 0, prompt.AreaInView.XMax);
        Assert.InRange(prompt.AreaInView.XMax, 0, 1);
    }

    /// <summary>The first place is in the middle of the screen, and the second one is behind the HUD.</summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(7.5f, -1)]
    public void WhatWasPickedUpHangsAboveOtherNotesOrBelowThemUnderTheHud(float y, int way)
    {
        var place = new Vector3(0, y, 0);
        var leaving = Show("pickup-note", place);
        _stage.Run(0.5f);
        leaving.RequireComponent<WorldSpaceSpringReveal>().SetVisible(false);
        FloatingNote[] notes = [Show("pickup-note", place), Show("pickup-note", place), Show("pickup-note", place)];
        _stage.Run(0.5f);

        float[] heights = [.. notes.Select(note => note.AreaInView.YMin * way)];
        Assert.Equal(heights.Order(), heights);
        Assert.All(notes, note => Assert.Single(notes, other => other.AreaInView.Overlaps(note.AreaInView)));
        Assert.Equal(leaving.AreaInView.YMin, notes[0].AreaInView.YMin, 0.001f);
        Assert.InRange(notes.Max(static note => note.AreaInView.YMax), 0, 0.94f);

        // A note stays where it is when another one leaves.
        notes[0].RequireComponent<WorldSpaceSpringReveal>().SetVisible(false);
        _stage.Run(1);
        Assert.Equal(heights[1] * way, notes[1].AreaInView.YMin, 0.001f);
    }

    [Fact]
    public void ANoteDisappearsWhileAPageIsOpen()
    {
        var words = Show("world-prompt", new(0, 2, 0)).RequireComponentInChildren<TextMesh>();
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

    private static FloatingNote Show(string template, Vector3 place)
    {
        var note = EngineObject.Instantiate(Assets.Find<FloatingNote>(template)!, place, Quaternion.Identity);
        note.RequireComponent<WorldSpaceSpringReveal>().SetVisible(true);
        return note;
    }
}
