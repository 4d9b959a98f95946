namespace CornerOffice.Engine;

/// <summary>Hides parts of the elements below it.</summary>
internal interface IMask
{
    bool Enabled { get; }

    void Apply(UIBatch batch, in DrawSpace space);

    /// <summary>Whether the elements below can be seen and clicked at a point in the mask's own space.</summary>
    bool LetsThrough(Vector2 point);
}
