namespace CornerOffice.Flow;

/// <summary>The scenes that always stay loaded, and those to which the game leads whatever is being played.</summary>
public sealed class KORBAZSceneLoadingSettings : DataAsset
{
    public List<SceneReference> PersistentScenes = [];

    public SceneReference? TitleScene;

    /// <summary>The hub on the map of the city.</summary>
    public SceneReference? OpenWorld;

    public SceneReference? PvpArena;
    public SceneReference? QuitScene;

    // For trying things out.
    public SceneReference? BambooScene;
    public SceneReference? ForkliftScene;
    public SceneReference? ScienceScene;
    public SceneReference? PrisonScene;
}
