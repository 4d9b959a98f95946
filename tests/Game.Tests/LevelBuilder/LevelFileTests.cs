/*
 * Pins down how a level is written to disk and read back: its exact text, its fixed size, the
 * names of its fields and what is refused. The constructor gives Level a name because the path of
 * a saved file is made from DisplayName. Tests of saving go through SaveLevelObjectToDisk, while
 * tests of reading hand their own text to Load. A changed expectation here means a changed format,
 * so levels saved earlier have to be considered with it.
 */
using System.Text;

namespace CornerOffice.Tests.LevelBuilder;

public sealed class LevelFileTests : BuilderTest
{
    public LevelFileTests()
    {
        Level.LevelGUID = "guid";
        Level.DisplayName = "房间";
    }

    private LevelBuilderSaveController Saves => Builder.SaveController;

    /// <summary>
    /// Sends the text through a real file, so the loader meets it just as it would meet a saved
    /// level. The bytes are handed over without the padding that a save adds. The result is null if
    /// the loader refuses the text.
    /// </summary>
    private LevelBuilderLevelObject? Load(string text)
    {
        var path = LevelBuilderSaveController.PathOf("written by hand");
        SafeFile.Write(path, Encoding.UTF8.GetBytes(text));
        return Saves.LoadLevelObjectFromPath(path);
    }

    [Fact]
    public void ALevelFileHasItsFixedFormatAndSize()
    {
        // Position and rotation are objects of their own, so this one unit takes three numbers: 4
        // for itself, 5 and 6 for its vectors. An object is numbered when its writing begins,
        // outer before inner, and empty lists take a number too.
        Level.UnitObjects.Add(new(new(1, 0.25f, -2), Quaternion.Identity, Template("trainee"), id: 1));
        // The corners (0, 1) and (1, 2) enclose the single cell x = 0, y = 1. The bounds still
        // start at 0, so the cell below it is written as well: the outer list has one entry for x
        // = 0, and its values for y = 0 and y = 1 are false and true.
        Level.XYGrid.AddXYCellsForRectCorners(new(0, 1), new(1, 2), new(0, 1, 1, 1), out _);
        Assert.True(Saves.SaveLevelObjectToDisk(Level, out var path));
        Assert.Equal(Path.Combine(Application.DataFolder, "BuiltLevels", "房间.lvldat"), path);
        var bytes = File.ReadAllBytes(path);
        // The size stays the same however short the text is. NUL characters fill the rest, which
        // is why they are trimmed before the text is compared.
        Assert.Equal(1_048_576, bytes.Length);
        Assert.Equal("""
            {
              "$id": "1",
              "LevelBuilderType": 2,
              "LevelGUID": "guid",
              "DisplayName": "房间",
              "PrefabSetToUse": 0,
              "PropObjects": {
                "$id": "2",
                "$values": []
              },
              "UnitObjects": {
                "$id": "3",
                "$values": [
                  {
                    "$id": "4",
                    "UnitID": 1,
                    "UnitPrefabName": "trainee",
                    "UnitPosition": {
                      "$id": "5",
                      "X": 1.0,
                      "Y": 0.25,
                      "Z": -2.0
                    },
                    "UnitRotation": {
                      "$id": "6",
                      "X": 0.0,
                      "Y": 0.0,
                      "Z": 0.0,
                      "W": 1.0
                    }
                  }
                ]
              },
              "PropSpawnerObjects": {
                "$id": "7",
                "$values": []
              },
              "XYGrid": {
                "$id": "8",
                "XBounds": {
                  "$id": "9",
                  "X": 0.0,
                  "Y": 1.0
                },
                "YBounds": {
                  "$id": "10",
                  "X": 0.0,
                  "Y": 2.0
                },
                "GridOffset": {
                  "$id": "11",
                  "X": 0.0,
                  "Y": 0.0
                },
                "Cells": {
                  "$id": "12",
                  "YRows": {
                    "$id": "13",
                    "$values": [
                      {
                        "$id": "14",
                        "RowValues": {
                          "$id": "15",
                          "$values": [
                            false,
                            true
                          ]
                        }
                      }
                    ]
                  }
                }
              },
              "BuildableAreaObjects": {
                "$id": "16",
                "$values": []
              },
              "WallObjects": {
                "$id": "17",
                "$values": []
              },
              "FloorObjects": {
                "$id": "18",
                "$values": []
              }
            }
            """.ReplaceLineEndings("\n"), Encoding.UTF8.GetString(bytes).TrimEnd('\0'));
    }

