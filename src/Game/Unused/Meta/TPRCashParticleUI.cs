namespace CornerOffice.Meta;

/// <summary>Pairs particles with a place on a canvas. It has no behaviour.</summary>
public sealed class TPRCashParticleUI : Behaviour
{
    public ParticleSystem? pfx;
    public RectTransform? rectTransform;
}
