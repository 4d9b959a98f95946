namespace CornerOffice.Sound;

/// <summary>The music of the warehouse. It blends from a quiet layer to a loud one during a fight.</summary>
public sealed class HorizontalLevelMusic
{
    public bool isHorizontalLevel;
    public BlendSoundBank? horizontalMusic;

    [NotAuthored] public BlendSoundInstance? blendSound;
}
