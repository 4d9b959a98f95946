using System.Text;

namespace CornerOffice.Tests.LevelBuilder;

/// <summary>Tests with a level builder and an empty level that is seen from above.</summary>
public abstract class BuilderTest : IDisposable
{
    protected BuilderTest()
    {
        new GameObject("Managers").AddComponent<UnitManager>();
        Builder = EngineObject.Instantiate(Assets.Find<LevelBuilderController>("level-builder")!);
        Builder.RefreshRuntimeParent();
    }

    protected Stage Stage { get; } = new();
    protected LevelBuilderController Builder { get; }
    protected LevelBuilderLevelObject Level => Builder.CurrentLevel;
    protected static LevelBuilderLevelAsset Sample => Assets.Find<LevelBuilderLevelAsset>("Sample Office")!;

    public void Dispose()
    {
        Stage.End();
        GC.SuppressFinalize(this);
    }

    internal static string TextOf(LevelBuilderLevelObject level) =>
        Encoding.UTF8.GetString(LevelBuilderController.Instance.SaveController.GetLevelObjectAsBytes(level)!).TrimEnd('\0');

    /// <summary>Describes a parent and the active objects below it: their names, positions and directions.</summary>
    internal static string[] ObjectsUnder(Transform parent) =>
        [.. parent.GetComponentsInChildren<Transform>().Select(built => $"{built.Name} {built.Position} {built.Forward}").Order()];

    /// <summary>Converts squares of the builder's grid into a position on the ground.</summary>
    protected static Vector3 At(float x, float z) => RoomStep.ToWorld(new(x, z));
    protected static GameObject Template(string name) => Assets.Find<GameObject>(name)!;

    protected static string[] NamesUnder(Transform? parent) =>
        [.. parent!.GetComponentsInChildren<Transform>().Where(child => child.Parent == parent).Select(child => child.Name)];
}
