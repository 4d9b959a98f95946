namespace CornerOffice.Sound;

/// <summary>Sections that play one after another.</summary>
public sealed class SequenceSoundBank : MultiSoundBank
{
    public sealed class SectionData
    {
        public ClipOrBank sound = new();

        /// <summary>For a clip; a bank brings its own.</summary>
        public FloatRange rolloffDistance = new(1, 10);

        /// <summary>It stays on this section until somebody asks for the next.</summary>
        public bool loop;

        public int repititions = 1;

        /// <summary>In seconds; below zero, it starts so long before the one before it ends.</summary>
        public float delay;

        public int EffectiveRepititions => loop ? 1 : repititions;
    }

    [Authored] private SectionData[] _sections = [];

    public override bool IsPlayable() => Array.Exists(_sections, static section => section.sound.HasValue);

    public override SequenceSoundInstance? Fetch(ISoundPool pool)
    {
        if (!IsPlayable()) return null;
        var sound = pool.FetchFromPool<SequenceSoundInstance>();
        foreach (var section in _sections)
            if (section.sound.HasValue) sound.AddSection(section);
        return Complete(sound);
    }

    public override void ApplyDefaultValues()
    {
        if (DefaultSoundBankValues.Instance is { } values) _outputMixer = values.SequenceBank.outputMixer;
    }
}
