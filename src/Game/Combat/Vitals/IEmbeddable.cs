namespace CornerOffice.Combat;

/// <summary>
/// Something that sticks in a body. It registers with the body's <see cref="Health"/>, and is told to let go before the body is moved.
/// </summary>
public interface IEmbeddable
{
    /// <summary>
    /// Called when this object must let go. Don't change the health's list here: an object that destroys itself leaves the list when it
    /// is gone.
    /// </summary>
    void EmbeddedObjectRelease(Health health);
}
