namespace CornerOffice.Presentation;

/// <summary>A panel in which a control is always selected while it is the newest open panel. Nothing in the game creates one.</summary>
public sealed class UINavigationArea : Behaviour
{
    public Selectable? DefaultFallbackSelectable;

    protected override void OnEnable() => UINavigationController.RegisterNavigationArea(this);
    protected override void OnDisable() => UINavigationController.DeregisterNavigationArea(this);

    public void AutoSelectRelevantGameObject(GameObject? lastSelectedGo)
    {
        var candidate = FindCandidate(lastSelectedGo);
        EventSystem.Selected = null;
        EventSystem.Selected = candidate;
    }

    private GameObject? FindCandidate(GameObject? lastSelected)
    {
        if (UINavigationController.CanSelectGameObject(lastSelected) && lastSelected!.Transform.IsChildOf(Transform)) return lastSelected;
        if (UINavigationController.CanSelectSelectable(DefaultFallbackSelectable)) return DefaultFallbackSelectable!.GameObject;
        return Array.Find(GetComponentsInChildren<Selectable>(), UINavigationController.CanSelectSelectable)?.GameObject;
    }
}
