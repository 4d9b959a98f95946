namespace CornerOffice.Tower;

/// <summary>A storey of the tower, or several that belong together.</summary>
public class FloorHolder : Behaviour
{
    /// <summary>Its lowest storey.</summary>
    public int FloorNumber => throw new NotImplementedException();
}
