namespace CornerOffice.Presentation;

/// <summary>Selects a control when the screen appears.</summary>
public sealed class SelectFirstButton : Behaviour
{
    [Authored] private GameObject _firstSelected = null!;

    /// <summary>Whether the control is selected each time the object is enabled instead of only once.</summary>
    [Authored] private bool _selectOnEnable;

    protected override void OnEnable()
    {
        if (_selectOnEnable) Select();
    }

    protected override void OnBegin()
    {
        if (!_selectOnEnable) Select();
    }

    private void Select()
    {
        Log.Info($"Selecting {_firstSelected.Name}");
        EventSystem.Selected = EventSystem.FirstSelected = _firstSelected;
    }
}
