namespace CornerOffice.Combat;

/// <summary>Hit points, and the one way to take damage.</summary>
public class Health : Behaviour
{
    public Unit Unit => throw new NotImplementedException();
    public bool IsAlive => throw new NotImplementedException();
    public bool IsHurt => throw new NotImplementedException();
    public bool IsSeriouslyHurt => throw new NotImplementedException();
    public float CurrentHealth => throw new NotImplementedException();
    public float MaxHealth => throw new NotImplementedException();
    public float NormalizedHealth => throw new NotImplementedException();
    public CharacterOnFire CharacterOnFire => throw new NotImplementedException();
    public void DelayedHealing(float amount, float delay) => throw new NotImplementedException();
    public void TakeDamage(Damage damage) => throw new NotImplementedException();
    public int XpPoints => throw new NotImplementedException();
    public bool WasRecentlyAlive(float timeAgo) => throw new NotImplementedException();
    public void ReceiveHealing(float amount, bool showNumber) => throw new NotImplementedException();
    public void RemoveEmbeddedObjects() => throw new NotImplementedException();
    public void SetInvulnerable(float seconds) => throw new NotImplementedException();
}
