namespace CornerOffice.Engine;

/// <summary>How a push is measured. Continuous forces are given as force × step in <see cref="Impulse"/>.</summary>
public enum ForceMode
{
    /// <summary>A force that acts for this step; mass counts.</summary>
    Force,
    /// <summary>Mass counts.</summary>
    Impulse,
    /// <summary>An acceleration that acts for this step; mass does not count.</summary>
    Acceleration,
    /// <summary>Mass does not count.</summary>
    VelocityChange,
}
