namespace CornerOffice.Framework;

/// <summary>Settings of the whole project. They are read from the one asset with a fixed name.</summary>
public class ProjectSettingsObject<T> : DataAsset where T : DataAsset
{
    public static readonly string CATEGORY_NAME = StringUtils.Titelize(typeof(T).Name).RemoveFromEnd("Settings").Trim();

    /// <summary>The name under which the settings' asset is looked up. Its folder and extension are ignored.</summary>
    public static readonly string ASSET_PATH = $"Assets/Resources/{CATEGORY_NAME} Settings.asset";

    private static T? _instance;

    static ProjectSettingsObject() => PerRunState.Register(static () => _instance = null);

    public static T? Instance
    {
        get
        {
            if (_instance == null) _instance = Assets.Find<T>(ASSET_PATH);
            if (_instance == null) Log.Error($"Settings asset for {typeof(T).Name} not found at: {ASSET_PATH}");
            return _instance;
        }
    }
}
