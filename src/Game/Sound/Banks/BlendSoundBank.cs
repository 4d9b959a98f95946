namespace CornerOffice.Sound;

/// <summary>Layers that play at once and are mixed by one value.</summary>
public sealed class BlendSoundBank : MultiSoundBank
{
    public sealed class LayerData
    {
        public ClipOrBank Sound = new();

        /// <summary>How loud the layer is at each value of the blend.</summary>
        public AnimationCurve BlendCurve = AnimationCurve.Linear(0, 0, 1, 1);

        /// <summary>For a clip; a bank brings its own.</summary>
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
