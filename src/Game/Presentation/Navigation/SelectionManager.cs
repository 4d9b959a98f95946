namespace CornerOffice.Presentation;

/// <summary>Restores the selection of the event system when there is none.</summary>
public sealed class SelectionManager : SingletonBehaviour<SelectionManager>
{
    public GameObject? lastSelectedObject;

    protected override void OnFrame()
    {
        if (EventSystem.Selected == null) EventSystem.Selected = lastSelectedObject.OrNull();
    }
}
