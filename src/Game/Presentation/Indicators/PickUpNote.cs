namespace CornerOffice.Presentation;

/// <summary>
/// Tells players what they have picked up. It is hidden in the item at first. Then it appears over the hero who takes the item, but close
/// to the camera, so that a wall beside the item doesn't cut off the words.
/// </summary>
public sealed partial class PickUpNote : Behaviour
{
    private const float SecondsToRead = 2.2f;
    private const float SecondsToLeave = 0.5f;
    private const float DistanceFromCamera = 3;
    private const float PlateMargin = 0.3f;

    /// <summary>The position of the words above the hero's torso. It is higher than the prompts of doors and chests.</summary>
    private static readonly Vector3 _placeOverTorso = new(0, 1.95f, -0.8f);

    /// <summary>
    /// The notes that are shown, the oldest first. Each one keeps clear of all older ones, even of those over other heroes.
    /// </summary>
    [PerRun] private static readonly List<PickUpNote> _shown = [];

    [Authored] private WorldSpaceSpringReveal _reveal = null!;
    [Authored] private TextMesh _words = null!;

    /// <summary>
    /// The board behind the words, which keeps them readable in front of other words in the scene. Its unscaled size is 1 by 1.
    /// </summary>
    [Authored] private Transform _plate = null!;

    private CharacterMovement? _taker;

    protected override void OnLateFrame()
    {
        if (_taker == null || Camera.Main is not { } camera) return;
        HangBefore(camera, camera.WorldToViewportPoint(_taker.Position + _placeOverTorso));
    }

    protected override void OnDestroy() => _shown.Remove(this);

    /// <summary>Shows the words over a hero. The note leaves the item that it was in, which may be destroyed now.</summary>
    public void ShowOver(CharacterMovement taker)
    {
        _taker = taker;
        _plate.LocalScale = new(_words.Dimensions.X + PlateMargin, LineHeight, 1);
        _shown.Add(this);
        Transform.SetParent(null);
        StartRoutine(ShowAndLeave());
    }

    /// <summary>Shows the words over a hero, with {0} replaced by the name or the amount of the item.</summary>
    public void ShowOver(CharacterMovement taker, string nameOrAmount)
    {
        _words.Text = string.Format(Texts.Get(_words.Text), nameOrAmount);
        ShowOver(taker);
    }

    /// <summary>Moves the words in front of the camera. They look as large as they would be over the hero.</summary>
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
