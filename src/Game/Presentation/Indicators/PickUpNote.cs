namespace CornerOffice.Presentation;

/// <summary>
/// Lies hidden in something that can be taken, and then says over its taker's head what it was. It hangs close before the camera, on
/// the line to its place: things often lie beside a wall, which would cut the words.
/// </summary>
public sealed partial class PickUpNote : Behaviour
{
    private const float SecondsToRead = 2.2f;
    private const float SecondsToLeave = 0.5f;
    private const float DistanceFromCamera = 3;
    private const float PlateMargin = 0.3f;

    /// <summary>Higher than what doors and chests say.</summary>
    private static readonly Vector3 _placeOverTorso = new(0, 1.95f, -0.8f);

    /// <summary>The oldest first. Each keeps clear of those before it, also of those of other heroes.</summary>
    [PerRun] private static readonly List<PickUpNote> _shown = [];

    [Authored] private WorldSpaceSpringReveal _reveal = null!;
    [Authored] private TextMesh _words = null!;

    /// <summary>Behind the words, which may hang before those of the scenery. 1 wide and high.</summary>
    [Authored] private Transform _plate = null!;

    private CharacterMovement? _taker;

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
        _plate.LocalScale = new(_words.Dimensions.X + PlateMargin, LineHeight, 1);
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

    /// <summary>As large as it would be at that place.</summary>
    private void HangBefore(Camera camera, Vector3 placeInView)
    {
        var scale = DistanceFromCamera / placeInView.Z;
        _area = FindRoom(camera, placeInView, scale);
        var place = camera.ViewportToWorldPoint(new(_area.Center.X, _area.Center.Y, DistanceFromCamera));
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
