namespace CornerOffice.Presentation;

public static class UIExtensions
{
    public static void SetExplicitNavigation(this Selectable button, Selectable? selectOnUp, Selectable? selectOnDown,
        Selectable? selectOnLeft, Selectable? selectOnRight)
    {
        var navigation = button.Navigation;
        navigation.up = selectOnUp;
        navigation.down = selectOnDown;
        navigation.left = selectOnLeft;
        navigation.right = selectOnRight;
    }

    /// <summary>
    /// Links controls, so that up and down move through them in this order, and from the last to the first. Their positions don't matter,
    /// which is needed in scrolled lists.
    /// </summary>
    public static void LinkAsRing(this IReadOnlyList<Selectable> ring)
    {
        for (var i = 0; i < ring.Count; i++)
        {
            ring[i].Navigation.mode = NavigationMode.Explicit;
            ring[i].SetExplicitNavigation(ring[MathUtils.WrapIndex(i - 1, ring.Count)], ring[(i + 1) % ring.Count], null, null);
        }
    }

    /// <summary>Shows the pointing hand beside a control, if the scene has one.</summary>
    public static void ShowThumby(this RectTransform control, Vector3 offset)
    {
        if (HUDThumbyManager.HasInstance)
            HUDThumbyManager.Instance.SetThumbyVisible(shouldSetVisible: true, control, control.Parent as RectTransform, offset);
    }
}
