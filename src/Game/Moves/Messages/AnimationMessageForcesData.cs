namespace CornerOffice.Moves;

/// <summary>A factor for the strength of a character's joints.</summary>
public sealed class AnimationMessageForcesData : DataAsset
{
    public float armsForcesM = 1;
}
