namespace CornerOffice.Engine;

/// <summary>A component that needs a rectangle. Its object automatically gets a <see cref="RectTransform"/>.</summary>
public abstract class UIComponent : Behaviour
{
    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>The nearest canvas on the object or one of its parents.</summary>
    public Canvas? Canvas => GetComponentInParent<Canvas>();
}
