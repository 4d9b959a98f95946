namespace CornerOffice.Meta;

/// <summary>Pairs particles with a place on a canvas. It has no behaviour. Nothing in the game uses it.</summary>
public sealed class TPRCashParticleUI : Behaviour
{
    public ParticleSystem? pfx;
    public RectTransform? rectTransform;
}
