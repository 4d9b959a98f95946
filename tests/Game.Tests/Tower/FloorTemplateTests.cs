/*
 * Checks that loading a level creates the templates it may need, and that a tower leaves those of
 * other floors alone. Each test begins a run and then looks at the lazy lists of templates in the
 * content. IsMade does this without creating anything, which the tests depend on.
 */
using System.Reflection;

namespace CornerOffice.Tests.Tower;

/// <summary>
/// Creating a template freezes the game for a moment. So it must only happen while a level loads, and only for templates that the level
/// may need.
/// </summary>
public sealed class FloorTemplateTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly TestContent _content = TestContent.OfTheGameAlone();

    public void Dispose()
    {
        _stage.Dispose();
        _content.Dispose();
    }

    [Fact]
    public void StartingATowerCreatesOnlyItsOwnFloorTemplates()
    {
        TowerRun.Begin(_stage.Run, prepare: static progress => progress.SetRunCompleted());
        var kinds = LevelGenerator.Instance.FloorInfos;
        Assert.Contains(kinds, static kind => kind.floorHolderPrefabOptions.Count > 1);
        Assert.All(kinds, static kind => Assert.All(kind.floorHolderPrefabOptions.Where(IsInUse), AssertIsMade));
        // Without this, a tower that created every template in the game would pass.
        Assert.Contains(Assets.All<FloorInfo>(), static kind => !kind.floorHolderPrefabOptions.Exists(IsMade));
    }

    [Fact]
    public void StartingTheWarehouseCreatesAllItsRoomTemplates()
    {
        WarehouseRun.Begin(_stage.Run);
        Assert.All(WarehouseRun.RoomKinds, static kind => AssertIsMade(kind.floorHolderPrefabOptions[0]));
    }

    private static bool IsInUse(FloorHolderPrefabs option) => option.floorInfoConditions.HasRequiredConditions();
    private static void AssertIsMade(FloorHolderPrefabs option) => Assert.True(IsMade(option));

    private static bool IsMade(FloorHolderPrefabs option)
    {
        // Reads the private Lazy by reflection, because asking for its value would create the
        // templates. The name is a string, so renaming the field breaks this only at run time.
        var field = typeof(FloorHolderPrefabs).GetField("_floorHolders", BindingFlags.Instance | BindingFlags.NonPublic)!;
        return ((Lazy<List<FloorHolder>>)field.GetValue(option)!).IsValueCreated;
    }
}
