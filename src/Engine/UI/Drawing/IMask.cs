namespace CornerOffice.Engine;

/// <summary>Hides parts of the elements below.</summary>
internal interface IMask
{
    bool Enabled { get; }

    void Apply(UIBatch batch, in DrawSpace space);

    /// <summary>Whether a point of its own space can be seen, and clicked.</summary>
    bool LetsThrough(Vector2 point);
}
