namespace CornerOffice.Tower;

/// <summary>Something of the building that takes hits: glass, and what can break.</summary>
public interface IDamageableProp
{
    void TakeDamage(Damage damage);
}
