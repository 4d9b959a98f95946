namespace CornerOffice.Engine;

/// <summary>A component that needs a rectangle. Its object gets a <see cref="RectTransform"/> by itself.</summary>
public abstract class UIComponent : Behaviour
{
    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>The nearest canvas on the object or above it.</summary>
    public Canvas? Canvas => GetComponentInParent<Canvas>();
}
