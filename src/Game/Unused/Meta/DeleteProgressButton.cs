namespace CornerOffice.Meta;

/// <summary>A button of the settings that deletes all progress, after the player has confirmed it in a pop-up.</summary>
public sealed class DeleteProgressButton : Behaviour
{
    [Authored] private GameObject _youSurePopUp = null!;

    /// <summary>The control to which the cursors move when the pop-up opens.</summary>
    [Authored] private Selectable _defaultSelectable = null!;

    [Authored] private CanvasGroup _mainSettingsCanvasGroup = null!;
    [Authored] private CanvasGroup _popUpCanvasGroup = null!;

    private bool _areYouSure;
    private Selectable? _previousSelectable;

    public void ToggleYouSureScreen()
    {
        _areYouSure = !_areYouSure;
        if (_areYouSure) _previousSelectable = PlayerUIController.GetPlayerFocus();
        _mainSettingsCanvasGroup.Interactable = !_areYouSure;
        _popUpCanvasGroup.Interactable = _areYouSure;
        _youSurePopUp.SetActive(_areYouSure);
        PlayerUIController.AllPlayersFocus(_areYouSure ? _defaultSelectable : _previousSelectable);
    }

    public void DeleteProgress()
    {
        UnlockManager.DeleteAllProgress();
        ToggleYouSureScreen();
    }
}
