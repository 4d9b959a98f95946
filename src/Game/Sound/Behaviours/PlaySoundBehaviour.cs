namespace CornerOffice.Sound;

/// <summary>A component that plays a sound bank of any kind on its object.</summary>
public abstract class PlaySoundBehaviour : Behaviour
{
    public enum SoundPosition
    {
        /// <summary>The same as <see cref="TransformPosition"/>: the sound is heard from the object.</summary>
        TwoDimensional,
        TransformPosition,
        FollowTransform,
    }

    [Authored] private SoundBank? _soundBank;
    [Authored] private SoundPosition _position;
    [Authored] private bool _loop;

    /// <summary>Seconds until the sound has its full volume.</summary>
    [Authored] private float _fadeInDuration;

    public void PlaySound()
    {
        var sound = _soundBank.Play(_position == SoundPosition.FollowTransform ? Transform : Transform.Position);
        if (sound == null) return;
        if (_loop && sound is EffectSoundInstance effect) effect.SetLooping(true);
        if (_fadeInDuration > 0) sound.FadeIn(_fadeInDuration, true);
    }
}

/// <summary>Plays a sound again and again.</summary>
public sealed class PlaySoundAtIntervals : PlaySoundBehaviour
{
    /// <summary>Seconds between two starts.</summary>
    [Authored] private float _interval = 2;

    /// <summary>The difference between the longest and the shortest interval, as a fraction of <c>_interval</c>.</summary>
    [Authored] private float _intervalVariance = 0.3f;

    private float _counter;

    protected override void OnBegin() => _counter = NextInterval();

    protected override void OnFrame()
    {
        _counter -= Time.Delta;
        if (_counter > 0) return;
        _counter = NextInterval();
        PlaySound();
    }

    private float NextInterval() => _interval * (1 + (Random.Value - 0.5f) * _intervalVariance);
}

/// <summary>Plays a sound when its object starts, or each time it is switched on.</summary>
public sealed class PlaySoundOnStart : PlaySoundBehaviour
{
    [Authored] private bool _onStart = true;
    [Authored] private bool _onEnable;

    /// <summary>Whether the sound plays each time the object is switched on, except for the first time.</summary>
    [Authored] private bool _subsequentlyOnEnable;

    protected override void OnEnable()
    {
        if (_onEnable) PlaySound();
    }

    protected override void OnBegin()
    {
        if (_onStart) PlaySound();
        if (_subsequentlyOnEnable) _onEnable = true;
    }
}
