namespace CornerOffice.Presentation;

/// <summary>
/// A frame in a player's colour around the selected control. If several cursors are on one control, each shows a part of the frame.
/// </summary>
public sealed class PlayerCursorObject : UIComponent
{
    /// <summary>For one to four cursors on a control: the index of the cursor that shows each quarter of the frame.</summary>
    private static readonly int[][] _quarterOwners = [[0, 0, 0, 0], [0, 1, 0, 1], [0, 1, 0, 2], [0, 1, 2, 3]];

    private const float ShakeShare = 0.3f;
    private const float ShakeDistance = 14;
    private const float ShakeSpeed = 80;

    /// <summary>
    /// Heights of a control, as multiples of the height of the note (<see cref="_plea"/>). A control that is taller than
    /// <see cref="CardHeight"/> is a card. A control that is shorter than <see cref="PictureHeight"/> and narrower than the note is a
    /// picture.
    /// </summary>
    private const float CardHeight = 8, PictureHeight = 2;

    /// <summary>The part of a button's height that the note may cover. The button's text begins above it.</summary>
    private const float FreeShareOfButton = 0.2f;

    private static readonly List<PlayerCursorObject> _sharing = [];

    public bool shouldScaleToParent = true;

    /// <summary>The quarters of the frame: top left, top right, bottom left, bottom right.</summary>
    [Authored] private GameObject[] _quarters = [];

    /// <summary>The images that take the player's colour.</summary>
    [Authored] private Image[] _images = [];

    [Authored] private RectTransform _frame = null!;

    /// <summary>A note that asks the player to stop pressing buttons for a moment, because a press was refused.</summary>
    [Authored] private GameObject _plea = null!;

    private bool _isDismissed;

    public PlayerUIController PlayerUIController { get; private set; } = null!;

    /// <summary>The real time at which the player last pressed anything.</summary>
    public float LastInputAt => PlayerUIController.AssociatedPlayer.Input.ControlSet.LastInputAt;

    private int PlayerIndex => PlayerUIController.AssociatedPlayer.Details.PlayerIndex;

    protected override void OnDisable()
    {
        if (_plea != null) _plea.SetActive(false);
    }

    protected override void OnDestroy()
    {
        if (_plea != null) Destroy(_plea);
    }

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
        if (_plea.ActiveSelf) RaisePlea();
    }

    /// <summary>
    /// Shows the player how long to wait before the next press counts. <paramref name="patience"/> is the fraction of this time that has
    /// passed, but stays at 1 until a press is refused (see <see cref="SkippedPresses.PauseProgress"/>). Near 0 the frame shakes, and at 1
    /// it is closed around the control. If <paramref name="hasRefused"/> is true, a note asks the player to stop pressing buttons.
    /// </summary>
    public void ShowPatience(float patience, bool hasRefused)
    {
        foreach (var image in _images) image.FillAmount = patience;
        var shake = ShakeDistance * MathF.Max(0, 1 - patience / ShakeShare);
        _frame.AnchoredPosition = Vector2.Right * (shake * MathF.Sin(patience * ShakeSpeed));
        _plea.SetActive(hasRefused);
        if (hasRefused) RaisePlea();
    }

    public void ResetBorder() => _quarters.SetActive(true);

    /// <summary>Destroys the cursor. The other cursors on the control get its part of the frame at once.</summary>
    public void Dismiss()
    {
        _isDismissed = true;
        GameObject.SetActive(false);
        ShareFrame(Transform.Parent);
        Destroy(GameObject);
    }

    /// <summary>Moves the note to the front of the whole page, because neighbours of the control would cover it otherwise.</summary>
    private void RaisePlea()
    {
        if (GameObject.GetComponentInParent<Canvas>() is not { } canvas) return;
        var plea = (RectTransform)_plea.Transform;
        if (plea.Parent != canvas.Transform) plea.SetParent(canvas.Transform, keepWorldPose: false);
        plea.AnchorTo(Anchor.Center);
        var lowerEdge = new Vector3(RectTransform.Rect.Center.X, RectTransform.Rect.YMin, 0);
        Vector2 place = canvas.Transform.InverseTransformPoint(Transform.TransformPoint(lowerEdge));
        var furthest = (((RectTransform)canvas.Transform).Rect.Width - plea.Rect.Width) / 2;
        place.Y += FindRise(RectTransform.Rect, plea.Rect);
        plea.AnchoredPosition = place with { X = Mathf.Clamp(place.X, -furthest, furthest) };
    }

    /// <summary>
    /// Returns how far the middle of the note is above the lower edge of the control. On a button, the note covers the edge, so that the
    /// button's text stays readable. On a card, the note is above the edge and covers the description. On a small picture, it is below
    /// the edge.
    /// </summary>
    private static float FindRise(Rect control, Rect plea)
    {
        if (control.Height > CardHeight * plea.Height) return plea.Height / 2;
        if (control.Height < PictureHeight * plea.Height && control.Width < plea.Width) return -plea.Height / 2;
        return MathF.Min(0, control.Height * FreeShareOfButton - plea.Height / 2);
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
        if (_sharing.Count == 1) _sharing[0].ResetBorder();
        else
            for (var rank = 0; rank < _sharing.Count; rank++) _sharing[rank].ShowShare(rank, _sharing.Count);
        _sharing.Clear();
    }

    private void ShowShare(int rank, int cursors)
    {
        var owners = _quarterOwners[Math.Min(cursors, _quarterOwners.Length) - 1];
        for (var i = 0; i < _quarters.Length; i++) _quarters[i].SetActive(owners[i] == rank);
    }
}
