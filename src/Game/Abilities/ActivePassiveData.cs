namespace CornerOffice.Abilities;

/// <summary>An ability that acts by itself. Every hero that has it runs a copy.</summary>
public abstract class ActivePassiveData : DataAsset
{
    public Sprite? icon;
    public float coolDownTime;
}
