namespace CornerOffice.Combat;

/// <summary>Something that holds a body in place. It is told to let go before the body is moved.</summary>
public interface IConstraining
{
    /// <summary>
    /// Called when this object must let go. Don't call <c>Health.RemoveConstrainingObject</c> here: the health is going through its list,
    /// and empties it afterwards.
    /// </summary>
    void ConstrainingObjectRelease(Health health);
}
