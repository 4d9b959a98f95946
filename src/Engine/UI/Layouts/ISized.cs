namespace CornerOffice.Engine;

/// <summary>A component that knows the size of its content, so that its rectangle needs no size of its own.</summary>
internal interface ISized
{
    Vector2 NaturalSize { get; }
}
