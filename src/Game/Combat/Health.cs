namespace CornerOffice.Combat;

/// <summary>Hit points, and the one way to take damage.</summary>
public class Health : Behaviour
{
    public float NormalizedHealth => throw new NotImplementedException();
    public CharacterOnFire CharacterOnFire => throw new NotImplementedException();
    public void DelayedHealing(float amount, float delay) => throw new NotImplementedException();
}
