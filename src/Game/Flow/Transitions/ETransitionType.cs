namespace CornerOffice.Flow;

/// <summary>How the screen turns black, and becomes visible again.</summary>
public enum ETransitionType
{
    Hole,
    WipeFromLeft,
    WipeFromRight,
    Fade,
}
