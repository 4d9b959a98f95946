namespace CornerOffice.Presentation;

/// <summary>
/// The form with the player's settings, at the title and in the pause menu. It has a box for each <see cref="PlayerSetting"/>
/// above the lines that do something.
/// </summary>
public sealed partial class SettingsMenu : Behaviour
{
    /// <summary>The game has followed the settings once.</summary>
    [PerRun] public static bool Initialised;

    public CanvasGroup mainSettingsGroup = null!;
    public CanvasGroup resolutionGroup = null!;
    public ResolutionSettingsMenu resolutionMenu = null!;
    public Text? UIModeText;

    /// <summary>A row that holds a check box.</summary>
    [Authored, Template] private GameObject _settingPrefab = null!;

    [Authored] private Transform _settingsParent = null!;

    private readonly Dictionary<PlayerSetting, CheckBoxWithText> _boxes = [];
    private Action? _bringCursorsBack;
    private IEnumerator? _resolutionGroupFadeRoutine;
    private IEnumerator? _thisGroupFadeRoutine;

    public bool IsShowing { get; private set; }
    public bool ResolutionOptionsShowing { get; private set; }

    protected override void OnBegin() => ApplySettings();

    public static void AdjustSSAOBasedOnSettings()
    {
        if (_onlyHasWeakPC) Log.Info("Ambient occlusion is disabled");
        if (Scenes.FindFirst<AmbientOcclusion>() is { } effect) effect.Enabled = !_onlyHasWeakPC;
        AmbientOcclusion.IsSupported = !_onlyHasWeakPC;
    }

    /// <summary>Makes the scene and the form follow the settings.</summary>
    public void ApplySettings()
    {
        Initialised = true;
        AdjustVolumeBasedOnSettings();
        AdjustPerformanceBasedOnSettings();
        AdjustSpeedTimerBasedOnSettings();
        UpdateCheckboxesBasedOnSettings();
    }

    /// <summary>The lines of the form, from the top.</summary>
    public WorldSpaceSpringReveal[] GetRows()
    {
        CreateBoxes();
        return mainSettingsGroup.GetComponentsInChildren<WorldSpaceSpringReveal>(includeInactive: true);
    }

    /// <summary>For the owner's frame. Pause or back closes the list of resolutions; true when it is the form's turn to close.</summary>
    public bool HandleBackPress()
    {
        if (!IsShowing || AreYouSurePanel.HoldsInput || !PlayerInput.AnyPlayerPressesPauseOrBack()) return false;
        if (!ResolutionOptionsShowing) return true;
        SetResolutionOptionsVisible(false);
        return false;
    }

    public void SetVisible(bool toggleOn)
    {
        IsShowing = toggleOn;
        if (toggleOn)
        {
            // The window and the HUD can also be changed without the form.
            UpdateCheckboxesBasedOnSettings();
            SetResolutionOptionsVisible(false);
            return;
        }
        StopRoutine(_resolutionGroupFadeRoutine);
        StopRoutine(_thisGroupFadeRoutine);
    }

    public void SetResolutionOptionsVisible(bool toggleOn)
    {
        ResolutionOptionsShowing = toggleOn;
        if (toggleOn) _bringCursorsBack = PlayerUIController.PutCursorsAway();
        MenuSteps.DropCursors();
        if (toggleOn) resolutionMenu.SetActive(true);
        (toggleOn ? mainSettingsGroup : resolutionGroup).SetUsable(false);
        StartRoutine(RoutineUtils.Assign(this, ref _resolutionGroupFadeRoutine, MiscUtils.Fade(resolutionGroup, toggleOn ? 1 : 0)));
        var listFade = MiscUtils.Fade(mainSettingsGroup, toggleOn ? 0 : 1, postFadeAction: HandOverCursors);
        StartRoutine(RoutineUtils.Assign(this, ref _thisGroupFadeRoutine, listFade));
    }

    public void OnToggleResolutionSettings() => SetResolutionOptionsVisible(!ResolutionOptionsShowing);

    public void UIModeToggled()
    {
        HideUI.GoToNextUIState();
        UpdateCheckboxesBasedOnSettings();
    }

    public void AdjustVolumeBasedOnSettings() => DisableSound.SetAndStore(_musicMuted);

    public void AdjustPerformanceBasedOnSettings()
    {
        foreach (var light in Scenes.FindAll<DisableLightForBetterPerformance>()) light.CheckIfLightIsOn();
        AdjustSSAOBasedOnSettings();
        Quality.IsPlainWanted = _onlyHasWeakPC;
    }

    public void AdjustSpeedTimerBasedOnSettings()
    {
        if (SpeedRunTimer.HasInstance) SpeedRunTimer.Instance.SetTextVisible(_showTimer);
    }

    public void UpdateCheckboxesBasedOnSettings()
    {
        foreach (var (setting, box) in _boxes) box.InitialiseCheckBoxState(setting.IsTicked);
        if (UIModeText == null) return;
        var mode = LocalisationManager.LocaliseKey(HideUI.GetUIStateLocKey(HideUI.CurrentUIState));
        UIModeText.Value = string.Format(LocalisationManager.LocaliseKey("UI_Label_SettingsMenu_UI"), mode);
    }

    private void CreateBoxes()
    {
        if (_boxes.Count > 0) return;
        foreach (var (index, setting) in PlayerSetting.Offered.Index())
        {
            var row = Instantiate(_settingPrefab, _settingsParent);
            row.Name = setting.Name;
            row.Transform.SiblingIndex = index;
            var box = row.RequireComponentInChildren<CheckBoxWithText>();
            box.InitialiseAsListItem(setting.IsTicked, setting.words.key, index);
            box.ButtonTickStateChanged += isTicked => Tick(setting, isTicked);
            _boxes.Add(setting, box);
        }
        mainSettingsGroup.GetComponentsInChildren<Selectable>(includeInactive: true).LinkAsRing();
    }

    private void Tick(PlayerSetting setting, bool isTicked)
    {
        setting.IsTicked = isTicked;
        ApplySettings();
    }

    private void HandOverCursors()
    {
        var shown = ResolutionOptionsShowing ? resolutionGroup : mainSettingsGroup;
        shown.SetUsable(true);
        if (!ResolutionOptionsShowing) resolutionMenu.SetActive(false);
        if (shown.GetComponentInChildren<Selectable>() is not { IsInteractable: true } first) return;
        if (ResolutionOptionsShowing || _bringCursorsBack is null) PlayerUIController.AllPlayersFocus(first);
        else _bringCursorsBack();
    }
}
