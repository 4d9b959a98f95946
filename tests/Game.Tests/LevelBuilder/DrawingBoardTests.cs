/*
 * Checks the drawing board from a player's side: what can be drawn, refused, undone, saved, loaded
 * and recovered. All tests but the last one work through a `Draughtsman` on `_stage`, then compare
 * the board's note, the level's text from `TextOf`, the objects in the scene from `Built`, or the
 * files on disk. Text and objects are compared separately, because a level's data can be right
 * while the scene shows something else. `Board` and `Level` look up the current scene, so they
 * must be read after the `Draughtsman` has been made, and again after a stage is replaced.
 */
using System.Diagnostics;
using System.Text;
using System.Text.RegularExpressions;
using static CornerOffice.Tests.Draughtsman;
using static CornerOffice.Tests.LevelBuilder.BuilderTest;

namespace CornerOffice.Tests.LevelBuilder;

public sealed class DrawingBoardTests : IDisposable
{
    /// <summary>
    /// Not readonly, because `CutOff` returns a new stage that takes the place of the old one.
    /// `Dispose` ends whichever stage is held last.
    /// </summary>
    private Stage _stage = new();

    private static string[] Built =>
    [
        .. ((string[])["Walls", "Floors", "Boundaries", "Props", "Units", "Cell Colliders", "Cell Blocks"])
            .SelectMany(parent => ObjectsUnder(Board.Builder.Transform.Find(parent)!)),
    ];

    /// <summary>The numbers of areas, floors, walls, doorways, boundary pieces, props, units and prop spawners.</summary>
    private static int[] Counts =>
    [
        Level.BuildableAreaObjects.Count, Level.FloorObjects.Count, Level.WallObjects.Count,
        Level.WallObjects.Sum(wall => wall.DoorwayObjects.Count),
        Level.BoundaryWallObjects.Count(piece => !piece.IsFillerObject), Level.PropObjects.Count, Level.UnitObjects.Count,
        Level.PropSpawnerObjects.Count,
    ];

    public void Dispose() => _stage.End();

    private static void AssertNote(string key) => Assert.Equal(Texts.Get($"Builder/{key}"), Board.Note);

