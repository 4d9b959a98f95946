namespace CornerOffice.Presentation;

/// <summary>
/// The settings menu of the title and the pause menu. It has a check box for each <see cref="PlayerSetting"/> with a label, and buttons
/// below them.
/// </summary>
public sealed partial class SettingsMenu : Behaviour
{
    /// <summary>Whether the settings have been applied since the game started.</summary>
    [PerRun] public static bool Initialised;

    public CanvasGroup mainSettingsGroup = null!;
    public CanvasGroup resolutionGroup = null!;
    public ResolutionSettingsMenu resolutionMenu = null!;
    public Text? UIModeText;

    /// <summary>A row that holds a check box.</summary>
    [Authored, Template] private GameObject _settingPrefab = null!;

    [Authored] private Transform _settingsParent = null!;

    private readonly Dictionary<PlayerSetting, CheckBoxWithText> _boxes = [];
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

    /// <summary>Applies the settings to the scene and to the check boxes.</summary>
    public void ApplySettings()
    {
        Initialised = true;
        AdjustVolumeBasedOnSettings();
        AdjustPerformanceBasedOnSettings();
        AdjustSpeedTimerBasedOnSettings();
        UpdateCheckboxesBasedOnSettings();
    }

    /// <summary>Returns the lines of the menu, from top to bottom.</summary>
    public WorldSpaceSpringReveal[] GetRows()
    {
        CreateBoxes();
        return mainSettingsGroup.GetComponentsInChildren<WorldSpaceSpringReveal>(includeInactive: true);
    }

    /// <summary>
    /// Reacts to the pause and back buttons, and must be called in every frame. A press closes the list of resolutions if it is open. If
    /// it isn't, the method returns true, and the caller must close the menu.
    /// </summary>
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
            // The window and the HUD can also be changed without this menu.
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
        if (toggleOn) Page.Open(resolutionMenu);
        MenuSteps.DropCursors(resolutionMenu);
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
        if (ResolutionOptionsShowing)
        {
            resolutionGroup.SetUsable(true);
            PlayerUIController.AllPlayersFocusFirstIn(resolutionGroup);
            return;
        }
        mainSettingsGroup.SetUsable(true);
        resolutionMenu.SetActive(false);
        Page.Close(resolutionMenu);
    }
}
