namespace CornerOffice.Engine;

/// <summary>Changes to the volume and cutoff of mixer groups that apply together, on top of the groups' own values.</summary>
public sealed class MixerSnapshot : DataAsset
{
    public sealed class Change
    {
        public MixerGroup group = null!;

        /// <summary>The change of the group's volume, in decibels.</summary>
        public float volume;

        /// <summary>A cutoff in hertz. The lower of this one and the group's own applies.</summary>
        public float lowPass = AudioMixer.FullRange;
    }

    public Change[] changes = [];

    /// <summary>Changes the mix to this snapshot within some real seconds, from whatever state it is in.</summary>
    public void TransitionTo(float seconds) => AudioMixer.Change(this, seconds);

    internal Change? ChangeOf(MixerGroup group)
    {
        foreach (var change in changes)
            if (change.group == group) return change;
        return null;
    }
}
