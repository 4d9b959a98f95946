namespace CornerOffice.Engine;

/// <summary>How much a surface slides and bounces. Where two surfaces touch, the lower friction and the higher bounciness count.</summary>
public sealed class PhysicsMaterial : DataAsset
{
    internal const float DefaultFriction = 0.6f;

    public float friction = DefaultFriction;
    public float bounciness;
}
