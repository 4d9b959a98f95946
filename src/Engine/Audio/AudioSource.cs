namespace CornerOffice.Engine;

/// <summary>A voice of a scene object: plays one clip at a time from where the object is.</summary>
public sealed class AudioSource : Behaviour
{
    [Authored] private AudioClip? _clip;
    [Authored] private float _volume = 1;
    [Authored] private float _pitch = 1;
    [Authored] private bool _loop;
    [Authored] private bool _mute;
    [Authored] private bool _playOnBegin = true;
    [Authored] private float _spatialBlend;
    [Authored] private float _stereoPan;
    [Authored] private float _minDistance = 1;
    [Authored] private float _maxDistance = 500;
    [Authored] private float _dopplerLevel = 1;
    [Authored] private float _spread;
    [Authored] private int _priority = 128;
    [Authored] private bool _bypassEffects;
    [Authored] private MixerGroup? _output;

    /// <summary>Another clip begins from its start at the next <see cref="Play"/>; the one that sounds is cut.</summary>
    public AudioClip? Clip { get => _clip; set => _clip = value; }

    public float Volume { get => _volume; set => _volume = value; }

    /// <summary>How fast the clip runs: 2 is twice as fast and an octave higher.</summary>
    public float Pitch { get => _pitch; set => _pitch = value; }

    public bool Loop { get => _loop; set => _loop = value; }
    public bool Mute { get => _mute; set => _mute = value; }
    public bool PlayOnBegin { get => _playOnBegin; set => _playOnBegin = value; }

    /// <summary>0: heard the same everywhere. 1: from its place, fainter with the distance.</summary>
    public float SpatialBlend { get => _spatialBlend; set => _spatialBlend = value; }

    /// <summary>-1 is left, 1 is right.</summary>
    public float StereoPan { get => _stereoPan; set => _stereoPan = value; }

    /// <summary>Up to here it is at its loudest.</summary>
    public float MinDistance { get => _minDistance; set => _minDistance = value; }

    /// <summary>From here on it is not heard.</summary>
    public float MaxDistance { get => _maxDistance; set => _maxDistance = value; }

    /// <summary>How much of the pitch of a passing sound is heard: 1 as in nature, 0 not at all.</summary>
    public float DopplerLevel { get => _dopplerLevel; set => _dopplerLevel = value; }

    /// <summary>In degrees: 0 comes from one point, 180 from everywhere.</summary>
    public float Spread { get => _spread; set => _spread = value; }

    /// <summary>Who goes on when too many sound at once: 0 first, 256 last.</summary>
    public int Priority { get => _priority; set => _priority = value; }

    public bool BypassEffects { get => _bypassEffects; set => _bypassEffects = value; }
    public MixerGroup? Output { get => _output; set => _output = value; }

    /// <summary>Where it is in the clip, in seconds of the clip.</summary>
    public float Time { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>True from <see cref="Play"/> until the clip ends, is stopped or paused.</summary>
    public bool IsPlaying => throw new NotImplementedException();

    /// <summary>Plays from the start, or from <see cref="Time"/> if that was set since it stopped; after a pause it goes on.</summary>
    public void Play() => throw new NotImplementedException();

    public void Stop() => throw new NotImplementedException();
    public void Pause() => throw new NotImplementedException();
}
