namespace CornerOffice.Engine;

/// <summary>Hides parts of its element's children.</summary>
internal interface IMask
{
    bool Enabled { get; }

    void Apply(UIBatch batch, in DrawSpace space);

    /// <summary>Returns whether the children can be seen and clicked at a point in the mask's own space.</summary>
    bool LetsThrough(Vector2 point);
}
