namespace CornerOffice.Engine;

/// <summary>A component that places other elements.</summary>
internal interface IArranger
{
    /// <summary>Whether anything had to be moved.</summary>
    bool Arrange();
}
