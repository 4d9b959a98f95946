namespace CornerOffice.Flow;

/// <summary>
/// Covers the screen between scenes: black closes in as a hole, a wipe or a fade, stays while the scenes change, and
/// opens again in the next one. Runs in real time.
/// </summary>
public sealed class ScreenTransitionOverlay : SingletonBehaviour<ScreenTransitionOverlay>
{
    public bool IsTransitioning { get; private set; }

    /// <summary>Whether the screen is black, or about to be.</summary>
    public bool IsBlackScreen => throw new NotImplementedException();

    /// <summary>Goes to black or comes back from it, whatever was running. A hole keeps to what it follows.</summary>
    public void Transition(bool toBlack, ETransitionType type, bool withSound, Transform? followTransform = null,
        Action? completionCallback = null, float delay = 0) => throw new NotImplementedException();

    /// <summary>Opens a black screen in a way of its own choice.</summary>
    public void TryRandomTransitionFromBlack(float delay, Transform? followTransform) => throw new NotImplementedException();

    /// <summary>Darkens all but one thing of a menu, or lets go of it.</summary>
    public void SetUIObjectHighlighted(bool shouldSet, float rectSize, bool withSound, Transform objectToHighlight,
        Action? completionCallback = null, float delay = 0) => throw new NotImplementedException();
}
