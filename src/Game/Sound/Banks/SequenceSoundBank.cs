namespace CornerOffice.Sound;

/// <summary>Sections that play one after another.</summary>
public sealed class SequenceSoundBank : MultiSoundBank
{
    public sealed class SectionData
    {
        public ClipOrBank Sound = new();

        /// <summary>For a clip; a bank brings its own.</summary>
        public FloatRange RolloffDistance = new(1, 10);

        /// <summary>It stays on this section until somebody asks for the next.</summary>
        public bool Loop;

        public int Repititions = 1;

        /// <summary>In seconds; below zero, it starts so long before the one before it ends.</summary>
        public float Delay;

        public int EffectiveRepititions => Loop ? 1 : Repititions;
    }

    [Authored] private SectionData[] _sections = [];

    public override bool IsPlayable() => Array.Exists(_sections, static section => section.Sound.HasValue);

    public override SequenceSoundInstance? Fetch(ISoundPool pool)
    {
        if (!IsPlayable()) return null;
        var sound = pool.FetchFromPool<SequenceSoundInstance>();
        foreach (var section in _sections)
            if (section.Sound.HasValue) sound.AddSection(section);
        return Complete(sound);
    }

    public override void ApplyDefaultValues()
    {
        if (DefaultSoundBankValues.Instance is { } values) _outputMixer = values.SequenceBank.OutputMixer;
    }
}
