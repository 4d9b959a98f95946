namespace CornerOffice.Sound;

/// <summary>The music of a side-scrolling level: layers that rise with the fight.</summary>
public sealed class HorizontalLevelMusic
{
    public bool isHorizontalLevel;
    public BlendSoundBank? horizontalMusic;

    [NotAuthored] public BlendSoundInstance? blendSound;
}
