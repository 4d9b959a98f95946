namespace CornerOffice.Engine;

/// <summary>
/// What the vector of a push means. A <see cref="Force"/> does the same as an <see cref="Impulse"/> of that force multiplied by the
/// length of a step.
/// </summary>
public enum ForceMode
{
    /// <summary>A force that acts during this step. A heavy body is pushed less.</summary>
    Force,
    /// <summary>An impulse. A heavy body is pushed less.</summary>
    Impulse,
    /// <summary>An acceleration that acts during this step, whatever the body's mass.</summary>
    Acceleration,
    /// <summary>A change of velocity, whatever the body's mass.</summary>
    VelocityChange,
}
