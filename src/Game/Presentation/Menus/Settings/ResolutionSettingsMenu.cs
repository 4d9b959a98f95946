namespace CornerOffice.Presentation;

/// <summary>A list with a check box for each resolution.</summary>
public sealed class ResolutionSettingsMenu : Behaviour
{
    /// <summary>A row that holds a check box.</summary>
    [Template] public GameObject resolutionOptionsPrefab = null!;

    public Transform resolutionOptionsParent = null!;

    /// <summary>
    /// The button that closes the list. Players who move through the list reach it after the last resolution and before the first one,
    /// wherever the list is scrolled to.
    /// </summary>
    [Authored] private Selectable _backButton = null!;

    /// <summary>Whether the list is open from the start, as on a page of its own. In the settings menu, players open it.</summary>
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
        // A window can have any size, and may have been resized since the list was made. The list is made again only if it lacks the
        // current size.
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

    private static bool IsCurrent(DisplayMode mode) => mode == Screen.ChosenMode;
}
