/*
 * Keeps the open areas in a static list, which they join when enabled and leave when disabled.
 * When the newest area changes, it selects a control of its own at once. In each frame, a lost
 * selection is restored through the newest area, which prefers the last selected control if that
 * lies inside it.
 */
namespace CornerOffice.Presentation;

/// <summary>
/// Makes sure that a control is always selected while a <see cref="UINavigationArea"/> is open. Nothing in the game creates an area.
/// </summary>
public sealed class UINavigationController : SingletonBehaviour<UINavigationController>
{
    /// <summary>The active areas, the newest first.</summary>
    [PerRun] private static readonly List<UINavigationArea> _currentlyActiveNavigationAreas = [];

    [PerRun] private static UINavigationArea? _topMostNavArea;

    private GameObject? _lastSelected;

    protected override void OnFrame()
    {
        if (_currentlyActiveNavigationAreas.Count == 0) return;
        if (EventSystem.Selected is { } selected) _lastSelected = selected;
        else _currentlyActiveNavigationAreas[0].AutoSelectRelevantGameObject(_lastSelected);
    }

    public static void RegisterNavigationArea(UINavigationArea area)
    {
        if (!_currentlyActiveNavigationAreas.Contains(area)) _currentlyActiveNavigationAreas.Insert(0, area);
        UpdateTopMostArea();
    }

    public static void DeregisterNavigationArea(UINavigationArea area)
    {
        _currentlyActiveNavigationAreas.Remove(area);
        UpdateTopMostArea();
    }

    public static bool CanSelectGameObject(GameObject? go) => go != null && CanSelectSelectable(go.GetComponent<Selectable>());

    public static bool CanSelectSelectable(Selectable? selectable) =>
        selectable != null && selectable.GameObject.ActiveInHierarchy && selectable.Interactable;

    private static void UpdateTopMostArea()
    {
        var first = _currentlyActiveNavigationAreas.FirstOrDefault();
        // With B opened after A, closing A leaves B first, so the player's selection stays
        // untouched. Closing B makes A first, and A selects again.
        if (first == _topMostNavArea) return;
        _topMostNavArea = first;
        // Null rules out the previous control, so the area takes its fallback or else its first
        // selectable child.
        if (first != null) first.AutoSelectRelevantGameObject(null);
    }
}