    /// <summary>
    /// Files contain the names of the fields. If a field were renamed, its value would be lost from all files that players have.
    /// </summary>
    [Fact]
    public void EveryRecordKeepsTheNamesAndOrderOfItsFields()
    {
        // Takes the first quoted word of each line that has a name and a value. Distinct keeps the
        // first occurrence, so X, Y and Z stand only after PropPosition, and W follows
        // PropRotation. A field shows up only if the sample holds a record that has it; RowValues
        // is covered by the test above instead.
        var names = TextOf(Sample.Level).Split('\n').Where(line => line.Contains("\": ")).Select(line => line.Split('"')[1]).Distinct();
        Assert.Equal("""
            $id LevelBuilderType LevelGUID DisplayName PrefabSetToUse PropObjects $values PropID PropPrefabName PropPosition X Y Z PropScale
            PropRotation W UnitObjects UnitID UnitPrefabName UnitPosition UnitRotation PropSpawnerObjects PropSpawnerId SpawnerCenter
            SpawnerSize SpawnerRotation XYGrid XBounds YBounds GridOffset Cells YRows BuildableAreaObjects AreaID AreaFloorMaterialName
            AreaRectVerts Walls ParentAreaId WallId BuildLine X1 Y1 Z1 X2 Y2 Z2 WallNormal WallObjects ObjectID ParentWallID ParentAreaID
            ObjectUID IsCameraFacing IsFillerObject ObjectNormal StartPosition EndPosition WallStartPos WallEndPos NumberOfSegments
            CurrentPieceStates DoorwayObjects DoorwayID SegmentIndicesInParentWall DoorStartPos DoorEndPos FloorObjects FloorID
            FloorMaterialName FloorRectVerts
            """.ReplaceLineEndings(" "), string.Join(' ', names));
    }

    /// <summary>
    /// A float needs up to nine significant digits to come back as the same value, as 8/11 shows.
    /// JSON has no numbers for NaN and the infinities, so they are written as strings and the
    /// reader has to accept them where it expects a float.
    /// </summary>
    [Theory]
    [InlineData(0.1f, "0.1")]
    [InlineData(8f / 11, "0.727272749")]
    [InlineData(1e7f, "1E+07")]
    [InlineData(1.5e-5f, "0.000015")]
    [InlineData(1e-6f, "1E-06")]
    [InlineData(float.NaN, "\"NaN\"")]
    [InlineData(float.NegativeInfinity, "\"-Infinity\"")]
    public void AFloatComesBackExactly(float value, string written)
    {
        Builder.AddPropSpawnerObject(new(value, 7, 0), Vector3.One, Quaternion.Identity);
        // The comma and line break belong to the search, because otherwise 0.1 would also be found
        // at the start of a longer number.
        Assert.Contains($"\"X\": {written},\n", TextOf(Level));
        Assert.Equal(value, Load(TextOf(Level))!.PropSpawnerObjects[0].SpawnerCenter.X);
    }

    /// <summary>
    /// The object with id 9 sits below two names that the reader doesn't know, yet later references
    /// must find it. Skipping therefore can't mean throwing the content away. The $type entry must
    /// not decide what is created: the result is still a level.
    /// </summary>
    [Fact]
    public void TheReaderSkipsUnknownNamesAndFollowsReferences()
    {
        var level = Load("""
            { "$type": "System.IO.FileInfo", "Later": { "Place": { "$id": "9", "X": 3, "Colour": [] } },
              "UnitObjects": { "$values": [{ "UnitID": 4, "UnitPosition": { "$ref": "9" } }, { "UnitPosition": { "$ref": "9" } }] } }
            """)!;
        Assert.Equal((4, new Vector3(3, 0, 0)), (level.UnitObjects[0].UnitID, level.UnitObjects[0].UnitPosition.Vector3));
        Assert.Same(level.UnitObjects[0].UnitPosition, level.UnitObjects[1].UnitPosition);
        // Numbers are given anew on writing, so the 9 is gone: the level is 1, the list 2, the
        // first unit 3 and its position 4. The second unit refers to that 4, and the shared object
        // stays shared. PropObjects is null and takes no number.
        Assert.Contains("\"$ref\": \"4\"", TextOf(level));

        // The text contains neither of these fields. Only the kind of level has a default.
        level.OnDeserialize();
        Assert.Equal(ELevelBuilderMode.XZ, level.LevelBuilderType);
        Assert.Null(level.PropObjects);
    }

