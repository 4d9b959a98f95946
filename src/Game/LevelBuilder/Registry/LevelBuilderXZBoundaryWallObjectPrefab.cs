namespace CornerOffice.LevelBuilder;

/// <summary>A piece of a boundary wall. Its templates are centred on their origin along x, and +z points out of the room.</summary>
public sealed class LevelBuilderXZBoundaryWallObjectPrefab
{
    public string UID = "";

    /// <summary>The width of the piece, in world units.</summary>
    public float ObjectWidth;

    /// <summary>The template for the far wall and the right wall.</summary>
    public GameObject? CameraFacingPrefab;

    /// <summary>The template for the near wall and the left wall. It is low, so that it hides nobody.</summary>
    public GameObject? NonCameraFacingPrefab;

    public GameObject? GetPrefab(bool isCameraFacing) => isCameraFacing ? CameraFacingPrefab : NonCameraFacingPrefab;
}
