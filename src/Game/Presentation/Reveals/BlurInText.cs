namespace CornerOffice.Presentation;

/// <summary>Makes a blurred text sharp. It uses the first text on its object or its children.</summary>
public sealed class BlurInText : Behaviour
{
    private const float StartSoftness = 0.45f;

    public bool resetOnEnable;

    [Authored] private float _duration = 0.8f;

    private Text? _text;
    private float _counter;

    protected override void OnCreate()
    {
        if (!resetOnEnable) Reset();
    }

    protected override void OnEnable()
    {
        if (resetOnEnable) Reset();
    }

    protected override void OnFrame()
    {
        _counter += Time.Delta;
        if (_text != null) _text.Softness = StartSoftness * (1 - Mathf.Clamp01(_counter / _duration));
    }

    private void Reset()
    {
        _counter = 0;
        _text = GetComponentInChildren<Text>();
        if (_text == null) return;
        _text.Softness = StartSoftness;
        _text.Color = Color.White;
    }
}
