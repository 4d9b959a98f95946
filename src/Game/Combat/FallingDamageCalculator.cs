namespace CornerOffice.Combat;

/// <summary>Measures how far its character falls, and makes the landing hurt.</summary>
public sealed class FallingDamageCalculator : Behaviour
{
    /// <summary>Whether the parts of the body are listening for a landing.</summary>
    public bool HasDamageTriggers => false;

    public bool HasRecentlyCreatedTriggers(float time) => false;

    /// <summary>The next landing counts, from whatever height: for those who are thrown.</summary>
    public void SetToFallingState() { }

    public void RemoveDamageTriggers() { }

    /// <summary>No fall hurts for so many seconds.</summary>
    public void DisableFor(float time) { }
}
