namespace CornerOffice.Presentation;

/// <summary>Fades an image in or out. Once the image has faded out, it is disabled.</summary>
public sealed class FadeInOutImage : Behaviour
{
    private const float InvisibleAlpha = 0.008f;

    [Authored] private bool _fadingIn;
    [Authored] private float _fadeSpeed = 3;

    private Image? _image;
    private Color _color;

    protected override void OnCreate()
    {
        _image = GetComponent<Image>();
        if (_image != null) _color = _image.Color;
    }

    protected override void OnFrame()
    {
        if (_image == null) return;
        _image.Color = Color.Lerp(_image.Color, _fadingIn ? _color : _color.WithAlpha(0), Time.Delta * _fadeSpeed);
        if (!_fadingIn && _image.Color.A < InvisibleAlpha) _image.Enabled = false;
    }

    public void FadeIn()
    {
        GameObject.SetActive(true);
        _fadingIn = true;
        if (_image != null) _image.Enabled = true;
    }

    public void FadeOut() => _fadingIn = false;
}
