namespace CornerOffice.Combat;

/// <summary>
/// Something that sticks in a body. It says so to the body's <see cref="Health"/>, and is told to let go before the body is moved.
/// </summary>
public interface IEmbeddable
{
    /// <summary>Must not change the health's list: an object that destroys itself leaves the list when it is gone.</summary>
    void EmbeddedObjectRelease(Health health);
}
