/*
 * Pointer events set the state, and OnFrame paints enterColour while the pointer is over the
 * button and no press is running. That repaint replaces the downColour from SetPointedAt and the
 * defaultColour with which Press ends. The wave itself comes from AnimGlyphs, whose amplitude is
 * switched between 0 and WaveAmplitude.
 */
namespace CornerOffice.Presentation;

/// <summary>A button of three-dimensional letters. They change colour and move like a wave while the pointer is over them.</summary>
public sealed class Button3D : Behaviour, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler
{
    private const float WaveAmplitude = 0.05f;
    private const float PressSeconds = 0.1f;

    public Color downColour = Color.Green;
    public Color enterColour = Color.Grey;
    public Color defaultColour = Color.White;

    [Authored] private Renderer[] _buttonRenderers = [];
    [Authored] private AnimGlyphs _animGlyphs = null!;

    private bool _isPointedAt;
    private bool _isBeingClicked;

    /// <summary>
    /// AnimGlyphs has an amplitude of its own, so it's set to 0 to keep the letters still until the
    /// pointer arrives.
    /// </summary>
    protected override void OnCreate() => _animGlyphs.SetAmplitude(0);

    protected override void OnFrame()
    {
        if (_isPointedAt && !_isBeingClicked) SetColour(enterColour);
    }

    void IPointerEnterHandler.OnPointerEnter(PointerEvent pointer) => SetPointedAt(true);
    void IPointerExitHandler.OnPointerExit(PointerEvent pointer) => SetPointedAt(false);

    void IPointerDownHandler.OnPointerDown(PointerEvent pointer)
    {
        // A second press within 0.1 seconds replaces the first routine, which would otherwise end
        // the new press early.
        StopAllRoutines();
        StartRoutine(Press());
    }

    private void SetPointedAt(bool isPointedAt)
    {
        StopAllRoutines();
        // A stopped Press never reaches its last line, so the flag must be cleared here, or
        // OnFrame would no longer apply enterColour.
        _isBeingClicked = false;
        _isPointedAt = isPointedAt;
        _animGlyphs.SetAmplitude(isPointedAt ? WaveAmplitude : 0);
        SetColour(isPointedAt ? downColour : defaultColour);
    }

    private IEnumerator Press()
    {
        _isBeingClicked = true;
        SetColour(downColour);
        yield return Wait.Seconds(PressSeconds);
        SetColour(defaultColour);
        _isBeingClicked = false;
    }

    private void SetColour(Color colour)
    {
        foreach (var letter in _buttonRenderers) letter.Material.color = colour;
    }
}

/// <summary>Marks a letter of a <see cref="Button3D"/>.</summary>
public sealed class Button3DRenderer : Component;
