namespace CornerOffice.Presentation;

/// <summary>Makes the post-processing on its object get stronger and weaker in a steady rhythm, with a sound for each beat.</summary>
public sealed class PulsePostProcessVolumeWeight : Behaviour
{
    /// <summary>The speed in radians per second. One beat is a full circle.</summary>
    [Authored] private float _pulseRate = 1;

    [Authored] private EffectSoundBank? _pulseSound;
    [Authored] private bool _pulsing = true;

    private PostProcessVolume _volume = null!;
    private float _counter;

    protected override void OnBegin()
    {
        _volume = RequireComponent<PostProcessVolume>();
        if (_pulsing) _pulseSound.Play();
    }

    protected override void OnFrame()
    {
        if (!_pulsing) return;
        _counter += Time.Delta * _pulseRate;
        if (_counter > MathF.Tau)
        {
            _counter -= MathF.Tau;
            _pulseSound.Play();
        }
        // Weights above 1 count as 1. Dividing by 1.9 instead of 2 thus keeps the full strength for a moment.
        _volume.Weight = (MathF.Sin(_counter) + 1) / 1.9f;
    }

    public void StartPulsing()
    {
        _pulsing = true;
        _pulseSound.Play();
    }
}
