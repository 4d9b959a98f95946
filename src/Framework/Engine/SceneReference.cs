namespace CornerOffice.Framework;

/// <summary>Names a scene in authored data. Two that name the same scene are equal.</summary>
public sealed class SceneReference : IEquatable<SceneReference>
{
    [Authored, ShortForm] private string? _sceneName;

    public SceneReference() { }
    public SceneReference(string sceneName) => _sceneName = sceneName;

    public string? SceneName => _sceneName;
    public bool IsValid => !_sceneName.IsNullOrEmpty();

    /// <summary>Loads the scene now, in place of all others or added to them.</summary>
    public void Load(bool additive) => Scenes.Load(_sceneName!, additive);

    /// <summary>Loads the scene over the next frames.</summary>
    public AsyncOperation LoadAsync(bool additive) => Scenes.LoadAsync(_sceneName!, additive);

    /// <summary>Whether a scene of this name is loaded.</summary>
    public bool IsLoaded() => IsValid && Scenes.Find(_sceneName!) is not null;

    /// <summary>New objects go to this scene from now on; false where it is not loaded.</summary>
    public bool SetAsActiveScene()
    {
        if (!IsValid || Scenes.Find(_sceneName!) is not { } scene) return false;
        Scenes.Active = scene;
        return true;
    }

    /// <summary>A reference is written and read as it is.</summary>
    public void OnBeforeSerialize() { }

    /// <inheritdoc cref="OnBeforeSerialize"/>
    public void OnAfterDeserialize() { }

    public bool Equals(SceneReference? other) => other is not null && _sceneName == other._sceneName;
    public override bool Equals(object? obj) => Equals(obj as SceneReference);
    public override int GetHashCode() => _sceneName?.GetHashCode() ?? 0;

    public static bool operator ==(SceneReference? a, SceneReference? b) => Equals(a, b);
    public static bool operator !=(SceneReference? a, SceneReference? b) => !Equals(a, b);
}
