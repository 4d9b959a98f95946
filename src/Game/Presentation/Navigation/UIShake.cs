namespace CornerOffice.Presentation;

/// <summary>
/// Shakes its rectangle when it is told to, in the same way as <see cref="CameraShake"/> shakes the camera, but in game time.
/// </summary>
public sealed class UIShake : SingletonBehaviour<UIShake>
{
    private const float IntensityEasing = 15;

    /// <summary>How far a bounce of strength 1 moves the rectangle, in canvas units.</summary>
    public float yDistance = 0.5f;

    /// <summary>How far a rumble of strength 1 moves the rectangle, in canvas units.</summary>
    public float perlinDistance = 0.36f;

    /// <summary>The speed of a bounce, in radians per second.</summary>
    public float defaultYShakeSpeed = 30;

    /// <summary>The speed of a rumble, in noise steps per second.</summary>
    public float defaultPerlinShakeSpeed = 22;

    private Shake _bounce = new() { duration = 20 };
    private Shake _rumble = new() { duration = 20 };
    private float _rumbleIntensity;
    private RectTransform? _rect;
    private Vector2 _startOffset;

    private Vector3 Center => Transform.Position.WithZ(0);

    protected override void OnBegin()
    {
        _rumble.counter = Random.Range(0f, 130f);
        _rect = RequireComponent<RectTransform>();
        _startOffset = _rect.AnchoredPosition;
    }

    protected override void OnLateFrame()
    {
        _bounce.AdvanceAsBounce(Time.Delta);
        _rumble.AdvanceAsRumble(Time.Delta);
        _rumbleIntensity = Mathf.Lerp(_rumbleIntensity, _rumble.strength * _rumble.Left, IntensityEasing * Time.Delta);
        SetShakeOffset();
    }

    public static void TryRumble(float duration, float strengthM, float speedM)
    {
        if (HasInstance) Instance.ShakeRumble(duration, strengthM, speedM);
    }

    public static void TryShakeY(float duration, float strengthM)
    {
        if (HasInstance) Instance.ShakeY(duration, strengthM);
    }

    public static float CalculateDistanceM(Vector3 position, Vector3 cameraCenter) =>
        CameraShake.CalculateDistanceM(position, cameraCenter);

    public void ShakeRumble(float duration, float strengthM, float speedM, float distanceM = 1)
    {
        if (duration <= 0 || distanceM <= 0) return;
        _rumble.Prolong(MathF.Max(duration * distanceM, Shake.ShortestRumble), strengthM * distanceM);
        _rumble.speed = defaultPerlinShakeSpeed * speedM;
        SetShakeOffset();
    }

    public void ShakeRumble(float duration, float strengthM, float speedM, Vector3 position) =>
        ShakeRumble(duration, strengthM, speedM, CalculateDistanceM(position, Center));

    public void ShakeY(float duration, float strengthM)
    {
        if (duration <= 0) return;
        if (!_bounce.IsRunning) _bounce.counter = 0;
        _bounce.Prolong(MathF.Max(duration, Shake.ShortestBounce), strengthM);
        _bounce.speed = defaultYShakeSpeed;
    }

    public void ShakeY(Vector3 position, float duration, float strengthM)
    {
        var distanceM = CalculateDistanceM(position, Center);
        ShakeY(duration * distanceM, strengthM * distanceM);
    }

    private void SetShakeOffset()
    {
        if (_rect == null) return;
        var place = _startOffset + _rumble.Tremble * (perlinDistance * _rumbleIntensity) + Vector2.Up * (_bounce.Swing * yDistance);
        if (place != _rect.AnchoredPosition) _rect.AnchoredPosition = place;
    }
}
