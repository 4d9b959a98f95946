namespace CornerOffice.Tower;

/// <summary>A part of the building that can be hit, such as glass or a prop that breaks.</summary>
public interface IDamageableProp
{
    void TakeDamage(Damage damage);
}
