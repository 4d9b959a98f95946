namespace CornerOffice.Presentation;

/// <summary>Selects <see cref="lastSelectedObject"/> whenever the event system has no selection.</summary>
public sealed class SelectionManager : SingletonBehaviour<SelectionManager>
{
    public GameObject? lastSelectedObject;

    protected override void OnFrame()
    {
        if (EventSystem.Selected == null) EventSystem.Selected = lastSelectedObject.OrNull();
    }
}
