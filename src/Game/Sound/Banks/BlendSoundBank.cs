namespace CornerOffice.Sound;

/// <summary>Several layers that play at the same time. One value decides how loud each of them is.</summary>
public sealed class BlendSoundBank : MultiSoundBank
{
    public sealed class LayerData
    {
        public ClipOrBank Sound = new();

        /// <summary>The volume of the layer for each value of the blend.</summary>
        public AnimationCurve BlendCurve = AnimationCurve.Linear(0, 0, 1, 1);

        /// <summary>
        /// The distances at which a clip begins to fade, and at which it can't be heard any more. Ignored if the sound is a bank, because
        /// a bank has its own distances.
        /// </summary>
        public FloatRange RolloffDistance = new(1, 10);
    }

    [Authored] private LayerData[] _layers = [];

    public override bool IsPlayable() => Array.Exists(_layers, static layer => layer.Sound.HasValue);

    public override BlendSoundInstance? Fetch(ISoundPool pool)
    {
        if (!IsPlayable()) return null;
        var sound = pool.FetchFromPool<BlendSoundInstance>();
        foreach (var layer in _layers)
            if (layer.Sound.HasValue) sound.AddLayer(layer);
        return Complete(sound);
    }

    public override void ApplyDefaultValues()
    {
        if (DefaultSoundBankValues.Instance is { } values) _outputMixer = values.BlendBank.OutputMixer;
    }
}
