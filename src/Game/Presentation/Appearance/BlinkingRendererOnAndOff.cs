namespace CornerOffice.Presentation;

/// <summary>Shows and hides its own renderer at irregular intervals.</summary>
public sealed class BlinkingRendererOnAndOff : Behaviour
{
    /// <summary>The average time between two switches, in seconds.</summary>
    [Authored] private float _blinkRate = 1.5f;

    /// <summary>The fraction of <see cref="_blinkRate"/> by which an interval can be shorter or longer, from 0 to 1.</summary>
    [Authored] private float _blinkVariance = 0.6f;

    private Renderer _renderer = null!;
    private IEnumerator? _blinking;

    protected override void OnCreate()
    {
        _renderer = RequireComponent<Renderer>();
        _renderer.Enabled = RandomUtils.CoinToss();
    }

    protected override void OnEnable() => StartRoutine(RoutineUtils.Assign(this, ref _blinking, Blink()));

    private IEnumerator Blink()
    {
        while (true)
        {
            yield return Wait.Seconds(_blinkRate * (1 + _blinkVariance * Random.Range(-1f, 1f)));
            _renderer.Enabled = !_renderer.Enabled;
        }
    }
}
