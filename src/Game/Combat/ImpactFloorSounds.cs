namespace CornerOffice.Combat;

/// <summary>Lets a part of a body be heard when it hits the ground; while it is fragile, that hurts.</summary>
public sealed class ImpactFloorSounds : Behaviour
{
    public bool IsFragile => false;
    public void BecomeFragile(bool isFragile) { }
}
