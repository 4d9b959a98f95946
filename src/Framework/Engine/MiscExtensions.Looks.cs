/*
 * Reads and changes the presentation state of engine objects. Animator states are compared by the
 * hash of their name, and parameters are reached by index, then read or written through their hash
 * according to their kind. The two material setters rebuild the whole array with one entry swapped
 * and assign it back, so an index that matches no entry replaces nothing. Scrolling compares the
 * vertical edges of three rectangles, all measured by one helper in world space.
 */
namespace CornerOffice.Framework;

/// <content>Extensions for animators, materials, particles, scroll views and tooltips.</content>
public static partial class MiscExtensions
{
    public static bool IsCurrentStateName(this Animator animator, string stateName, int layer = 0) =>
        animator.GetCurrentState(layer).NameHash == Animator.StringToHash(stateName);

    /// <summary>Returns whether the animator is changing to the state with the given name.</summary>
    public static bool IsNextStateName(this Animator animator, string stateName, int layer = 0) =>
        animator.GetNextState(layer).NameHash == Animator.StringToHash(stateName);

    /// <summary>
    /// Gives hashes instead of names, such as "123" at rest or "123 &gt; 456" during a transition.
    /// </summary>
    public static string GetCurrentStateDebug(this Animator animator, int layer = 0)
    {
        var current = $"{animator.GetCurrentState(layer).NameHash}";
        return animator.IsInTransition(layer) ? $"{current} > {animator.GetNextState(layer).NameHash}" : current;
    }

    /// <summary>
    /// Takes the first clip if several share the name, and returns null if none has it.
    /// </summary>
    public static AnimationClip? GetClip(this Animator animator, string clipName) =>
        animator.Clips.FirstOrDefault(clip => clip.Name == clipName);
    /// <summary>
    /// Throws if two clips share a name, since the names become keys.
    /// </summary>
    public static Dictionary<string, AnimationClip> GetClipDictionary(this Animator animator) =>
        animator.Clips.ToDictionary(clip => clip.Name);

    public static object GetParameterValue(this Animator animator, int parameterIndex)
    {
        var parameter = animator.Parameters[parameterIndex];
        return parameter.kind switch
        {
            AnimatorParameterKind.Float => animator.GetFloat(parameter.NameHash),
            AnimatorParameterKind.Int => animator.GetInteger(parameter.NameHash),
            AnimatorParameterKind.Bool => animator.GetBool(parameter.NameHash),
            _ => throw new ArgumentOutOfRangeException(nameof(parameterIndex)),
        };
    }

    /// <summary>
    /// The boxed value must have exactly the parameter's type: an int passed for a float parameter
    /// throws InvalidCastException instead of being converted.
    /// </summary>
    public static void SetParameterValue(this Animator animator, int parameterIndex, object value)
    {
        var parameter = animator.Parameters[parameterIndex];
        switch (parameter.kind)
        {
            case AnimatorParameterKind.Float: animator.SetFloat(parameter.NameHash, (float)value); break;
            case AnimatorParameterKind.Int: animator.SetInteger(parameter.NameHash, (int)value); break;
            case AnimatorParameterKind.Bool: animator.SetBool(parameter.NameHash, (bool)value); break;
            default: throw new ArgumentOutOfRangeException(nameof(parameterIndex));
        }
    }

    /// <summary>Replaces one of the renderer's own materials.</summary>
    public static void SetMaterial(this Renderer renderer, Material material, int index) =>
        renderer.Materials = renderer.Materials.SelectArray((own, i) => i == index ? material : own);

    /// <summary>Replaces one of the materials that the renderer shares with others.</summary>
    public static void SetSharedMaterial(this Renderer renderer, Material material, int index) =>
        renderer.SharedMaterials = renderer.SharedMaterials.SelectArray((shared, i) => i == index ? material : shared);

    /// <summary>
    /// Changes the given content itself and returns that same instance for chaining, so other
    /// holders of it see the tooltip too.
    /// </summary>
    public static GuiContent WithTooltip(this GuiContent content, string tooltip)
    {
        content.Tooltip = tooltip;
        return content;
    }

    public static void SetEmissionEnabled(this ParticleSystem particles, bool emit) => particles.Emission = emit;
    public static Vector2 GetDimensions(this TextMesh text) => text.Dimensions;

    /// <summary>Scrolls up or down just as far as needed to show an element.</summary>
    public static void ScrollToShow(this ScrollView scrollView, RectTransform rectTransform, float normalizedMargin)
    {
        var (contentTop, contentBottom) = GetEdges(scrollView.Content);
        var (top, bottom) = GetEdges((RectTransform)scrollView.Transform);
        var (elementTop, elementBottom) = GetEdges(rectTransform);
        var window = top - bottom;
        // The height that doesn't fit in the window, which is the distance that positions 1 (top)
        // to 0 (bottom) span. With content 1000 high and a window of 200, it is 800.
        var hidden = contentTop - contentBottom - window;
        // An element starting 100 below the content's top gives 1 - 100 / 800 = 0.875. One ending
        // at 600 needs the window's top at 400, which gives 0.5. The margin then moves the view
        // further past the element. An element that is already inside the window changes nothing.
        if (elementTop > top)
            scrollView.VerticalPosition = 1 - (contentTop - elementTop) / hidden + normalizedMargin;
        else if (elementBottom < bottom)
            scrollView.VerticalPosition = 1 - (contentTop - (elementBottom + window)) / hidden - normalizedMargin;
    }

    private static (float top, float bottom) GetEdges(RectTransform rectTransform)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rectTransform.GetWorldCorners(corners);
        return (corners[1].Y, corners[0].Y);
    }
}
