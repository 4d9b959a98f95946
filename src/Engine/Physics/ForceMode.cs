namespace CornerOffice.Engine;

/// <summary>
/// The unit of a push. Code can also give a continuous force as <see cref="Impulse"/>, multiplied by the length of a step.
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
