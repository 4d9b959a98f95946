namespace CornerOffice.Presentation;

/// <summary>Switches another object on and off at irregular intervals.</summary>
public sealed class BlinkGameObjectOnAndOff : Behaviour
{
    /// <summary>The longest time between two switches, in seconds.</summary>
    [Authored] private float _blinkRate = 1.5f;

    /// <summary>The fraction of <see cref="_blinkRate"/> by which an interval can be shorter, from 0 to 1.</summary>
    [Authored] private float _blinkVariance = 0.6f;

    [Authored] private GameObject _blinkingGameObject = null!;

    private IEnumerator? _blinking;

    protected override void OnCreate() => _blinkingGameObject.SetActive(Random.Value > 0.5f);
    protected override void OnEnable() => StartRoutine(RoutineUtils.Assign(this, ref _blinking, Blink()));

    private IEnumerator Blink()
    {
        while (true)
        {
            yield return Wait.Seconds(_blinkRate * (1 - _blinkVariance * Random.Value));
            _blinkingGameObject.SetActive(!_blinkingGameObject.ActiveSelf);
        }
    }
}
