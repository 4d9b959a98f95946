namespace CornerOffice.Port;

/// <summary>One party's offer of a touch button. It takes back only what it has offered itself.</summary>
public sealed class TouchOffer(MobileButton.MyEnum kind)
{
    public bool IsOffered { get; private set; }

    /// <summary>Every call renews an offer: the controls may come later, or another party may have hidden the button.</summary>
    public void Set(bool isOffered)
    {
        if (isOffered || IsOffered) JoyManager.Offer(kind, isOffered);
        IsOffered = isOffered;
    }
}
