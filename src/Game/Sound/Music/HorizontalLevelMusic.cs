namespace CornerOffice.Sound;

/// <summary>The music of the warehouse. Its layers get louder with the fight.</summary>
public sealed class HorizontalLevelMusic
{
    public bool isHorizontalLevel;
    public BlendSoundBank? horizontalMusic;

    [NotAuthored] public BlendSoundInstance? blendSound;
}
