namespace CornerOffice.Flow;

/// <summary>How the picture goes black, and comes back.</summary>
public enum ETransitionType
{
    Hole,
    WipeFromLeft,
    WipeFromRight,
    Fade,
}
