namespace CornerOffice.LevelBuilder;

/// <summary>A piece of boundary wall. Its templates stand around their origin along x, with +z pointing out of the room.</summary>
public sealed class LevelBuilderXZBoundaryWallObjectPrefab
{
    public string UID = "";
    public float ObjectWidth;

    /// <summary>For the far wall and the right one.</summary>
    public GameObject? CameraFacingPrefab;

    /// <summary>For the near wall and the left one, which are drawn low so that they hide nobody.</summary>
    public GameObject? NonCameraFacingPrefab;

    public GameObject? GetPrefab(bool isCameraFacing) => isCameraFacing ? CameraFacingPrefab : NonCameraFacingPrefab;
}
