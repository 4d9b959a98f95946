namespace CornerOffice.Presentation;

/// <summary>Gives the event system a selection back when it has lost its own.</summary>
public sealed class SelectionManager : SingletonBehaviour<SelectionManager>
{
    public GameObject? lastSelectedObject;

    protected override void OnFrame()
    {
        if (EventSystem.Selected == null) EventSystem.Selected = lastSelectedObject.OrNull();
    }
}
