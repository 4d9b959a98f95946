namespace CornerOffice.Sound;

/// <summary>Several sections that play one after another.</summary>
public sealed class SequenceSoundBank : MultiSoundBank
{
    public sealed class SectionData
    {
        public ClipOrBank Sound = new();

        /// <summary>
        /// The distances at which a clip begins to fade, and at which it can't be heard any more. Ignored if the sound is a bank, because
        /// a bank has its own distances.
        /// </summary>
        public FloatRange RolloffDistance = new(1, 10);

        /// <summary>Whether the section repeats until code asks for the next one.</summary>
        public bool Loop;

        public int Repititions = 1;

        /// <summary>
        /// Seconds of silence before the section, and before each of its repetitions. With a negative value, the section overlaps the
        /// previous one.
        /// </summary>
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
