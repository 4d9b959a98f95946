namespace CornerOffice.Engine;

/// <summary>How a surface slides and bounces. Of two that touch, the smoother and the bouncier decide.</summary>
public sealed class PhysicsMaterial : DataAsset
{
    internal const float DefaultFriction = 0.6f;

    public float friction = DefaultFriction;
    public float bounciness;
}
