/*
 * Collects the eyes below this object and passes blinking, closing and opening on to each of them.
 * Moods change the height of the iris, while the level's size factor scales the whole eye.
 * OnCreate stores the original sizes and positions, and later changes start from these.
 */
namespace CornerOffice.Character;

/// <summary>The eyes of a head, which show how the character feels. The game mode decides how large they are.</summary>
public sealed class GooglyEyeResizer : Behaviour
{
    private const float HurtHeight = 0.71f;
    private const float SleepyHeight = 0.72f;
    private const float HurtShift = 0.1f;

    private readonly List<Transform> _eyes = [];
    private GooglyEyeFakeJoint[] _googlyEyes = [];
    private Vector3[] _eyePositions = [];
    private Vector3 _originalEyeScale;
    private Vector3 _irisScale;

    public IReadOnlyList<Transform> Eyes => _eyes;

    private static float SizeM => LevelManager.Level?.googlyEyesSizeM ?? 0;

    protected override void OnCreate()
    {
        _googlyEyes = GetComponentsInChildren<GooglyEyeFakeJoint>(true);
        foreach (var eye in _googlyEyes) _eyes.Add(eye.Transform);
        // Without eyes the arrays stay empty. The loops then do nothing, and BecomeHurt returns
        // early. Otherwise the first eye's sizes serve for all eyes.
        if (_googlyEyes.Length == 0) return;
        _originalEyeScale = _eyes[0].LocalScale;
        _irisScale = _googlyEyes[0].Iris.LocalScale;
        _eyePositions = _eyes.ConvertAll(static eye => eye.LocalPosition).ToArray();
    }

    protected override void OnBegin()
    {
        // Without a level SizeM is 0, which shrinks the eyes to nothing.
        foreach (var eye in _eyes) eye.LocalScale = _originalEyeScale * SizeM;
    }

    public void Blink()
    {
        foreach (var eye in _googlyEyes) eye.Blink();
    }

    /// <summary>Closes the eyes until <see cref="Open"/> is called.</summary>
    public void Close()
    {
        foreach (var eye in _googlyEyes) eye.Close();
    }

    public void Open()
    {
        foreach (var eye in _googlyEyes) eye.Open();
    }

    /// <summary>Makes one eye narrower, and moves it a little up or down.</summary>
    public void BecomeHurt()
    {
        if (_eyePositions.Length == 0) return;
        var hurt = Random.Range(0, _googlyEyes.Length);
        SetIrisHeight(_googlyEyes[hurt], HurtHeight);
        // The shift starts from the stored position, so repeated hurts keep the eye within 0.1 of
        // it.
        _eyes[hurt].LocalPosition = _eyePositions[hurt] + Vector3.Up * Random.Range(-HurtShift, HurtShift);
    }

    public void BecomeHealthy()
    {
        foreach (var eye in _googlyEyes)
        {
            eye.Transform.LocalScale = _originalEyeScale * SizeM;
            SetIrisHeight(eye, 1);
        }
    }

    public void BecomeSleepy()
    {
        foreach (var eye in _googlyEyes) SetIrisHeight(eye, SleepyHeight);
    }

    /// <summary>
    /// Works from the stored scale, so moods replace each other: hurt and then sleepy gives 0.72 of
    /// the height, not 0.71 * 0.72.
    /// </summary>
    private void SetIrisHeight(GooglyEyeFakeJoint eye, float share) => eye.Iris.LocalScale = _irisScale.WithY(_irisScale.Y * share);
}
