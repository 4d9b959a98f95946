namespace CornerOffice.Tower;

/// <summary>A storey of the tower, or several that belong together.</summary>
public class FloorHolder : Behaviour;
