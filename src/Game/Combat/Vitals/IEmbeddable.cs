namespace CornerOffice.Combat;

/// <summary>
/// Something that sticks in a body. It registers with the body's <see cref="Health"/>, and is told to let go before the body is moved.
/// </summary>
public interface IEmbeddable
{
    /// <summary>
    /// Called when this object must let go. Don't call <see cref="Health.RemoveEmbeddedObject"/> here: the health is iterating its list,
    /// and clears it afterwards.
    /// </summary>
    void EmbeddedObjectRelease(Health health);
}
