namespace CornerOffice.Sound;

/// <summary>Sections that play one after another, each as often as the bank says.</summary>
public sealed class SequenceSoundInstance : MultiSoundInstance
{
    private readonly List<SoundInstance> _sectionSounds = [];
    private readonly List<SequenceSoundBank.SectionData> _sectionData = [];

    // The index of what plays now, if each repetition of a section counts as a section of its own.
    private int _effectiveSectionIndex;

    public bool HasNextSection => _effectiveSectionIndex < GetEffectiveSectionCount() - 1;
    public bool HasPreviousSection => _effectiveSectionIndex > 0;

    public SequenceSoundInstance AddSection(SequenceSoundBank.SectionData section)
    {
        var sound = AddChild(section.Sound, section.RolloffDistance, section.Loop, section.Delay);
        if (sound == null) return this;
        _sectionSounds.Add(sound);
        _sectionData.Add(section);
        return this;
    }

    public int GetEffectiveSectionCount()
    {
        var count = 0;
        foreach (var section in _sectionData) count += section.EffectiveRepititions;
        return count;
    }

    public SoundInstance? GetCurrentSound() => IndexOfSection(_effectiveSectionIndex) is var i and >= 0 ? _sectionSounds[i] : null;
    public SequenceSoundBank.SectionData? GetCurrentData() => DataAt(_effectiveSectionIndex);
    public SequenceSoundBank.SectionData? GetNextData() => DataAt(_effectiveSectionIndex + 1);

    public void PlayNextSection()
    {
        if (HasNextSection) MoveBy(1);
    }

    public void PlayPreviousSection()
    {
        if (HasPreviousSection) MoveBy(-1);
    }

    public override void UpdateSound(float delta)
    {
        base.UpdateSound(delta);
        if (!IsPlaying) return;

        if (GetCurrentSound() is not { HasFinished: false })
        {
            if (!HasNextSection)
            {
                Finish();
                return;
            }
            PlayNextSection();
        }
        else if (NextSectionOverlaps()) _effectiveSectionIndex++;
        Sustain(GetCurrentSound()!);
    }

    public override void Rewind()
    {
        // The section that was playing must not go on beside the first one.
        foreach (var sound in _sectionSounds) sound.Pause();
        base.Rewind();
        _effectiveSectionIndex = 0;
    }

    public override void Reset()
    {
        base.Reset();
        _sectionSounds.Clear();
        _sectionData.Clear();
        _effectiveSectionIndex = 0;
    }

    public override string GetStatusString()
    {
        var count = GetEffectiveSectionCount();
        if (GetCurrentData() is { } section) return $"{section.Sound.GetName()} ({_effectiveSectionIndex + 1}/{count})";
        return _effectiveSectionIndex < count || count == 0 ? "No sections" : "Finished";
    }

    /// <summary>Returns whether the next section must begin now, while the current one is still playing.</summary>
    private bool NextSectionOverlaps() =>
        GetNextData() is { Delay: < 0 } next && next != GetCurrentData()
        && GetCurrentSound() is EffectSoundInstance current && current.TimeRemaining < -next.Delay;

    private void MoveBy(int sections)
    {
        var current = GetCurrentSound()!;
        current.Pause();
        current.Rewind();
        _effectiveSectionIndex += sections;
        Sustain(GetCurrentSound()!);
    }

    private SequenceSoundBank.SectionData? DataAt(int effectiveIndex) =>
        IndexOfSection(effectiveIndex) is var i and >= 0 ? _sectionData[i] : null;

    /// <summary>Returns the index of the section that a repetition belongs to, or -1 after the end.</summary>
    private int IndexOfSection(int effectiveIndex)
    {
        for (var i = 0; i < _sectionData.Count; i++)
        {
            effectiveIndex -= _sectionData[i].EffectiveRepititions;
            if (effectiveIndex < 0) return i;
        }
        return -1;
    }
}
