namespace CornerOffice.Moves;

/// <summary>Factors for the strength of a character's joints.</summary>
public sealed class AnimationMessageForcesData : DataAsset
{
    public float legForcesM = 1;
    public float armsForcesM = 1;
    public float facingForcesM = 1;
    public float uprightForcesM = 1;
}