    /// <summary>
    /// Puts text straight where the board looks for a room of this name, without the board's own
    /// checks, so that a test can plant contents which the board would not write.
    /// </summary>
    private static void WriteFile(string name, string text) =>
        SafeFile.Write(LevelBuilderSaveController.PathOf(name), Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Replaces the first value with this name, up to the next comma or line end; without a match,
    /// the text comes back unchanged. The braces in `${1}` keep a value that starts with a digit
    /// apart from the group number: with the value 7, `$17` would mean group 17.
    /// </summary>
    private static string Change(string text, string name, string value) =>
        new Regex($"(\"{name}\": )[^,\n]*").Replace(text, $"${{1}}{value}", 1);

    /// <summary>
    /// Letters, Space, Backspace and a digit are tapped as keys while the name field has the focus.
    /// None of them may alter the name, end the typing or open a question. Escape ends the typing,
    /// and must not open a question either.
    /// </summary>
    [Fact]
    public void OnlyEscapeEndsTheTypingOfARoomsName()
    {
        var hand = new Draughtsman(_stage);
        hand.DrawOffice();
        hand.WriteName("Post plan 2");
        foreach (var key in new[] { Key.P, Key.O, Key.Space, Key.P, Key.Backspace, Key.Number0 })
        {
            _stage.Hands.Tap(key);
            _stage.Run(0.05f);
        }
        Assert.True(EventSystem.IsTyping);
        Assert.False(AreYouSurePanel.HoldsInput);
        Assert.Equal("Post plan 2", Level.DisplayName);

        _stage.Hands.Tap(Key.Escape);
        _stage.Run(0.05f);
        Assert.False(EventSystem.IsTyping);
        Assert.False(AreYouSurePanel.HoldsInput);
    }

    /// <summary>
    /// The numbers follow the order of `Counts`. In the office, four walls around the floor and two
    /// drawn singly make 6, three fittings and the lockers make 4 boundary pieces, and two
    /// workplaces and a plant make 3 props. The side view consists of cells, which are not counted,
    /// so only its desk and its clerk appear.
    /// </summary>
    [Theory]
    [InlineData(ELevelBuilderMode.XZ, false, new[] { 1, 1, 6, 2, 4, 3, 1, 1 })]
    [InlineData(ELevelBuilderMode.XZ, true, new[] { 1, 1, 6, 2, 4, 3, 1, 1 })]
    [InlineData(ELevelBuilderMode.XY, false, new[] { 0, 0, 0, 0, 0, 1, 1, 0 })]
    public void ARoomThatIsDrawnSavedAndLoadedIsTheSameRoom(ELevelBuilderMode kind, bool withAFinger, int[] counts)
    {
        var hand = new Draughtsman(_stage, withAFinger);
        if (kind == ELevelBuilderMode.XZ) hand.DrawOffice();
        else hand.DrawSideView();
        Assert.Equal(counts, Counts);
        hand.WriteName("Mine");
        hand.Press("Save");
        AssertNote("Saved");
        var text = TextOf(Level);
        var built = Built;
        // A saved file is the level's text, filled up with zero characters to the size of the
        // buffer. `PadRight` adds nothing to a text that is already that long.
        Assert.Equal(text.PadRight(LevelBuilderSaveController.c_BufferSize, '\0'),
            File.ReadAllText(LevelBuilderSaveController.PathOf("Mine")));

        // Another room is opened in between, so that the objects compared below must have been
        // built anew from the file.
        hand.Press("Load", "Sample");
        Assert.NotEqual(built, Built);
        hand.Press("Load", "Mine");
        AssertNote("Loaded");
        Assert.Equal(text, TextOf(Level));
        Assert.Equal(built, Built);
    }

    [Fact]
    public void ControlZUndoesEveryStepSinceTheRoomWasOpened()
    {
        var hand = new Draughtsman(_stage);
        hand.DrawOffice();
        var text = TextOf(Level);
        var built = Built;
        hand.Press("Remove");
        hand.Click(6, -1);
        hand.Press("Floor", "Rust");
        hand.Draw(-10, -6, -7, -3);
        Assert.NotEqual(built, Built);

        // Control stays held until the test ends, as `TapZ` only taps the other key.
        _stage.Hands.Hold(Key.LeftControl);
        while (TextOf(Level) != text && Board.Note != Texts.Get("Builder/Nothing To Take Back")) TapZ();
        Assert.Equal(text, TextOf(Level));
        Assert.Equal(built, Built);
        // The office takes 17 strokes, so 30 steps back go past the beginning. The surplus ones
        // must change nothing and only give the note.
        for (var i = 0; i < 30; i++) TapZ();
        AssertNote("Nothing To Take Back");
        Assert.Equal(0, Counts.Sum());

        void TapZ()
        {
            _stage.Hands.Tap(Key.Z);
            _stage.Run(0.05f);
        }
    }

    /// <summary>
    /// The strokes share one office without a reset, because a refused stroke must leave nothing
    /// behind; the last line checks this for all of them. For example, the area from (10, 5) to
    /// (14, 9) overlaps the office, which reaches to (12, 7). Neighbouring entries expect different
    /// notes, so a note left over from the stroke before cannot pass for the right one.
    /// </summary>
    [Fact]
    public void ForbiddenStrokesAreRefusedWithAMessage()
    {
        var hand = new Draughtsman(_stage);
        hand.DrawOffice();
        var text = TextOf(Level);
        foreach (var (tool, stroke, objection) in (List<(string, float[], string)>)[
            ("Area", [10, 5, 14, 9], "Area There"), ("Area", [-14, 0, -14, 5], "Too Thin"), ("Floor", [0, 0, 4, -2], "Floor There"),
            ("Wall", [-7, 1, 0, 1], "Wall There"), ("Wall", [10, -6, 15, -6], "No Ground"), ("Four Walls", [-4, 1, 0, 4], "Wall There"),
            ("Doorway", [-5, 1, -5, 1], "Doorway Near"), ("Doorway", [-9, -4, -9, -4], "No Wall"), ("Fitting", [1, 7, 1, 7], "No Room"),
            ("Unit", [-14, 0, -14, 0], "No Ground")])
        {
            hand.Press(tool);
            hand.Draw(stroke[0], stroke[1], stroke[2], stroke[3]);
            AssertNote(objection);
        }
        Assert.Equal(text, TextOf(Level));
    }

    [Theory]
    [InlineData("walls right across")]
    [InlineData("small areas")]
    [InlineData("lone blocks")]
    public void TheBoardTakesNoMoreThanAFileCanHold(string kind)
    {
        var hand = new Draughtsman(_stage);
        hand.Press(kind == "lone blocks" ? "New Side View" : "New Top Down");
        // Strokes are played as pixels, so squares as far out as 40 must be on the screen.
        for (var i = 0; i < 15; i++) hand.Press("Zoom Out");
        if (kind == "walls right across") hand.Press("Area");
        if (kind == "walls right across") hand.Draw(-40, -40, 40, 40);
        hand.Press(kind switch { "lone blocks" => "Fill", "small areas" => "Area", _ => "Wall" });
        var text = "";
        // `text` is taken before each addition. When the note ends the loop, it therefore holds
        // the last state that was accepted, and the level must be back at it. The limit of 400
        // keeps the test from running forever if the note never comes.
        for (var i = 0; i < 400 && Board.Note != Texts.Get("Builder/Too Much"); i++)
        {
            text = TextOf(Level);
            // Row `i` lies at 2i - 39: the first at -39, and the fortieth at 39, the last one
            // inside the area.
            if (kind == "walls right across") hand.Draw(-40, i * 2 - 39, 40, i * 2 - 39);
            if (kind == "small areas") Board.Edit(() => DrawRowOfAreas(i * 4 - 40));
            if (kind == "lone blocks") Board.Edit(() => FillEveryOtherCell(i * 2 - 40));
        }
        AssertNote("Too Much");
        Assert.Equal(text, TextOf(Level));
        hand.Press("Save");
        AssertNote("Saved");

        static void DrawRowOfAreas(float z)
        {
            var unit = Board.Builder.GridUnit;
            // Makes 20 areas of two by two squares, with gaps of two squares. The rows are four
            // squares apart, so no area touches another.
            for (var x = -40; x < 40; x += 4)
                Board.Builder.CreateNewBuildableAreaFromPoints(new Vector3(x, 0, z) * unit, new Vector3(x + 2, 0, z + 2) * unit);
            Board.Builder.CreateBoundaryWallObjectsForBuildableAreas();
        }

        static void FillEveryOtherCell(float row)
        {
            var unit = Board.Builder.GridUnit;
            // Fills 40 cells with a free cell after each. As the rows are two apart as well, every
            // block stands alone.
            for (var x = -40; x < 40; x += 2)
            {
                var cell = Board.Builder.GetGridCoordRect(new(new Vector2(x, row) * unit, Vector2.One * unit));
                Level.XYGrid.AddXYCellsForRectCorners(cell.Min, cell.Max, cell, out _);
            }
            Board.Builder.ShowCells();
        }
    }

    [Fact]
    public void PanningAndZoomingChangeOnlyTheView()
    {
        var hand = new Draughtsman(_stage, usesFinger: true);
        var text = TextOf(Level);
        // Taken before the drag, this is the pixel at which the finger lets go. After panning, the
        // square (0, 0) must lie there, to within one pixel.
        var target = PixelOf(4, 3);
        hand.Press("Pan");
        hand.Draw(0, 0, 4, 3);
        Assert.InRange(Vector2.Distance(target, PixelOf(0, 0)), 0, 1);

        var square = PixelOf(1, 0).X - PixelOf(0, 0).X;
        hand.Press("Zoom In");
        Assert.True(PixelOf(1, 0).X - PixelOf(0, 0).X > square * 1.1f);
        Assert.Equal(text, TextOf(Level));
    }

    [Fact]
    public void ALongListOfPlansScrollsToTheLastOne()
    {
        var hand = new Draughtsman(_stage);
        // The numbers 10 to 29 all have two digits, so "Plan 29" also comes last when names are
        // sorted as text.
        for (var i = 10; i < 30; i++) WriteFile($"Plan {i}", TextOf(Level));
        hand.Press("Load");
        _stage.Hands.PointAt(Scenes.FindFirst<ScrollView>()!.RectTransform.ScreenRect.Center);
        // `Press` clicks where a button is and does not scroll to it, so the wheel must bring the
        // last plan into view first.
        for (var i = 0; i < 30; i++)
        {
            _stage.Hands.TurnWheel(-1);
            _stage.Frame();
        }
        hand.Press("Plan 29");
        Assert.Equal("Plan 29", Level.DisplayName);
    }

    /// <summary>Each click has a position in squares, a height, and the index in <see cref="Counts"/> of what it removes.</summary>
    [Fact]
    public void TheRemoveToolRemovesWhatIsUnderThePointer()
    {
        var hand = new Draughtsman(_stage);
        hand.DrawOffice();
        hand.Press("Remove");
        // The order goes from what stands on top to what lies below: the unit goes before the
        // floor under it, and the area comes last. The click at (-7.5, 1), for instance, has index
        // 3 and takes the doorways from 2 to 1.
        foreach (var (x, z, height, kind) in (List<(float, float, float, int)>)[
            (-5, -4, 0.4f, 7), (6, -1, 1.5f, 6), (1, 5, 0.7f, 5), (-1, 7, 2, 4), (-7.5f, 1, 1, 3), (-11, 1, 0.6f, 2), (6, 0, 0, 1),
            (-8, -3, 0, 0)])
        {
            var expected = Counts;
            expected[kind]--;
            hand.Click(x, z, height);
            if (kind == 0) hand.Press("Yes");
            // Only the count of the removed kind is compared, so this does not tell whether other
            // things went with it.
            Assert.Equal(expected[kind], Counts[kind]);
        }
        hand.Press("All Walls", "Yes");
        Assert.Empty(Level.WallObjects);
    }

    [Fact]
    public void ABadFileIsRefusedWithAMessageAndTheRoomStays()
    {
        var hand = new Draughtsman(_stage);
        var good = TextOf(Level);
        var built = Built;
        // A short text that unfolds into a large level: 40,000 references to one wall of three
        // segments stand for 120,000 segments.
        var wallRefs = string.Join(',', Enumerable.Repeat("""{ "$ref": "w" }""", 40_000));
        var bomb = $$"""
            , "Wall": { "$id": "w", "NumberOfSegments": 3, "CurrentPieceStates": [0, 0, 0], "DoorwayObjects": [] },
            "WallObjects": [{{wallRefs}}] }
            """;
        // The list of states is as long as the number of segments says, so the wall is consistent
        // and can be refused only for its size.
        var states = string.Join(',', new int[LevelInspection.MaxPieces]);
        var heap = $$"""
            , "WallObjects": [{ "NumberOfSegments": {{LevelInspection.MaxPieces}}, "CurrentPieceStates": [{{states}}] }] }
            """;
        // One prop more than the limit. The giant below is a single prop, and is refused for its
        // scale.
        var desks = string.Join(',', Enumerable.Repeat("""
            { "PropPrefabName": "desk", "PropPosition": {}, "PropScale": { "X": 1, "Y": 1, "Z": 1 }, "PropRotation": { "W": 1 } }
            """, LevelInspection.MaxProps + 1));
        const string giant = """
            { "PropPrefabName": "desk", "PropPosition": {}, "PropScale": { "X": 25, "Y": 1, "Z": 25 }, "PropRotation": { "W": 1 } }
            """;
        // The second floor is a reference to the first, so the list holds the same object twice.
        const string twins = """
            , "FloorObjects": [{ "$id": "f", "FloorRectVerts": [{}, {}, {}, {}] }, { "$ref": "f" }] }
            """;
        // A floor of nine by nine. Below, it is listed twice, once with a `FloorID` spliced in
        // behind its opening brace, so two separate floors cover the same ground.
        const string carpet = """{ "FloorRectVerts": [{}, { "Z": 9 }, { "X": 9, "Z": 9 }, { "X": 9 }] }""";
        // `good[..^1]` drops the closing brace of the level, so that each addition can append a
        // property and close the level again.
        foreach (var (text, refusal) in (List<(string, string)>)[
            (good[..(good.Length / 2)], "Damaged"),
            (string.Concat(Enumerable.Repeat("""{ "XYGrid": """, 200_000)), "Damaged"),
            ("{}", "Damaged"),
            (Change(good, "NumberOfSegments", "2000000000"), "Damaged"),
            (Change(good, "X", "\"NaN\""), "Damaged"),
            (good[..^1] + """, "PropObjects": [null] }""", "Damaged"),
            (good[..^1] + """, "XYGrid": { "XBounds": { "Y": 5 }, "YBounds": {}, "GridOffset": {}, "Cells": { "YRows": [] } } }""",
                "Damaged"),
            (good.PadRight(LevelBuilderSaveController.LargestFileBytes + 1), "TooLarge"),
            (good[..^1] + bomb, "TooLarge"),
            (good[..^1] + heap, "TooLarge"),
            (good[..^1] + $$""", "PropObjects": [{{desks}}] }""", "TooLarge"),
            (good[..^1] + $$""", "PropObjects": [{{giant}}] }""", "TooLarge"),
            (good[..^1] + twins, "Damaged"),
            (good[..^1] + $$""", "FloorObjects": [{ "FloorID": 1, {{carpet[1..]}}, {{carpet}}] }""", "Damaged"),
            (Change(good, "LevelBuilderType", "7"), "UnknownKind")])
        {
            WriteFile("Bad", text);
            hand.Press("Wall", "Load", "Bad");
            AssertNote($"File {refusal}");
            // Checked after each file, so every case starts from the same untouched room.
            Assert.Equal(good, TextOf(Level));
        }
        Assert.Equal(built, Built);
    }

    /// <summary>
    /// Opening a pipe that nobody writes to would normally block the reader, so the board has to
    /// refuse it before reading. Saving under the same name asks first, and then must leave an
    /// ordinary file that can be loaded.
    /// </summary>
    [Theory]
    [InlineData("a pipe")]
    [InlineData("a link to nowhere")]
    [InlineData("a link to itself")]
    public void LoadingRefusesPipesAndBrokenLinksAndSavingReplacesThem(string kind)
    {
        var hand = new Draughtsman(_stage);
        var path = LevelBuilderSaveController.PathOf("Odd");
        Directory.CreateDirectory(LevelBuilderSaveController.SaveFolder);
        if (kind == "a pipe") Process.Start("mkfifo", [path]).WaitForExit();
        else File.CreateSymbolicLink(path, kind == "a link to itself" ? path : "nowhere");
        hand.Press("Load", "Odd");
        AssertNote("File Damaged");

        hand.WriteName("Odd");
        hand.Press("Save", "Yes");
        AssertNote("Saved");
        hand.Press("Load", "Odd");
        AssertNote("Loaded");
    }

    [Fact]
    public void TheWholeGridCanBeFilledAndSaved()
    {
        var hand = new Draughtsman(_stage);
        hand.Press("New Side View");
        for (var i = 0; i < 15; i++) hand.Press("Zoom Out");
        // One stroke over the whole grid. Unlike the lone blocks in the test above, which reach
        // the limit, a completely filled grid must still fit into a file.
        hand.Draw(-52, -52, 52, 52);
        Assert.True(Level.XYGrid.GetAllFilledCoordinates().Count >= LevelBuilderGridPlane.Squares * LevelBuilderGridPlane.Squares);
        hand.Press("Save");
        AssertNote("Saved");
    }

    [Fact]
    public void AnUnknownTemplateIsNotShownButKept()
    {
        var hand = new Draughtsman(_stage);
        var props = Level.PropObjects.Count;
        // The first prop gets a template that the board does not offer, and the name inside the
        // file points to another folder. The save below must still go to "Odd", so the room takes
        // its name from the file and not from its contents.
        WriteFile("Odd", Change(Change(TextOf(Level), "PropPrefabName", "\"hero\""), "DisplayName", "\"../elsewhere\""));
        hand.Press("Load", "Odd");
        AssertNote("Loaded In Part");
        // One prop has no object in the scene, yet its data must survive the next save.
        Assert.Equal(props - 1, Board.Builder.PropPlacementParent.ChildCount);
        hand.Press("Save");
        Assert.Contains("\"hero\"", File.ReadAllText(LevelBuilderSaveController.PathOf("Odd")));
        AssertNote("Saved");
    }

    [Fact]
    public void NoWorkIsLostWithoutAQuestion()
    {
        var hand = new Draughtsman(_stage);
        WriteFile("Theirs", "kept");
        hand.WriteName("Theirs");
        var text = TextOf(Level);
        // Each action that would overwrite the file or drop the drawing is answered with "No". A
        // question that failed to appear would leave no such button to press.
        hand.Press("Save", "No", "New Top Down", "No", "Town", "No", "Load", "Sample", "No");
        Assert.Equal(("kept", text), (File.ReadAllText(LevelBuilderSaveController.PathOf("Theirs")), TextOf(Level)));

        hand.WriteName("a/b");
        hand.Press("Save");
        AssertNote("Bad Name");

        hand.WriteName("Theirs");
        // Quitting cannot wait for an answer, so the room is saved under a free name next to the
        // file that is already there.
        Application.Quit();
        Assert.Equal(["Theirs", "Theirs 2"], LevelBuilderSaveController.SavedLevelNames());
    }

    /// <summary>
    /// A room that was cut off is written under its name when the builder opens next, even if it
    /// was never saved. A discarded room must not come back.
    /// </summary>
    [Theory]
    [InlineData("cut off", "Mine")]
    [InlineData("saved, drawn on and cut off", "Mine")]
    [InlineData("discarded and cut off", null)]
    public void AnUnsavedRoomIsOpenAgainAfterTheGameWasCutOff(string end, string? name)
    {
        var hand = new Draughtsman(_stage);
        hand.WriteName("Mine");
        if (end.StartsWith("saved")) hand.Press("Save");
        // The edit comes after the save, so in the second case the file lacks it. The count of
        // props below shows that the later state was recovered and not the saved one.
        Board.Edit(static () => Level.PropObjects.RemoveAt(0));
        var props = Level.PropObjects.Count;
        if (end.StartsWith("discarded")) hand.Press("New Top Down", "Yes");

        _stage = _stage.CutOff();
        hand = new Draughtsman(_stage);
        Assert.Equal(name is null ? [] : [name], LevelBuilderSaveController.SavedLevelNames());
        if (name is null) return;
        Assert.Equal((name, props), (Scenes.FindFirst<TextField>()!.Value, Level.PropObjects.Count));
        AssertNote("Cut Off");
        Board.Edit(static () => Level.PropObjects.RemoveAt(0));
        // "New Top Down" is pressed without a "Yes", because a room that has just been saved
        // raises no question.
        hand.Press("Save", "New Top Down", "Load", name);
        Assert.Equal(props - 1, Level.PropObjects.Count);
    }

    [Fact]
    public void ARecoveredRoomIsKeptUntilItCanBeWritten()
    {
        var hand = new Draughtsman(_stage);
        hand.WriteName("Mine");
        _stage = _stage.CutOff();
        // The game writes a room to a file that ends in ".new", and then renames the file. A folder with that name makes this fail. The
        // second `CutOff` below starts a stage with an empty folder for rooms, so the room can be written then.
        Directory.CreateDirectory(LevelBuilderSaveController.PathOf("Mine") + ".new");

        hand = new Draughtsman(_stage);
        AssertNote("Still Waiting");
        // The player draws on under another name and leaves. This must not push out the room that
        // is still waiting: at the end "Mine" is saved, and "Newer" is not.
        hand.WriteName("Newer");
        hand.Press("Town", "Yes");
        Assert.Empty(LevelBuilderSaveController.SavedLevelNames());

        _stage.TakeErrors();
        _stage = _stage.CutOff();
        _ = new Draughtsman(_stage);
        Assert.Equal(["Mine"], LevelBuilderSaveController.SavedLevelNames());
        Assert.NotEqual(Texts.Get("Builder/Still Waiting"), Board.Note);
    }

    [Fact]
    public void EveryPropAndUnitOnOfferStaysWhereItIsPut()
    {
        var hand = new Draughtsman(_stage);
        foreach (var kind in (string[])["New Top Down", "New Side View"])
        {
            hand.Press(kind);
            // The question comes only when there is work to lose, so it may be missing the first
            // time.
            if (AreYouSurePanel.Instance.IsShowing) hand.Press("Yes");
            // Seen from above, props and units need an area to stand on. A side view has no areas.
            if (Level.LevelBuilderType == ELevelBuilderMode.XZ) hand.Draw(-5, -5, 5, 5);
            foreach (var tool in (string[])["Prop", "Unit"])
            {
                hand.Press(tool);
                // The choices are copied first, as the presses inside the loop work on the same
                // tool.
                foreach (var choice in Board.Tool.Choices.ToList())
                {
                    hand.Press(choice.Name);
                    hand.Click(1, 1);
                }
            }
            Assert.All(Level.PropObjects, prop => Assert.Equal(prop.PropPosition.Vector3, prop.InstantiatedPropObject!.Transform.Position));
            Assert.All(Level.UnitObjects, unit => Assert.True(unit.InstantiatedUnitObject != null));
            // `Assert.All` passes on an empty list, so this makes sure that props were really
            // placed.
            Assert.True(Level.PropObjects.DistinctBy(prop => prop.PropPrefabName).Count() > 5);
        }
    }

    [Theory]
    [InlineData(MenuDevice.Keyboard)]
    [InlineData(MenuDevice.Pad)]
    [InlineData(MenuDevice.Mouse)]
    public void TheBusStopLeadsToTheDrawingBoardAndBack(MenuDevice device)
    {
        Scenes.Load("persistent");
        _stage.Run(0.2f);
        var hands = new MenuHands(_stage, device);
        SceneController.LoadScene("town");
        _stage.Run(0.2f);
        var stop = Scenes.FindAll<ModeSelect>().Single(building => building.Transform.Parent!.Name == "Bus Stop");
        SceneController.LoadScene(stop.GameMode.GetFirstLoadScene());
        _stage.Run(0.2f);
        hands.Click("Builder");
        _stage.Run(0.3f);
        // Time stands still in the builder and must run again in the town, or the game would stay
        // frozen after the way back.
        Assert.Equal(("builder", 0), (Scenes.Active.Name, Time.Scale));
        hands.Press(device == MenuDevice.Pad ? EControl.Secondary : EControl.Pause);
        _stage.Run(0.5f);
        Assert.Equal(("town", 1), (Scenes.Active.Name, Time.Scale));
    }
}
