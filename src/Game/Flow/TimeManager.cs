namespace CornerOffice.Flow;

/// <summary>
/// Owns how fast time runs: others say where it should go, and it eases there, or holds the game still for the moment of
/// a hard hit.
/// </summary>
public sealed class TimeManager : SingletonBehaviour<TimeManager>
{
    private const float PausedBelow = 0.09f;

    /// <summary>Whether slow motion is as finely stepped as full speed.</summary>
    [Authored] private bool _adjustFixedDeltaTimeWithTimeScale;

    private float _targetScale = 1;
    private float _stutterTimeLeft;
    private float _preStutterTimescale;

    /// <summary>When the last hit held the game.</summary>
    public float StutterTime { get; private set; }

    /// <summary>The speed towards which time eases.</summary>
    public float TargetScale { get => _targetScale; set => _targetScale = value; }

    public bool IsPaused => _targetScale <= PausedBelow;
    public bool IsSlowMo => _targetScale is > 0.3f and <= 0.9f;

    public void FreezeTime() => SetTimeScale(0);
    public void UnfreezeTime() => SetTimeScale(1);

    /// <summary>Changes speed at once.</summary>
    public void SnapTimeScaleTo(float scale) => SetTimeScale(scale);

    /// <summary>The same, unless the game is paused.</summary>
    public void TrySnapTimeScaleTo(float scale)
    {
        if (!IsPaused) SnapTimeScaleTo(scale);
    }

    /// <summary>Changes speed gently.</summary>
    public void LerpTimeScaleTo(float scale) => _targetScale = scale;

    /// <summary>Holds the game still for some real seconds.</summary>
    public void Stutter(float duration = 0.06f) => throw new NotImplementedException();

    private void SetTimeScale(float scale) => Time.Scale = _targetScale = scale;
}
