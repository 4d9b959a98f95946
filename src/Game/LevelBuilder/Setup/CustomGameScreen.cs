namespace CornerOffice.LevelBuilder;

/// <summary>
/// A screen for making custom games, or a box in front of one. Only one of them takes input at a time, and it always has a selection.
/// </summary>
public class CustomGameScreen : UIComponent
{
    private GameObject? _lastSelectedObject;

    public CustomGameData CustomGameData { get; private set; } = new();
    public bool IsInteractable => Group.Interactable;

    protected static SetupControls Controls => CustomGameSetupUI.Instance.Controls;

    private CanvasGroup Group => RequireComponent<CanvasGroup>();

    protected override void OnFrame()
    {
        if (!IsInteractable) return;
        var selected = EventSystem.Selected;
        if (selected == null || !selected.Transform.IsChildOf(Transform)) SelectAgain();
        else if (selected != _lastSelectedObject) UISoundHolder.Current.PlayNavigateSound();
        _lastSelectedObject = EventSystem.Selected;
    }

    public virtual void Setup(CustomGameData customGameData) => CustomGameData = customGameData;
    public virtual GameObject? FindFirstSelectedObject() => GetComponentInChildren<Selectable>()?.GameObject;
    public virtual void OnEscapePressed() => CustomGameSetupUI.Instance.TogglePauseMenu();

    public void DisableInteraction()
    {
        if (EventSystem.Selected is { } selected && selected.Transform.IsChildOf(Transform)) _lastSelectedObject = selected;
        SetInteractable(false);
    }

    public void EnableInteraction()
    {
        SetInteractable(true);
        SelectAgain();
    }

    /// <summary>
    /// Opens this screen as a box in front of another one, or closes it again. The other screen takes no input while the box is open.
    /// </summary>
    public void ShowOver(CustomGameScreen below, bool isOn)
    {
        if (GameObject.ActiveSelf == isOn) return;
        var (leaving, coming) = isOn ? (below, this) : (this, below);
        leaving.DisableInteraction();
        GameObject.SetActive(isOn);
        _lastSelectedObject = null;
        coming.EnableInteraction();
    }

    private void SetInteractable(bool isOn) => Enabled = Group.Interactable = Group.BlocksPointer = isOn;

    private void SelectAgain()
    {
        if (!UINavigationController.CanSelectGameObject(_lastSelectedObject)) _lastSelectedObject = FindFirstSelectedObject();
        EventSystem.Selected = _lastSelectedObject;
    }
}