    /// <summary>
    /// Covers text that is no object at all, values of the wrong kind, a number too large for its
    /// field, and half of a surrogate pair. The two references fail for different reasons: id 5
    /// doesn't exist, while id 1 exists but is the level itself, where a list is needed.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("""{ "XYGrid": [] }""")]
    [InlineData("""{ "PrefabSetToUse": "0" }""")]
    [InlineData("""{ "PrefabSetToUse": 1e30 }""")]
    [InlineData("""{ "XYGrid": { "XBounds": { "X": "one" } } }""")]
    [InlineData("""{ "XYGrid": { "$ref": "5" } }""")]
    [InlineData("""{ "$id": "1", "PropObjects": { "$ref": "1" } }""")]
    [InlineData("""{ "DisplayName": "\ud800" }""")]
    public void AMalformedLevelFileIsNotLoaded(string text) => Assert.Null(Load(text));

    /// <summary>
    /// DisplayName becomes part of a path, so it must not change the folder, name a drive or
    /// contain characters that file systems refuse. Windows also drops dots and spaces at the end
    /// of a name and reserves device names such as nul and COM1, even with an extension.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("..")]
    [InlineData("../escaped")]
    [InlineData("..\\escaped")]
    [InlineData("c:plan")]
    [InlineData("what?")]
    [InlineData("two\nlines")]
    [InlineData("...")]
    [InlineData("plan ")]
    [InlineData("nul")]
    [InlineData("COM1.old")]
    public void ALevelWithABadNameIsNotSaved(string? name)
    {
        Level.DisplayName = name;
        Assert.False(Saves.SaveLevelObjectToDisk(Level, out var path));
        Assert.Equal("", path);
        Assert.Contains("Caught Exception trying to save level data: ", Assert.Single(Stage.TakeErrors()));
        // The search starts above BuiltLevels, so it would also find a file that `../escaped` had
        // put one folder higher. The last asterisk covers leftovers whose names go on after the
        // extension.
        Assert.Empty(Directory.GetFiles(Application.DataFolder, "*.lvldat*", SearchOption.AllDirectories));
    }

    /// <summary>
    /// The second save is shorter than the first and goes to the same path, so nothing of the
    /// longer text may remain. The third one fails, and the file must still hold the second.
    /// </summary>
    [Fact]
    public void ASaveReplacesTheFileWholeOrNotAtAll()
    {
        Builder.AddPropSpawnerObject(Vector3.Zero, Vector3.One, Quaternion.Identity);
        Saves.SaveLevelObjectToDisk(Level, out var path);
        Builder.ClearPropSpawnerObjects();
        Saves.SaveLevelObjectToDisk(Level, out _);
        var saved = TextOf(Level);

        // So many spawners don't fit into the fixed size of a file.
        for (var id = 1; id < 3000; id++) Level.PropSpawnerObjects.Add(new(Vector3.Zero, Vector3.One, Quaternion.Identity, id));
        // With 2,999 spawners, 1,048,576 bytes leave about 350 for each, and an indented record
        // with three nested vectors needs more.
        Assert.False(Saves.SaveLevelObjectToDisk(Level, out _));
        Assert.Contains("Error Serializing main save data: MESSAGE: ", Assert.Single(Stage.TakeErrors()));
        Assert.Equal(saved, TextOf(Saves.LoadLevelObjectFromPath(path)!));
    }
}
