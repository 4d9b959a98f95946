namespace CornerOffice.Combat;

/// <summary>
/// Something that sticks in a body. It registers with the body's <see cref="Health"/>, which tells it when to let go, for example before
/// the body is teleported.
/// </summary>
public interface IEmbeddable
{
    /// <summary>
    /// Called when this object must let go. Don't call <see cref="Health.RemoveEmbeddedObject"/> here: the health is iterating its list,
    /// and clears it afterwards.
    /// </summary>
    void EmbeddedObjectRelease(Health health);
}
