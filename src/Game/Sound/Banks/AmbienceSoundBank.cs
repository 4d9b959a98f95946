namespace CornerOffice.Sound;

/// <summary>The sound of a place: loops whose volume changes slowly, and single sounds at random positions around it.</summary>
public sealed class AmbienceSoundBank : MultiSoundBank
{
    public sealed class LoopData
    {
        public ClipOrBank Sound = new();

        /// <summary>
        /// The distances at which a clip begins to fade, and at which it can't be heard any more. Ignored if the sound is a bank, because
        /// a bank has its own distances.
        /// </summary>
        public FloatRange RolloffDistance = new(1, 10);

        public FloatRange VolumeVariationRange = new(0.5f, 0.5f);

        /// <summary>How fast the volume changes. At 0.1, it returns to the middle of its range every 5 seconds.</summary>
        public float VaritaionFrequency = 0.1f;
    }

    public sealed class EffectData
    {
        public enum SpatialMode
        {
            /// <summary>In any direction, but never from below.</summary>
            XZHemisphere,
            XZCircle,
            XYCircle,
            Sphere,
        }

        public ClipOrBank Sound = new();
        public SpatialMode SpawnMode;

        /// <summary>
        /// The distances within which sounds play around the middle of the place. For each sound, one distance is chosen from this range.
        /// The sound then plays at a random position that is no farther away than that. A clip also begins to fade at the range's smallest
        /// distance, and can't be heard beyond its greatest.
        /// </summary>
        public FloatRange SpawnDistance = new(5, 10);

        /// <summary>Seconds between two sounds.</summary>
        public FloatRange Cooldown = new(1, 5);
    }

    [Authored] private LoopData[] _loops = [];
    [Authored] private EffectData[] _effects = [];

    public override bool IsPlayable() =>
        Array.Exists(_effects, static effect => effect.Sound.HasValue) || Array.Exists(_loops, static loop => loop.Sound.HasValue);

    public override AmbienceSoundInstance? Fetch(ISoundPool pool)
    {
        if (!IsPlayable()) return null;
        var sound = pool.FetchFromPool<AmbienceSoundInstance>();
        foreach (var effect in _effects)
            if (effect.Sound.HasValue) sound.AddEffect(effect);
        foreach (var loop in _loops)
            if (loop.Sound.HasValue) sound.AddLoop(loop);
        return Complete(sound);
    }

    public override void ApplyDefaultValues()
    {
        if (DefaultSoundBankValues.Instance is { } values) _outputMixer = values.AmbienceBank.OutputMixer;
    }
}
