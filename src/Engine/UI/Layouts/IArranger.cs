namespace CornerOffice.Engine;

/// <summary>A component that places other elements.</summary>
internal interface IArranger
{
    /// <summary>Places the elements. Returns whether anything had to be moved.</summary>
    bool Arrange();
}
