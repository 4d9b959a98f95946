namespace CornerOffice.Sound;

/// <summary>A component that plays a bank of any kind from its object.</summary>
public abstract class PlaySoundBehaviour : Behaviour
{
    public enum SoundPosition
    {
        /// <summary>Heard from the object too, like the next.</summary>
        TwoDimensional,
        TransformPosition,
        FollowTransform,
    }

    [Authored] private SoundBank? _soundBank;
    [Authored] private SoundPosition _position;
    [Authored] private bool _loop;

    /// <summary>In seconds.</summary>
    [Authored] private float _fadeInDuration;

    public void PlaySound()
    {
        var sound = _soundBank.Play(_position == SoundPosition.FollowTransform ? Transform : Transform.Position);
        if (sound == null) return;
        if (_loop && sound is EffectSoundInstance effect) effect.SetLooping(true);
        if (_fadeInDuration > 0) sound.FadeIn(_fadeInDuration, true);
    }
}

/// <summary>Plays again and again.</summary>
public sealed class PlaySoundAtIntervals : PlaySoundBehaviour
{
    /// <summary>In seconds.</summary>
    [Authored] private float _interval = 2;

    /// <summary>The difference between the longest and the shortest interval, as a part of it.</summary>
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

/// <summary>Plays when its object begins, or each time it is switched on.</summary>
public sealed class PlaySoundOnStart : PlaySoundBehaviour
{
    [Authored] private bool _onStart = true;
    [Authored] private bool _onEnable;

    /// <summary>Not when it is first switched on, but every time after.</summary>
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
