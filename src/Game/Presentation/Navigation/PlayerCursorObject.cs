namespace CornerOffice.Presentation;

/// <summary>
/// A frame in a player's colour around the selected control. If several cursors are on one control, each shows a part of the frame.
/// </summary>
public sealed class PlayerCursorObject : UIComponent
{
    private static readonly Rect _whole = new(0, 0, 1, 1);
    private static readonly Rect _left = new(0, 0, 0.5f, 1);
    private static readonly Rect _right = new(0.5f, 0, 0.5f, 1);
    private static readonly Rect _topLeft = new(0, 0.5f, 0.5f, 0.5f);
    private static readonly Rect _topRight = new(0.5f, 0.5f, 0.5f, 0.5f);
    private static readonly Rect _bottomLeft = new(0, 0, 0.5f, 0.5f);
    private static readonly Rect _bottomRight = new(0.5f, 0, 0.5f, 0.5f);

    /// <summary>For one to four cursors on a control: the part of the frame that each cursor shows.</summary>
    private static readonly Rect[][] _parts =
        [[_whole], [_left, _right], [_left, _topRight, _bottomRight], [_topLeft, _topRight, _bottomLeft, _bottomRight]];

    private static readonly List<PlayerCursorObject> _sharing = [];

    public bool shouldScaleToParent = true;

    /// <summary>The window through which the frame is seen.</summary>
    [Authored] private RectTransform _window = null!;

    /// <summary>The frame, which is inside the window.</summary>
    [Authored] private RectTransform _frame = null!;

    /// <summary>The images that take the player's colour.</summary>
    [Authored] private Image[] _images = [];

    private bool _isDismissed;

    public PlayerUIController PlayerUIController { get; private set; } = null!;

    /// <summary>The real time at which the player last pressed anything.</summary>
    public float LastInputAt => PlayerUIController.AssociatedPlayer.Input.ControlSet.LastInputAt;

    private int PlayerIndex => PlayerUIController.AssociatedPlayer.Details.PlayerIndex;

    public void Setup(PlayerUIController playerUIController)
    {
        PlayerUIController = playerUIController;
        var color = playerUIController.AssociatedPlayer.Details.Colors.playerUIColor;
        foreach (var image in _images)
        {
            image.Color = color.WithAlpha(image.Color.A);
            image.BorderColor = color;
        }
        GameObject.SetActive(false);
    }

    public void MoveToParent(Transform parent)
    {
        if (parent.Tag == Tags.NoCursor)
        {
            Log.Warning($"物体 {parent.Name} 禁止附加光标");
            return;
        }
        var before = Transform.Parent;
        Transform.SetParent(parent, keepWorldPose: false);
        Transform.Reset();
        if (shouldScaleToParent) StretchOverParent();
        ShareFrame(before);
        ShareFrame(parent);
        GameObject.SetActive(true);
    }

    public void ResetBorder() => ShowPart(_whole);

    /// <summary>Destroys the cursor. The other cursors on the control get its part of the frame at once.</summary>
    public void Dismiss()
    {
        _isDismissed = true;
        GameObject.SetActive(false);
        ShareFrame(Transform.Parent);
        Destroy(GameObject);
    }

    private void StretchOverParent()
    {
        RectTransform.AnchorTo(Anchor.Fill);
        RectTransform.AnchoredPosition = RectTransform.SizeDelta = Vector2.Zero;
    }

    private static void ShareFrame(Transform? control)
    {
        if (control == null) return;
        for (var i = 0; i < control.ChildCount; i++)
            if (control.GetChild(i).GetComponent<PlayerCursorObject>() is { _isDismissed: false } cursor) _sharing.Add(cursor);
        _sharing.Sort(static (a, b) => a.PlayerIndex.CompareTo(b.PlayerIndex));
        for (var rank = 0; rank < _sharing.Count; rank++) _sharing[rank].ShowPart(_parts[_sharing.Count - 1][rank]);
        _sharing.Clear();
    }

    /// <summary>Puts the window over a part of the frame, given in shares of the frame's size. The frame stays where it is.</summary>
    private void ShowPart(Rect part)
    {
        (_window.AnchorMin, _window.AnchorMax) = (part.Min, part.Max);
        _frame.AnchorMin = new(-part.X / part.Width, -part.Y / part.Height);
        _frame.AnchorMax = _frame.AnchorMin + new Vector2(1 / part.Width, 1 / part.Height);
    }
}
