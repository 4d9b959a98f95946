namespace CornerOffice.Meta;

/// <summary>Stores which particles belong to which place on a canvas. It does nothing.</summary>
public sealed class TPRCashParticleUI : Behaviour
{
    public ParticleSystem? pfx;
    public RectTransform? rectTransform;
}
