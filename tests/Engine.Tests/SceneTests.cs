/*
 * Loads small scenes from a temporary content folder and checks which objects and scenes exist
 * afterwards, and in which order they came to life. SceneWitness components, placed by the YAML,
 * add their word to a static list when created and note the length of that list when enabled. The
 * tests read both to tell creation from enabling.
 */
namespace CornerOffice.Engine.Tests;

public sealed class SceneTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly TestContent _content = new(
        ("scenes/Office.yaml", """
            SceneWitness: { word: whole }
            /Door: { SceneWitness: { word: door, friend: Desk } }
            /Desk: { SceneWitness: { word: desk } }
            """),
        ("scenes/Roof.yaml", "/Sky: { SceneWitness: { word: sky } }"));

    public void Dispose()
    {
        // The content is put back before the stage ends, the reverse of the order in which the
        // fields were set up.
        _content.Dispose();
        _stage.Dispose();
    }

    /// <summary>
    /// The active scene changes before any of its objects are created. All objects are created before the first one is enabled.
    /// </summary>
    [Fact]
    public void ALoadedSceneReplacesTheOthersButNotKeptObjects()
    {
        var old = new GameObject("Old");
        var kept = new GameObject("Kept");
        Scenes.Keep(kept);
        var changes = new List<string>();
        // Records how many witnesses exist at the moment of the change. "Office with 0" therefore
        // proves that the change comes before creation.
        Scenes.ActiveChanged += (_, now) => changes.Add($"{now.Name} with {SceneWitness.Created.Count}");

        var office = Scenes.Load("Office")!;

        // The variable still holds a reference, but a destroyed object compares equal to null.
        Assert.True(old == null && kept != null);
        Assert.Equal(["Office"], Scenes.Loaded.Select(scene => scene.Name));
        Assert.Equal(["Office with 0"], changes);
        Assert.Equal(["whole", "door", "desk"], SceneWitness.Created);
        Assert.Equal(["Office", "Door", "Desk"], office.RootObjects.Select(root => root.Name));
        var door = Scenes.FindAll<SceneWitness>()[1];
        Assert.Same(office.RootObjects[2].Transform, door.friend);
        // The door is the second of three witnesses. Had it been enabled right after its own
        // creation, it would have counted 2.
        Assert.Equal(3, door.createdWhenEnabled);
        Assert.Same(door.GameObject, Scenes.FindObject("Door"));
        Assert.Same(kept, Scenes.FindObject("Kept"));

        _stage.Run(1);
        Assert.Equal(1, Time.SinceSceneLoad, 0.01f);
        Scenes.Load("Office");
        // The list keeps the three words of the first load, and loading the scene again adds three
        // more.
        Assert.Equal(6, SceneWitness.Created.Count);
        Assert.True(door == null);
        Assert.Equal(0, Time.SinceSceneLoad);
    }

    [Fact]
    public void ScenesLoadAndUnloadBesideOthers()
    {
        Scenes.Load("Office");
        var loading = Scenes.LoadAsync("Roof", additive: true);
        // The call only begins the loading. The new scene appears in a later frame.
        Assert.Single(Scenes.Loaded);
        _stage.WaitFor(() => loading.IsDone, 1);
        Assert.Equal(["Office", "Roof"], Scenes.Loaded.Select(scene => scene.Name));
        Assert.Equal("Office", Scenes.Active.Name);

        var office = Scenes.Active;
        var unloading = Scenes.UnloadAsync(office);
        Assert.True(office.IsLoaded);
        _stage.WaitFor(() => unloading.IsDone, 1);
        Assert.False(office.IsLoaded);
        // Unloading the active scene makes the remaining one active.
        Assert.Equal("Roof", Scenes.Active.Name);
        Assert.Equal("sky", Assert.Single(Scenes.FindAll<SceneWitness>()).word);
    }

    [Fact]
    public void AnUnknownSceneIsReportedAndChangesNothing()
    {
        Scenes.Load("Office");
        Assert.Null(Scenes.Load("Offive"));
        Assert.Contains("perhaps Office", Assert.Single(_stage.Errors));
        Assert.Equal("Office", Scenes.Active.Name);
    }
}

public sealed class SceneWitness : Behaviour
{
    /// <summary>
    /// The counts in the tests hold only if this static list is empty when a test begins.
    /// </summary>
    [PerRun] public static readonly List<string> Created = [];

    public string word = "";
    public Transform? friend;
    [NotAuthored] public int createdWhenEnabled;

    protected override void OnCreate() => Created.Add(word);
    protected override void OnEnable() => createdWhenEnabled = Created.Count;
}
