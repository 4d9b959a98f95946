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

    /// <summary>Of the picture's width: what stays free beside the words, which bounce into it when they appear.</summary>
    private const float MarginShare = 0.025f;

    /// <summary>Higher than what doors and chests say.</summary>
    private static readonly Vector3 _placeOverTorso = new(0, 1.95f, -0.8f);

    /// <summary>The oldest first. Each hangs over those before it whose words it would cover, whoever took the things.</summary>
    [PerRun] private static readonly List<PickUpNote> _shown = [];

    [Authored] private WorldSpaceSpringReveal _reveal = null!;
    [Authored] private TextMesh _words = null!;

    private CharacterMovement? _taker;

    // In the picture, whose width and height are 1.
    private Vector2 _middle;
    private float _halfWidth;

    protected override void OnLateFrame()
    {
        if (_taker == null || Camera.Main is not { } camera) return;
        HangBefore(camera, camera.WorldToViewportPoint(_taker.Position + _placeOverTorso));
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
        var corner = camera.ViewportToWorldPoint(new(0, 0, DistanceFromCamera));
        var pictureWidth = Vector3.Distance(corner, camera.ViewportToWorldPoint(new(1, 0, DistanceFromCamera)));
        var pictureHeight = Vector3.Distance(corner, camera.ViewportToWorldPoint(new(0, 1, DistanceFromCamera)));
        _halfWidth = _words.Dimensions.X * scale / pictureWidth / 2 + MarginShare;
        _middle = new(Mathf.Clamp(placeInView.X, _halfWidth, MathF.Max(_halfWidth, 1 - _halfWidth)), placeInView.Y);
        RiseOverOlder(LineHeight * scale / pictureHeight);

        var place = camera.ViewportToWorldPoint(new(_middle.X, _middle.Y, DistanceFromCamera));
        Transform.SetPositionAndRotation(place, camera.Transform.Rotation);
        Transform.LocalScale = Vector3.One * scale;
    }

    private void RiseOverOlder(float line)
    {
        foreach (var older in _shown.TakeWhile(note => note != this).OrderBy(static note => note._middle.Y))
        {
            var (besides, above) = (_middle.X - older._middle.X, _middle.Y - older._middle.Y);
            if (MathF.Abs(besides) < _halfWidth + older._halfWidth && MathF.Abs(above) < line) _middle.Y = older._middle.Y + line;
        }
    }

    private IEnumerator ShowAndLeave()
    {
        _reveal.SetVisible(true);
        yield return Wait.Seconds(SecondsToRead);
        _reveal.SetVisible(false);
        Destroy(GameObject, SecondsToLeave);
    }
}
