/*
 * Tweens the scale in real time; selection events with and without a player lead to the same
 * ScaleTo.
 */
namespace CornerOffice.Presentation;

/// <summary>Enlarges its control while the control is selected.</summary>
public sealed class ScaleUIOnSelect : Behaviour, IMultiplePlayerCursorHandler, ISelectHandler, IDeselectHandler
{
    public float scaledValue = 1.25f;
    public float scaleDuration = 0.2f;

    private Tween? _scaling;

    public void OnSelect() => ScaleTo(scaledValue);
    /// <summary>
    /// The target is a scale of 1, not the control's earlier scale.
    /// </summary>
    public void OnDeselect() => ScaleTo(1);
    public void OnSelect(Player player) => OnSelect();
    public void OnDeselect(Player player) => OnDeselect();
    public void OnClick(Player player) { }
    public RectTransform? RectToFill() => null;

    private void ScaleTo(float scale)
    {
        // Stopping the running tween keeps a quick select and deselect from leaving two tweens on
        // one scale.
        _scaling?.Stop();
        _scaling = Tween.Scale(Transform, Vector3.One * scale, scaleDuration).InRealTime();
    }
}
