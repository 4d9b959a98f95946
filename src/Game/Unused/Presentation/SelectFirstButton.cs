namespace CornerOffice.Presentation;

/// <summary>Gives the event system its first selection.</summary>
public sealed class SelectFirstButton : Behaviour
{
    [Authored] private GameObject _firstSelected = null!;

    /// <summary>Each time it is switched on, rather than once.</summary>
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
