namespace CornerOffice.Meta;

/// <summary>
/// The camera of the screen where players choose careers. It shows the heroes whole, below the careers, and above or beside their players'
/// pages. It stands still while players look at careers, because it leaves room for the longest page from the start.
/// </summary>
public sealed class CareerCamera : Behaviour
{
    // The size in units of a tall hero who waves with something in the hand.
    private const float HeroWidth = 2;
    private const float HeroHeight = 2.1f;

    /// <summary>The space between the heroes and what is above and below them, as a fraction of the screen's height.</summary>
    private const float Margin = 0.012f;

    private const float Speed = 5;

    /// <summary>The careers to choose from. The heroes stand below them.</summary>
    [Authored] private RectTransform _careers = null!;

    private (Vector2 screen, int players) _measured;
    private Vector3 _place;

    protected override void OnLateFrame()
    {
        if (!_careers.GameObject.ActiveInHierarchy) return;
        // The pages get their new size with the canvas, one frame after the window.
        var current = (((RectTransform)_careers.Parent!).Rect.Size, PlayerManager.PlayerCount);
        if (_measured != current)
        {
            _measured = current;
            _place = FindPlace();
        }
        Transform.Position = MathUtils.Approach(Transform.Position, _place, Speed);
    }

    private Vector3 FindPlace()
    {
        var (width, covered) = ArchetypeManager.Instance.FindRoomForHeroes();
        var screen = ((RectTransform)_careers.Parent!).Height;
        var feet = covered / screen + Margin;
        var handsForWidth = feet + width * HeroHeight / HeroWidth / screen;
        var handsBelowCareers = 1 + _careers.OffsetMin.Y / screen - Margin;
        return FindPlace(feet, MathF.Min(handsForWidth, handsBelowCareers));
    }

    /// <summary>
    /// Returns the place from which the camera sees the heroes' feet and raised hands at two heights of the screen, from 0 to 1.
    /// </summary>
    private Vector3 FindPlace(float feet, float hands)
    {
        // Each height of the screen is a slope: how far above the camera's axis a point is, for each unit ahead of the camera. The feet are
        // at the origin, so the slopes of feet and hands give the distance ahead, and this gives the height.
        var camera = RequireComponent<Camera>();
        var (up, forward) = (Transform.Up, Transform.Forward);
        var halfHeight = MathF.Tan(camera.FieldOfView * Mathf.DegToRad / 2);
        var (low, high) = ((2 * feet - 1) * halfHeight, (2 * hands - 1) * halfHeight);
        var hand = Vector3.Up * HeroHeight;
        var highest = Vector3.Dot(hand, up) - high * Vector3.Dot(hand, forward);
        var ahead = highest / (low - high);
        return up * (low * ahead) + forward * ahead;
    }
}
