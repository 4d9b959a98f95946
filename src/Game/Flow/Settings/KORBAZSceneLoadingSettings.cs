namespace CornerOffice.Flow;

/// <summary>The scenes that always stay loaded, and those to which the game leads whatever is being played.</summary>
public sealed class KORBAZSceneLoadingSettings : DataAsset
{
    public List<SceneReference> persistentScenes = [];

    public SceneReference? titleScene;

    /// <summary>The hub on the map of the city.</summary>
    public SceneReference? openWorld;

    public SceneReference? pvpArena;
    public SceneReference? quitScene;

    // For trying things out.
    public SceneReference? bambooScene;
    public SceneReference? forkliftScene;
    public SceneReference? scienceScene;
    public SceneReference? prisonScene;
}
