namespace CornerOffice.Engine;

/// <summary>
/// Measures the content of a canvas's rectangles, and lets the layouts place their elements. A rectangle without a size of its own gets
/// the size of its content.
/// </summary>
internal static class LayoutPass
{
    /// <summary>
    /// The maximum number of repetitions. They are needed because a text that gets another line becomes higher, which moves other
    /// elements, and so on.
    /// </summary>
    private const int MaxRounds = 4;

    public static void Run(RectTransform root)
    {
        for (var round = 0; round < MaxRounds && Settle(root); round++) { }
    }

    /// <summary>Updates an element after all its children. Returns whether anything has changed.</summary>
    private static bool Settle(RectTransform element)
    {
        var changed = false;
        for (var i = 0; i < element.ChildCount; i++)
            if (element.GetChild(i) is var child && child.GameObject.ActiveSelf) changed |= SettleBelow(child);
        return changed | Measure(element) | TellSize(element);
    }

    private static bool SettleBelow(Transform child)
    {
        if (child is RectTransform element) return Settle(element);
        var changed = false;
        for (var i = 0; i < child.ChildCount; i++)
            if (child.GetChild(i) is var below && below.GameObject.ActiveSelf) changed |= SettleBelow(below);
        return changed;
    }

    private static bool Measure(RectTransform element)
    {
        var components = element.GameObject.Components;
        var size = Vector2.Zero;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is ISized sized) size = Vector2.Max(size, sized.NaturalSize);
        var changed = size != element.ContentSize;
        element.ContentSize = size;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IArranger arranger) changed |= arranger.Arrange();
        return changed;
    }

    private static bool TellSize(RectTransform element)
    {
        if (!element.TakeResize()) return false;
        EventSystem.Tell<IResizeHandler>(element.GameObject, static (handler, _) => handler.OnResize());
        return true;
    }
}
