namespace CornerOffice.Combat;

/// <summary>Something that holds a body in place. It is told to let go before the body is moved.</summary>
public interface IConstraining
{
    /// <summary>
    /// Called when it must let go. Don't change the health's list here: an object that destroys itself leaves the list when it is gone.
    /// </summary>
    void ConstrainingObjectRelease(Health health);
}
