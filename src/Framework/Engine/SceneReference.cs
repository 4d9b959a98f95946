namespace CornerOffice.Framework;

/// <summary>A reference to a scene by its name, for authored data. References to the same scene are equal.</summary>
public sealed class SceneReference : IEquatable<SceneReference>
{
    [Authored, ShortForm] private string? _sceneName;

    public SceneReference() { }
    public SceneReference(string sceneName) => _sceneName = sceneName;

    public string? SceneName => _sceneName;
    public bool IsValid => !_sceneName.IsNullOrEmpty();

    /// <summary>Loads the scene before the call returns. If <paramref name="additive"/> is false, all other scenes are unloaded.</summary>
    public void Load(bool additive) => Scenes.Load(_sceneName!, additive);

    /// <summary>Loads the scene during the next frames.</summary>
    public AsyncOperation LoadAsync(bool additive) => Scenes.LoadAsync(_sceneName!, additive);

    public bool IsLoaded() => IsValid && Scenes.Find(_sceneName!) is not null;

    /// <summary>Makes this the scene to which new objects are added. Returns false if it is not loaded.</summary>
    public bool SetAsActiveScene()
    {
        if (!IsValid || Scenes.Find(_sceneName!) is not { } scene) return false;
        Scenes.Active = scene;
        return true;
    }

    /// <summary>Does nothing: a reference needs no preparation before it is written.</summary>
    public void OnBeforeSerialize() { }

    /// <summary>Does nothing: a reference needs no work after it was read.</summary>
    public void OnAfterDeserialize() { }

    public bool Equals(SceneReference? other) => other is not null && _sceneName == other._sceneName;
    public override bool Equals(object? obj) => Equals(obj as SceneReference);
    public override int GetHashCode() => _sceneName?.GetHashCode() ?? 0;

    public static bool operator ==(SceneReference? a, SceneReference? b) => Equals(a, b);
    public static bool operator !=(SceneReference? a, SceneReference? b) => !Equals(a, b);
}
