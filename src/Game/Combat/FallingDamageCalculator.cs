namespace CornerOffice.Combat;

/// <summary>Measures how far its character falls, and makes the landing hurt.</summary>
public sealed class FallingDamageCalculator : Behaviour
{
    /// <summary>Whether the parts of the body are listening for a landing.</summary>
    public bool HasDamageTriggers => throw new NotImplementedException();

    public bool HasRecentlyCreatedTriggers(float time) => throw new NotImplementedException();

    /// <summary>The next landing counts, from whatever height: for those who are thrown.</summary>
    public void SetToFallingState() => throw new NotImplementedException();

    public void RemoveDamageTriggers() { }

    /// <summary>No fall hurts for so many seconds.</summary>
    public void DisableFor(float time) { }
}
