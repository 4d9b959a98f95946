namespace CornerOffice.Presentation;

/// <summary>Points from the edge of the screen at an open promotion door that is out of view.</summary>
public sealed class PromotionDoorIndicator : UIComponent
{
    /// <summary>
    /// The height of a door's middle above its foot. The door counts as visible if this much can be seen above and below the middle. If
    /// less can be seen, the HUD may cover everything but the door's glow.
    /// </summary>
    private const float MiddleHeight = 1.2f;

    /// <summary>The arrow. Unrotated, it points down.</summary>
    [Authored] private RectTransform _pin = null!;

    /// <summary>The sign on the arrow, which stays upright.</summary>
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
