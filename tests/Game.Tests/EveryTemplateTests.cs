namespace CornerOffice.Tests;

/// <summary>
/// Starts every scene, and every template of a character, weapon, projectile, prop or pickup. This finds mistakes that the content check
/// cannot see, such as a missing component.
/// </summary>
public sealed class EveryTemplateTests : IDisposable
{
    private static readonly string[] _foldersOfThings = ["characters", "weapons", "projectiles", "props", "pickups"];

    private readonly Stage _stage = new();

    public static TheoryData<string> AllScenes => [.. NamesIn("scenes").Where(name => name != "persistent")];

    /// <summary>
    /// The templates to start. The parts of characters are left out, and so is <c>character</c>, which all fighters inherit. The templates
    /// that use them test them, too.
    /// </summary>
    public static TheoryData<string> AllThings =>
        [.. _foldersOfThings.SelectMany(folder => NamesIn($"templates/{folder}")).Except(NamesIn("templates/characters/parts"))
            .Where(name => name != "character")];

    public void Dispose() => _stage.End();

    [Theory, MemberData(nameof(AllScenes))]
    public void ASceneRunsForASecondWithoutErrors(string scene)
    {
        Scenes.Load("persistent");
        _stage.Run(0.1f);
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);

        // The scene for custom games reports an error if no game was chosen.
        Founder.Choose(Founder.Plan());
        SceneController.LoadScene(scene);
        _stage.WaitFor(() => Scenes.Active.Name == scene, 1);
        _stage.Run(1);
    }

    [Theory, MemberData(nameof(AllThings))]
    public void ATemplateRunsForASecondWithoutErrors(string template)
    {
        Figures.LayFloor();
        new GameObject("Managers").AddComponent<UnitManager>();
        var isSeenFromAbove = NamesIn("templates/characters/annex").Contains(template);
        LevelManager.SetLevelBeingLoaded(isSeenFromAbove ? LevelInfo.RoroduzadFacility : LevelInfo.NormalTower);
        EngineObject.Instantiate(Assets.Find<GameObject>(template)!, Vector3.Zero, Quaternion.Euler(0, 90, 0));
        _stage.Run(1);
    }

    private static IEnumerable<string> NamesIn(string folder) => !Directory.Exists(AssetFolder.PathOf(folder)) ? []
        : Directory.GetFiles(AssetFolder.PathOf(folder), "*.yaml", SearchOption.AllDirectories).Select(Path.GetFileNameWithoutExtension)
            .Order()!;
}
