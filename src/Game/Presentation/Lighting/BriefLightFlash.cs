namespace CornerOffice.Presentation;

/// <summary>A light that changes through its colours once, and is then destroyed with its object.</summary>
public sealed class BriefLightFlash : Behaviour
{
    /// <summary>The life time in seconds.</summary>
    [Authored] private float _life = 0.2f;

    [Authored] private float _intensity = 2;
    [Authored] private Gradient _gradient = new((0, Color.White), (1, Color.Black));

    private Light _light = null!;
    private float _counter;

    protected override void OnCreate()
    {
        _light = RequireComponent<Light>();
        _light.Intensity = _intensity;
        SetColor(0);
    }

    protected override void OnFrame()
    {
        if (_counter >= _life) Destroy(GameObject);
        else SetColor(_counter / _life);
        _counter += Time.Delta;
    }

    /// <summary>Sets the light to the colour of the gradient at a position from 0 to 1.</summary>
    public void SetColor(float m) => _light.Color = _gradient.Evaluate(m);
}
