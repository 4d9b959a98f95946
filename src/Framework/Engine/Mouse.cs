namespace CornerOffice.Framework;

/// <summary>The mouse in the current frame: its position, movement, wheel and buttons, and the objects under it.</summary>
public static class Mouse
{
    private static readonly Plane _playPlane = new(Vector3.Back, 0);

    public enum Button
    {
        Left,
        Right,
        Middle,
        Fourth,
        Fifth,
        Sixth,
    }

    public static bool IsAvailable => Input.HasMouse;

    /// <summary>The position in pixels from the lower left corner of the window.</summary>
    public static Vector2 Position => Input.Pointer;

    /// <summary>
    /// The point under the pointer in the plane of the game, where z is 0. If the camera doesn't see the plane there, it is a point right
    /// in front of the camera.
    /// </summary>
    public static Vector3 WorldPosition =>
        PlaneRaycast(_playPlane, out var point) ? point : SceneUtils.MainCamera!.GetMouseRay().Origin;

    public static Vector2 PositionDelta => Input.PointerDelta;
    public static float ScrollwheelDelta => Input.Wheel;
    public static bool HasScrolledUp => ScrollwheelDelta > 0;
    public static bool HasScrolledDown => ScrollwheelDelta < 0;

    public static bool GetButton(Button button) => Input.IsHeld(ControlOf(button));
    public static bool GetButtonDown(Button button) => Input.WasPressed(ControlOf(button));
    public static bool GetButtonUp(Button button) => Input.WasReleased(ControlOf(button));

    /// <summary>Gets the point of a plane that is under the pointer. Returns false if there is none.</summary>
    public static bool PlaneRaycast(Plane plane, out Vector3 point) => plane.Raycast(SceneUtils.MainCamera!.GetMouseRay(), out point);

    public static bool Raycast(LayerMask layerMask) => Raycast(out _, layerMask);

    /// <summary>Gets the nearest collider under the pointer. Returns false if there is none.</summary>
    public static bool Raycast(out RaycastHit hit, LayerMask layerMask) => Raycast(out hit, Mathf.Infinity, layerMask);

    /// <inheritdoc cref="Raycast(out RaycastHit, LayerMask)"/>
    public static bool Raycast(out RaycastHit hit, float maxDistance, LayerMask layerMask, bool seesTriggers = false)
    {
        var ray = SceneUtils.MainCamera!.GetMouseRay();
        return Physics.Raycast(ray.Origin, ray.Direction, out hit, maxDistance, layerMask, seesTriggers);
    }

    private static MouseControl ControlOf(Button button) => MouseControl.LeftButton + (int)button;
}
