namespace CornerOffice.Moves;

/// <summary>The factor by which a clip changes the strength of a character's arms.</summary>
public sealed class AnimationMessageForcesData : DataAsset
{
    public float armsForcesM = 1;
}
