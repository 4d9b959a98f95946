namespace CornerOffice.Engine;

/// <summary>A mood of the whole mix, laid over what the groups are set to.</summary>
public sealed class MixerSnapshot : DataAsset
{
    public sealed class Change
    {
        public MixerGroup group = null!;

        /// <summary>In decibels, added to the group's own.</summary>
        public float volume;

        /// <summary>In hertz; the lower of this and the group's own counts.</summary>
        public float lowPass = AudioMixer.FullRange;
    }

    public Change[] changes = [];

    /// <summary>Glides to this mood in so many real seconds, from wherever the mix stands.</summary>
    public void TransitionTo(float seconds) => AudioMixer.Change(this, seconds);

    internal Change? ChangeOf(MixerGroup group)
    {
        foreach (var change in changes)
            if (change.group == group) return change;
        return null;
    }
}
