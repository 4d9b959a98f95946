namespace CornerOffice.Engine;

/// <summary>A component whose rectangle needs no size of its own.</summary>
internal interface ISized
{
    Vector2 NaturalSize { get; }
}
