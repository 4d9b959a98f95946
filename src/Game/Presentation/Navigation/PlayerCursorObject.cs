namespace CornerOffice.Presentation;

/// <summary>
/// A frame in a player's colour around the selected control. If several cursors are on one control, each shows a part of the frame.
/// </summary>
public sealed class PlayerCursorObject : UIComponent
{
    /// <summary>For one to four cursors on a control: the index of the cursor that shows each quarter of the frame.</summary>
    private static readonly int[][] _quarterOwners = [[0, 0, 0, 0], [0, 1, 0, 1], [0, 1, 0, 2], [0, 1, 2, 3]];

    private static readonly List<PlayerCursorObject> _sharing = [];

    public bool shouldScaleToParent = true;

    /// <summary>The quarters of the frame: top left, top right, bottom left, bottom right.</summary>
    [Authored] private GameObject[] _quarters = [];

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

    public void ResetBorder() => _quarters.SetActive(true);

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
