namespace CornerOffice.Framework;

/// <summary>Names a scene in authored data. Two that name the same scene are equal.</summary>
public sealed class SceneReference : IEquatable<SceneReference>
{
    [Authored] private string? _sceneName;

    public string? SceneName => _sceneName;
    public bool IsValid => !_sceneName.IsNullOrEmpty();

    /// <summary>Whether a scene of this name is loaded.</summary>
    public bool IsLoaded() => FindScene() is not null;

    /// <summary>New objects go to this scene from now on; false where it is not loaded.</summary>
    public bool SetAsActiveScene()
    {
        if (!IsValid || FindScene() is not { } scene) return false;
        Scenes.Active = scene;
        return true;
    }

    public bool Equals(SceneReference? other) => other is not null && _sceneName == other._sceneName;
    public override bool Equals(object? obj) => Equals(obj as SceneReference);
    public override int GetHashCode() => _sceneName?.GetHashCode() ?? 0;

    public static bool operator ==(SceneReference? a, SceneReference? b) => Equals(a, b);
    public static bool operator !=(SceneReference? a, SceneReference? b) => !Equals(a, b);

    private Scene? FindScene() => Scenes.Loaded.FirstOrDefault(scene => scene.Name == _sceneName);
}
