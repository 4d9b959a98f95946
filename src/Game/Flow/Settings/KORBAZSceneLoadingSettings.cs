namespace CornerOffice.Flow;

/// <summary>The scenes that always stay loaded, and the scenes that the game can go to from any mode.</summary>
public sealed class KORBAZSceneLoadingSettings : DataAsset
{
    public List<SceneReference> PersistentScenes = [];

    public SceneReference? TitleScene;

    /// <summary>The town, where players join and choose a mode.</summary>
    public SceneReference? OpenWorld;

    public SceneReference? PvpArena;
    public SceneReference? QuitScene;

    // Scenes for developers. Control, Shift and the keys 1 to 4 load them.
    public SceneReference? BambooScene;
    public SceneReference? ForkliftScene;
    public SceneReference? ScienceScene;
    public SceneReference? PrisonScene;
}
