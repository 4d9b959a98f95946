namespace CornerOffice.Port;

/// <summary>One party's offer of a touch button. It takes back only what it has offered itself.</summary>
public sealed class TouchOffer(MobileButton.MyEnum kind)
{
    public bool IsOffered { get; private set; }

    /// <summary>An offer is renewed with every call, since the controls may come later, and another party may have hidden the button.</summary>
    public void Set(bool isOffered)
    {
        if (isOffered || IsOffered) JoyManager.Offer(kind, isOffered);
        IsOffered = isOffered;
    }
}
