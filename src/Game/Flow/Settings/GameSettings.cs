namespace CornerOffice.Flow;

/// <summary>Gives access to all settings. Settings that the scene doesn't set are found by their usual name.</summary>
public sealed class GameSettings : SingletonBehaviour<GameSettings>
{
    [Authored] private KORBAXAppInfo? _appInfo;
    [Authored] private KORBAZSceneLoadingSettings? _sceneLoading;
    [Authored] private InputSettings? _inputSettings;
    [Authored] private ColorSettings? _colorSettings;
    [Authored] private UISettings? _uiSettings;
    [Authored] private MetaCurrencySettings? _metaCurrencySettings;
    [Authored] private StorySequenceSettings? _storySequenceSettings;

    public static KORBAXAppInfo AppInfo => Get(HasInstance ? Instance._appInfo : null, "AppInfo");
    public static KORBAZSceneLoadingSettings SceneLoadSettings => Get(HasInstance ? Instance._sceneLoading : null, "SceneLoadSettings");
    public static InputSettings InputSettings => Get(HasInstance ? Instance._inputSettings : null, "InputSettings");
    public static ColorSettings Colors => Get(HasInstance ? Instance._colorSettings : null, "ColorSettings");
    public static UISettings UISettings => Get(HasInstance ? Instance._uiSettings : null, "UISettings");

    public static MetaCurrencySettings MetaCurrencySettings =>
        Get(HasInstance ? Instance._metaCurrencySettings : null, "MetaCurrencySettings");

    public static StorySequenceSettings StorySequenceSettings =>
        Get(HasInstance ? Instance._storySequenceSettings : null, "StorySequenceSettings");

    /// <summary>Returns an asset, or null if there is none.</summary>
    public static T? LoadSafe<T>(string path) where T : DataAsset => Assets.Find<T>(path);

    private static T Get<T>(T? named, string usualName) where T : DataAsset =>
        named is not null ? named : LoadSafe<T>(usualName) ?? throw new InvalidOperationException($"There is no {usualName}");
}
