namespace CornerOffice.Presentation;

/// <summary>
/// Lies hidden in something that can be taken, and then says over its taker's head what it was. It hangs close before the camera, on
/// the line to its place: things often lie beside a wall, which would cut the words.
/// </summary>
public sealed class PickUpNote : Behaviour
{
    private const float SecondsToRead = 2.2f;
    private const float SecondsToLeave = 0.5f;
    private const float DistanceFromCamera = 3;
    private const float LineHeight = 0.65f;

    /// <summary>Of the picture's width: what stays free beside the words.</summary>
    private const float MarginShare = 0.01f;

    private static readonly Vector3 _placeOverTorso = new(0, 1.35f, -0.8f);

    /// <summary>The oldest first. Of one taker's, each later one hangs a line higher.</summary>
    [PerRun] private static readonly List<PickUpNote> _shown = [];

    [Authored] private WorldSpaceSpringReveal _reveal = null!;
    [Authored] private TextMesh _words = null!;

    private CharacterMovement? _taker;

    protected override void OnLateFrame()
    {
        if (_taker == null || Camera.Main is not { } camera) return;
        var linesBelow = _shown.TakeWhile(note => note != this).Count(note => note._taker == _taker);
        HangBefore(camera, camera.WorldToViewportPoint(_taker.Position + _placeOverTorso + Vector3.Up * (linesBelow * LineHeight)));
    }

    protected override void OnDestroy() => _shown.Remove(this);

    /// <summary>Leaves what it lies in, which is about to go.</summary>
    public void ShowOver(CharacterMovement taker)
    {
        _taker = taker;
        _shown.Add(this);
        Transform.SetParent(null);
        StartRoutine(ShowAndLeave());
    }

    /// <summary>Its words leave a place for the name of the thing, or for how much it was.</summary>
    public void ShowOver(CharacterMovement taker, string nameOrAmount)
    {
        _words.Text = string.Format(Texts.Get(_words.Text), nameOrAmount);
        ShowOver(taker);
    }

    /// <summary>As large as it would be at that place, and never across an edge of the picture.</summary>
    private void HangBefore(Camera camera, Vector3 placeInView)
    {
        var scale = DistanceFromCamera / placeInView.Z;
        var pictureWidth = Vector3.Distance(
            camera.ViewportToWorldPoint(new(0, 0.5f, DistanceFromCamera)), camera.ViewportToWorldPoint(new(1, 0.5f, DistanceFromCamera)));
        var room = _words.Dimensions.X * scale / pictureWidth / 2 + MarginShare;
        var x = Mathf.Clamp(placeInView.X, room, MathF.Max(room, 1 - room));

        var place = camera.ViewportToWorldPoint(new(x, placeInView.Y, DistanceFromCamera));
        Transform.SetPositionAndRotation(place, camera.Transform.Rotation);
        Transform.LocalScale = Vector3.One * scale;
    }

    private IEnumerator ShowAndLeave()
    {
        _reveal.SetVisible(true);
        yield return Wait.Seconds(SecondsToRead);
        _reveal.SetVisible(false);
        Destroy(GameObject, SecondsToLeave);
    }
}
