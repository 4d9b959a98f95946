namespace CornerOffice.Engine;

/// <summary>A component that needs a rectangle: its object gets one by itself.</summary>
public abstract class UIComponent : Behaviour
{
    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>The nearest canvas upward.</summary>
    public Canvas? Canvas => GetComponentInParent<Canvas>();
}
