namespace CornerOffice.Presentation;

/// <summary>Points at an open promotion door that is out of the picture, from the edge of its own rectangle.</summary>
public sealed class PromotionDoorIndicator : UIComponent
{
    /// <summary>From a door's foot to its middle. So much of it must be seen to either side, or a mere glow shows behind the HUD.</summary>
    private const float MiddleHeight = 1.2f;

    /// <summary>Its tip is below its middle.</summary>
    [Authored] private RectTransform _pin = null!;

    /// <summary>Stays upright on the pin.</summary>
    [Authored] private RectTransform _sign = null!;

    private static PromotionDoor? Door => ExperienceUI.HasInstance ? ExperienceUI.Instance.ActivePromotionDoor : null;

    protected override void OnLateFrame()
    {
        var place = Door is { } door ? door.GetPosition() + Vector3.Up * MiddleHeight : (Vector3?)null;
        var isShown = place is { } outside && !CameraManager.Instance.IsOnScreen(outside, xBuffer: 0, yBuffer: -MiddleHeight);
        _pin.GameObject.SetActive(isShown);
        if (!isShown) return;

        Vector2 target = CameraManager.Instance.MainCamera.WorldToScreenPoint(place!.Value);
        var area = RectTransform.ScreenRect;
        var edge = new Vector2(Math.Clamp(target.X, area.XMin, area.XMax), Math.Clamp(target.Y, area.YMin, area.YMax));
        _pin.Position = edge;
        _pin.LocalRotation = Quaternion.Euler(0, 0, float.RadiansToDegrees(MathF.Atan2(target.Y - edge.Y, target.X - edge.X)) + 90);
        _sign.Rotation = Quaternion.Identity;
    }
}
