namespace CornerOffice.Presentation;

/// <summary>A party light that switches through its colours.</summary>
public sealed class LightColorSwitcher : Behaviour
{
    private const float BulbGlow = 1.5f;

    [Authored] private Color[] _colours = [Color.White];

    /// <summary>Seconds for each colour.</summary>
    [Authored] private float _switchDelay = 1;

    /// <summary>
    /// Lights with different offsets start with different colours. With 0, a light starts with the second colour of the list.
    /// </summary>
    [Authored] private int _colourOffset;

    [Authored] private Renderer _bulb = null!;

    private Light _light = null!;
    private float _switchDelayLeft;
    private int _colorIndex;

    protected override void OnBegin()
    {
        _light = RequireComponent<Light>();
        _colorIndex += _colourOffset;
    }

    protected override void OnFrame()
    {
        _switchDelayLeft -= Time.Delta;
        if (_switchDelayLeft >= 0) return;
        _switchDelayLeft = _switchDelay;
        _colorIndex++;
        if (_colorIndex >= _colours.Length) _colorIndex = 0;

        var colour = _colours[_colorIndex];
        _light.Color = _bulb.Material.color = colour;
        _bulb.Material.emission = colour * BulbGlow;
    }
}
