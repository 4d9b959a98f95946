namespace CornerOffice.Framework;

/// <summary>The pointer in this frame, and what lies under it.</summary>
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

    /// <summary>In pixels from the lower left corner of the window.</summary>
    public static Vector2 Position => Input.Pointer;

    /// <summary>Under the pointer, in the plane in which the game is played; right before a camera that does not see it there.</summary>
    public static Vector3 WorldPosition =>
        PlaneRaycast(_playPlane, out var point) ? point : SceneUtils.MainCamera!.GetMouseRay().Origin;

    public static Vector2 PositionDelta => Input.PointerDelta;
    public static float ScrollwheelDelta => Input.Wheel;
    public static bool HasScrolledUp => ScrollwheelDelta > 0;
    public static bool HasScrolledDown => ScrollwheelDelta < 0;

    public static bool GetButton(Button button) => Input.IsHeld(ControlOf(button));
    public static bool GetButtonDown(Button button) => Input.WasPressed(ControlOf(button));
    public static bool GetButtonUp(Button button) => Input.WasReleased(ControlOf(button));

    /// <summary>The point of a plane under the pointer.</summary>
    public static bool PlaneRaycast(Plane plane, out Vector3 point) => plane.Raycast(SceneUtils.MainCamera!.GetMouseRay(), out point);

    public static bool Raycast(LayerMask layerMask) => Raycast(out _, layerMask);

    /// <summary>The nearest thing under the pointer.</summary>
    public static bool Raycast(out RaycastHit hit, LayerMask layerMask) => Raycast(out hit, Mathf.Infinity, layerMask);

    /// <inheritdoc cref="Raycast(out RaycastHit, LayerMask)"/>
    public static bool Raycast(out RaycastHit hit, float maxDistance, LayerMask layerMask, bool seesTriggers = false)
    {
        var ray = SceneUtils.MainCamera!.GetMouseRay();
        return Physics.Raycast(ray.Origin, ray.Direction, out hit, maxDistance, layerMask, seesTriggers);
    }

    private static MouseControl ControlOf(Button button) => MouseControl.LeftButton + (int)button;
}
