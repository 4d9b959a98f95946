namespace CornerOffice.Flow;

/// <summary>Says which mode is being played in this scene.</summary>
public sealed class LevelManager : SingletonBehaviour<LevelManager>
{
    /// <summary>Whether the scene is a level, and not a menu.</summary>
    [Authored] private bool _isLevel;

    [Authored] private LevelInfo? _thisObjectsLevel;

    [PerRun] private static bool _friendlyFireOn;

    /// <summary>The mode being played; null where there is none.</summary>
    public static LevelInfo? Level => LevelIsLoaded ? Instance._thisObjectsLevel : null;

    public static bool LevelIsLoaded => HasInstance && Instance._isLevel && Instance._thisObjectsLevel != null;
    public static bool MovingOnXZ => Level is { moveOnXZ: true };

    /// <summary>Whether everybody hurts everybody.</summary>
    public static bool FriendlyFire { get => _friendlyFireOn; set => _friendlyFireOn = value; }

    /// <summary>Nobody moves before.</summary>
    public bool LevelHasStarted { get; private set; }

    protected override void OnBegin() => LevelDidStart();

    public void LevelDidStart() => LevelHasStarted = true;
}
