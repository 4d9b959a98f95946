namespace CornerOffice.Port;

/// <summary>One component's request to show a touch button. It hides the button only if it has shown the button itself.</summary>
public sealed class TouchOffer(MobileButton.MyEnum kind)
{
    public bool IsOffered { get; private set; }

    /// <summary>
    /// Shows or hides the button. Call this in every frame: the controls may appear later, or another component may have hidden the
    /// button.
    /// </summary>
    public void Set(bool isOffered)
    {
        if (isOffered || IsOffered) JoyManager.Offer(kind, isOffered);
        IsOffered = isOffered;
    }
}
