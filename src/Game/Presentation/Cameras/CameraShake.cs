namespace CornerOffice.Presentation;

/// <summary>
/// Shakes the camera inside its rig. Hits and explosions make it rumble, stamps and earthquakes make it bounce. Each game mode sets how
/// strong that is. It runs in real time, even while the game is frozen.
/// </summary>
public sealed class CameraShake : SingletonBehaviour<CameraShake>
{
    private const float NearDistance = 13;
    private const float FadingDistance = 14;

    /// <summary>
    /// How fast a rumble fades. This many times per second, its strength is multiplied by the fraction of its time that is left.
    /// </summary>
    private const float FadesPerSecond = 60;

    /// <summary>A rumble has faded out completely this many seconds before it ends.</summary>
    private const float FadeLead = 1 / FadesPerSecond;

    private const float IntensityEasing = 17;

    /// <summary>How far the camera moves in a bounce of strength 1.</summary>
    public float yDistance = 0.5f;

    /// <summary>How far the camera moves in a rumble of strength 1.</summary>
    public float perlinDistance = 0.36f;

    /// <summary>The speed of a bounce, in radians per second.</summary>
    public float defaultYShakeSpeed = 30;

    /// <summary>The speed of a rumble, in noise steps per second.</summary>
    public float defaultPerlinShakeSpeed = 22;

    private Shake _bounce = new() { duration = 20 };
    private Shake _rumble = new() { duration = 20 };
    private float _rumbleIntensity;
    private Vector3 _originLocalPosition;

    private static float ModeStrength => LevelManager.Level?.screenShakeM ?? 0;

    private Vector3 CameraCenter => Transform.Position.WithZ(0);

    protected override void OnCreate()
    {
        base.OnCreate();
        _originLocalPosition = Transform.LocalPosition;
        _rumble.counter = Random.Range(0f, 130f);
    }

    protected override void OnLateFrame()
    {
        var delta = Time.RealDelta;
        _bounce.AdvanceAsBounce(delta);
        FadeRumble(delta);
        if (_rumbleIntensity < 0.0001f) _rumbleIntensity = 0;
        SetShakeOffset();
    }

    /// <summary>Calls <see cref="ShakeRumble(float, float, float, float)"/> if the scene has a camera that can shake.</summary>
    public static void TryRumble(float duration, float strengthM, float speedM = 1)
    {
        if (HasInstance) Instance.ShakeRumble(duration, strengthM, speedM);
    }

    /// <summary>Calls <see cref="ShakeY(float, float, float, bool)"/> if the scene has a camera that can shake.</summary>
    public static void TryShakeY(float duration, float strengthM, float speedM = 1, bool reversed = false)
    {
        if (HasInstance) Instance.ShakeY(duration, strengthM, speedM, reversed);
    }

    /// <summary>Makes the camera rumble for some seconds. A distance factor below 1 makes the rumble shorter and weaker.</summary>
    public void ShakeRumble(float duration, float strengthM, float speedM, float distanceM = 1)
    {
        if (duration <= 0 || distanceM <= 0 || LevelManager.Level is null) return;
        _rumble.Prolong(MathF.Max(duration * distanceM, Shake.ShortestRumble), ModeStrength * strengthM * distanceM);
        _rumble.speed = defaultPerlinShakeSpeed * speedM;
        SetShakeOffset();
    }

    /// <summary>Makes the camera rumble because of something at a position. The farther away it is, the weaker the rumble.</summary>
    public void ShakeRumble(float duration, float strengthM, float speedM, Vector3 position) =>
        ShakeRumble(duration, strengthM, speedM, CalculateDistanceM(position, CameraCenter));

    /// <summary>Makes the camera bounce up and down, first up unless it is reversed.</summary>
    public void ShakeY(float duration, float strengthM, float speedM, bool reversed) =>
        Bounce(duration, strengthM, speedM, reversed ? MathF.PI : 0);

    /// <summary>Makes the camera bounce because of something at a position. The farther away it is, the weaker the bounce.</summary>
    public void ShakeY(Vector3 position, float duration, float strengthM)
    {
        var distanceM = CalculateDistanceM(position, CameraCenter);
        Bounce(duration * distanceM, strengthM * distanceM, speedM: 1, phase: 0);
    }

    /// <summary>
    /// Returns the factor for the strength of a shake: 1 for a position near the camera, and less the farther away it is, down to 0.
    /// Differences in height count less.
    /// </summary>
    public static float CalculateDistanceM(Vector3 position, Vector3 cameraCenter)
    {
        var way = position - cameraCenter;
        way.Y *= 0.3f;
        return 1 - Mathf.Clamp01((way.Magnitude - NearDistance) / FadingDistance);
    }

    /// <summary>Moves the camera by the current offsets of both shakes.</summary>
    public void SetShakeOffset()
    {
        var offset = _rumble.Tremble * (perlinDistance * _rumbleIntensity) + Vector2.Up * (_bounce.Swing * yDistance);
        Transform.LocalPosition = _originLocalPosition + (Vector3)offset;
    }

    /// <summary>
    /// Makes the rumble weaker. It is calculated for the middle of the frame, so that a rumble is equally strong at any frame rate.
    /// </summary>
    private void FadeRumble(float delta)
    {
        var time = _rumble.time;
        var strength = _rumble.strength;
        _rumble.AdvanceAsRumble(delta);
        var left = Mathf.Clamp01(((time + _rumble.time) / 2 - FadeLead) / _rumble.duration);
        _rumble.strength *= MathF.Pow(left, FadesPerSecond * delta);
        _rumbleIntensity = MathUtils.ApproachUnscaled(_rumbleIntensity, (strength + _rumble.strength) / 2, IntensityEasing);
    }

    private void Bounce(float duration, float strengthM, float speedM, float phase)
    {
        if (duration <= 0 || LevelManager.Level is null) return;
        if (!_bounce.IsRunning) _bounce.counter = phase;
        _bounce.Prolong(MathF.Max(duration, Shake.ShortestBounce), ModeStrength * strengthM);
        _bounce.speed = defaultYShakeSpeed * speedM;
    }
}
