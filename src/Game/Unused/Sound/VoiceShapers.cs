namespace CornerOffice.Sound;

/// <summary>Moves the pitch of its object's sound toward a target.</summary>
public sealed class IncreasePitchOverTime : Behaviour
{
    [Authored] private float _targetPitch = 2.4f;

    /// <summary>The change of the pitch per second.</summary>
    [Authored] private float _pitchChangeRate = 1;

    private AudioSource _audio = null!;

    protected override void OnBegin() => _audio = RequireComponent<AudioSource>();

    protected override void OnFrame() => _audio.Pitch = Mathf.MoveTowards(_audio.Pitch, _targetPitch, _pitchChangeRate * Time.Delta);
}

/// <summary>Plays its object's sound without the first seconds of the clip.</summary>
public sealed class PlayFromSeconds : Behaviour
{
    [Authored] private float _seconds = 15;

    protected override void OnBegin()
    {
        var audio = RequireComponent<AudioSource>();
        audio.Stop();
        audio.Time = _seconds;
        audio.Play();
    }
}

/// <summary>Changes the volume and the pitch of its object's sound along two curves, once.</summary>
public sealed class SoundToCurve : Behaviour
{
    [Authored] private AnimationCurve _volumeCurve = AnimationCurve.Linear(0, 1, 1, 1);
    [Authored] private AnimationCurve _pitchCurve = AnimationCurve.Linear(0, 1, 1, 1);

    /// <summary>The length of the curves, in seconds.</summary>
    [Authored] private float _time = 2;

    private AudioSource _audioSource = null!;
    private float _counter;

    protected override void OnBegin() => _audioSource = RequireComponent<AudioSource>();

    protected override void OnFrame()
    {
        _counter += Time.Delta;
        var progress = Mathf.Clamp01(_counter / _time);
        _audioSource.Volume = _volumeCurve.Evaluate(progress);
        _audioSource.Pitch = _pitchCurve.Evaluate(progress);
        if (progress == 1) Enabled = false;
    }
}
