namespace CornerOffice.Sound;

/// <summary>The sound of a place: loops that swell and sink, and single sounds around the listener.</summary>
public sealed class AmbienceSoundBank : MultiSoundBank
{
    public sealed class LoopData
    {
        public ClipOrBank sound = new();

        /// <summary>For a clip; a bank brings its own.</summary>
        public FloatRange rolloffDistance = new(1, 10);

        public FloatRange volumeVariationRange = new(0.5f, 0.5f);

        /// <summary>How fast the volume wanders.</summary>
        public float varitaionFrequency = 0.1f;
    }

    public sealed class EffectData
    {
        public enum SpatialMode
        {
            /// <summary>All around, but never below.</summary>
            XZHemisphere,
            XZCircle,
            XYCircle,
            Sphere,
        }

        public ClipOrBank sound = new();
        public SpatialMode spawnMode;
        public FloatRange spawnDistance = new(5, 10);

        /// <summary>In seconds, from one to the next.</summary>
        public FloatRange cooldown = new(1, 5);
    }

    [Authored] private LoopData[] _loops = [];
    [Authored] private EffectData[] _effects = [];

    public override bool IsPlayable() =>
        Array.Exists(_effects, static effect => effect.sound.HasValue) || Array.Exists(_loops, static loop => loop.sound.HasValue);

    public override AmbienceSoundInstance? Fetch(ISoundPool pool)
    {
        if (!IsPlayable()) return null;
        var sound = pool.FetchFromPool<AmbienceSoundInstance>();
        foreach (var effect in _effects)
            if (effect.sound.HasValue) sound.AddEffect(effect);
        foreach (var loop in _loops)
            if (loop.sound.HasValue) sound.AddLoop(loop);
        return Complete(sound);
    }

    public override void ApplyDefaultValues()
    {
        if (DefaultSoundBankValues.Instance is { } values) _outputMixer = values.AmbienceBank.outputMixer;
    }
}
