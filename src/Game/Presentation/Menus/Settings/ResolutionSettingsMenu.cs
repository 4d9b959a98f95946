namespace CornerOffice.Presentation;

/// <summary>A list with a box for each mode of the display.</summary>
public sealed class ResolutionSettingsMenu : Behaviour
{
    /// <summary>A row that holds a check box.</summary>
    [Template] public GameObject resolutionOptionsPrefab = null!;

    public Transform resolutionOptionsParent = null!;

    /// <summary>Up from the first option and down from the last lead here, however the list is scrolled.</summary>
    [Authored] private Selectable _backButton = null!;

    /// <summary>On a page of its own; in the settings it waits to be opened.</summary>
    [Authored] private bool _startsOpen;

    private readonly List<CheckBoxWithText> _checkBoxOptions = [];
    private IReadOnlyList<DisplayMode> _possibleResolutions = [];

    protected override void OnBegin() => SetActive(_startsOpen);

    public void SetActive(bool activate)
    {
        if (activate)
        {
            CreateResolutionOptions();
            UpdateAllResolutionOptions();
        }
        resolutionOptionsParent.GameObject.SetActive(activate);
    }

    public void CreateResolutionOptions()
    {
        // A window may have any size, and another one by now.
        if (_possibleResolutions.Any(IsCurrent)) return;
        resolutionOptionsParent.DestroyChildren();
        _checkBoxOptions.Clear();
        _possibleResolutions = Screen.Modes.Contains(Screen.ChosenMode) ? Screen.Modes : [Screen.ChosenMode, .. Screen.Modes];
        foreach (var (index, mode) in _possibleResolutions.Index())
        {
            var option = Instantiate(resolutionOptionsPrefab, resolutionOptionsParent).RequireComponentInChildren<CheckBoxWithText>();
            option.InitialiseAsListItem(IsCurrent(mode), mode.ToString(), index);
            option.SpecficButtonTickStateChanged += OnResolutionOptionToggleChanged;
            _checkBoxOptions.Add(option);
        }
        UIExtensions.LinkAsRing([.. _checkBoxOptions.Select(option => option.MainSelectable), _backButton]);
    }

    public void OnResolutionOptionToggleChanged(bool value, CheckBoxWithText checkBox)
    {
        var chosen = _possibleResolutions[checkBox.ListItemIndex];
        if (value && !IsCurrent(chosen)) Screen.SetMode(chosen, Screen.IsFullScreen);
        UpdateAllResolutionOptions();
    }

    public void UpdateAllResolutionOptions()
    {
        foreach (var option in _checkBoxOptions) option.InitialiseCheckBoxState(IsCurrent(_possibleResolutions[option.ListItemIndex]));
    }

    private static bool IsCurrent(DisplayMode mode) => MiscUtils.Equals(mode, Screen.ChosenMode);
}
