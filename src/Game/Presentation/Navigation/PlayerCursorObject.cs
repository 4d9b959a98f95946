namespace CornerOffice.Presentation;

/// <summary>The frame, in a player's colour, around the chosen control. Cursors on one control share the frame.</summary>
public sealed class PlayerCursorObject : UIComponent
{
    /// <summary>For one to four cursors on a control: the player to whom each quarter belongs.</summary>
    private static readonly int[][] _quarterOwners = [[0, 0, 0, 0], [0, 1, 0, 1], [0, 1, 0, 2], [0, 1, 2, 3]];

    private const float ShakeShare = 0.3f;
    private const float ShakeDistance = 14;
    private const float ShakeSpeed = 80;

    /// <summary>Of the plea: what is taller is a card, and what is lower and narrower a picture.</summary>
    private const float CardHeight = 8, PictureHeight = 2;

    private static readonly List<PlayerCursorObject> _sharing = [];

    public bool shouldScaleToParent = true;

    /// <summary>Top left, top right, bottom left, bottom right.</summary>
    [Authored] private GameObject[] _quarters = [];

    /// <summary>Those that take the player's colour.</summary>
    [Authored] private Image[] _images = [];

    [Authored] private RectTransform _frame = null!;
    [Authored] private GameObject _plea = null!;

    private bool _isDismissed;

    public PlayerUIController PlayerUIController { get; private set; } = null!;

    /// <summary>When its player last pressed anything, in real time.</summary>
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
    /// At 0 a press has been refused: the frame shakes. Then it closes around the control until, at 1, the next press counts.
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

    /// <summary>Destroys it, and leaves its share of the frame to the others at once.</summary>
    public void Dismiss()
    {
        _isDismissed = true;
        GameObject.SetActive(false);
        ShareFrame(Transform.Parent);
        Destroy(GameObject);
    }

    /// <summary>Neighbours would cover it. Over the whole page they don't.</summary>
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

    /// <summary>On the edge of a button, whose words stay free; at the foot of a card, over its description; under a picture.</summary>
    private static float FindRise(Rect control, Rect plea)
    {
        if (control.Height > CardHeight * plea.Height) return plea.Height / 2;
        if (control.Height < PictureHeight * plea.Height && control.Width < plea.Width) return -plea.Height / 2;
        return 0;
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
