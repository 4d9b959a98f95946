/*
 * Keeps the player's settings in static fields, which other code can read without a form, and
 * links them to check boxes, the store and the scene. OnCreate connects the boxes to their
 * handlers, and OnBegin calls ApplySettings, which reads the store once per run and passes the
 * values on. A tick then sets its field, and the Adjust methods work from the fields, so the field
 * must be set before they are called. The form also fades between its rows and the list of
 * resolutions, and ResolutionOptionsShowing says which of the two is wanted.
 */
namespace CornerOffice.Presentation;

/// <summary>The form with the player's settings, at the title and in the pause menu. The settings outlive it, and the game's run.</summary>
public sealed class SettingsMenu : Behaviour
{
    private const string AveragePCKey = "Settings_onlyHasAveragePC";
    private const string WeakPCKey = "Settings_onlyHasWeakPC";
    private const string MotionBlurKey = "Settings_disableMotionBlur";
    private const string TimerKey = "ShowTimer";
    private const string DamageNumbersKey = "ShowDamageNumbers";

    // With neither, the machine is powerful.
    [PerRun] public static bool _onlyHasAveragePC;
    /// <summary>
    /// Never true together with the average flag after a tick, because SetMachineStrength sets the
    /// pair and its callers pass true for one of them at most.
    /// </summary>
    [PerRun] public static bool _onlyHasWeakPC;

    [PerRun] public static bool _disableMotionBlur;
    [PerRun] public static bool _musicMuted;
    [PerRun] public static bool _showTimer;
    [PerRun] public static bool _showDamageNumbers = true;
    [PerRun] public static bool _isFullScreen = true;

    /// <summary>The settings have been read from the store.</summary>
    [PerRun] public static bool Initialised;

    public CanvasGroup mainSettingsGroup = null!;
    public CanvasGroup resolutionGroup = null!;
    public ResolutionSettingsMenu resolutionMenu = null!;
    public CheckBoxWithText? powerfulPCCheckBox;
    public CheckBoxWithText? weakPCCheckBox;
    public CheckBoxWithText? disableMotionBlurCheckBox;
    public CheckBoxWithText? disableMusicCheckBox;
    public CheckBoxWithText? showTimerCheckBox;
    public CheckBoxWithText? damageNumbersCheckBox;
    public CheckBoxWithText? fullScreenCheckBox;
    public Text? UIModeText;

    /// <summary>
    /// Comes from PutCursorsAway when the list of resolutions opens, and runs when the rows are
    /// back. It is null until the list is first opened.
    /// </summary>
    private Action? _bringCursorsBack;
    private IEnumerator? _resolutionGroupFadeRoutine;
    private IEnumerator? _thisGroupFadeRoutine;

    public bool IsShowing { get; private set; }
    public bool ResolutionOptionsShowing { get; private set; }

    protected override void OnCreate()
    {
        Bind(powerfulPCCheckBox, PowerfulPerformanceToggled);
        Bind(weakPCCheckBox, WeakPerformanceToggled);
        Bind(disableMotionBlurCheckBox, ToggleMotionBlur);
        Bind(disableMusicCheckBox, ToggleMusicDisabled);
        Bind(showTimerCheckBox, ToggleTimer);
        Bind(damageNumbersCheckBox, ToggleDamageNumbers);
        Bind(fullScreenCheckBox, ToggleFullScreen);
    }

    protected override void OnBegin() => ApplySettings();

    /// <summary>After the store was emptied, the settings are those of a first start again.</summary>
    public static void ReloadSettings()
    {
        // Reads without looking at Initialised, because the fields still hold the values from
        // before. This changes neither the check boxes nor the lights, which follow at the next
        // ApplySettings.
        LoadSettings();
        HideUI.SetUIState(EUIState.AllShowing);
    }

    public static void AdjustSSAOBasedOnSettings()
    {
        if (_onlyHasWeakPC) Log.Info("Ambient occlusion is disabled");
        if (Scenes.FindFirst<AmbientOcclusion>() is { } effect) effect.Enabled = !_onlyHasWeakPC;
        AmbientOcclusion.IsSupported = !_onlyHasWeakPC;
    }

    /// <summary>Reads the settings if nobody has yet, and makes the scene and the form follow them.</summary>
    public void ApplySettings()
    {
        // Initialised is static, so a form that is created later in the run keeps the values in
        // memory instead of reading them again.
        if (!Initialised) LoadSettings();
        AdjustVolumeBasedOnSettings();
        AdjustPerformanceBasedOnSettings();
        AdjustSpeedTimerBasedOnSettings();
        UpdateCheckboxesBasedOnSettings();
    }

    /// <summary>The lines of the form, from the top.</summary>
    public WorldSpaceSpringReveal[] GetRows() => mainSettingsGroup.GetComponentsInChildren<WorldSpaceSpringReveal>(includeInactive: true);

    /// <summary>For the owner's frame. Pause or back closes the list of resolutions; true when it is the form's turn to close.</summary>
    public bool HandleBackPress()
    {
        if (!IsShowing || AreYouSurePanel.HoldsInput || !PlayerInput.AnyPlayerPressesPauseOrBack()) return false;
        if (!ResolutionOptionsShowing) return true;
        // The press is used up here. Returning false keeps the caller from closing the whole form
        // with it.
        SetResolutionOptionsVisible(false);
        return false;
    }

    public void SetVisible(bool toggleOn)
    {
        IsShowing = toggleOn;
        if (toggleOn)
        {
            // The window and the HUD can also be changed without the form.
            _isFullScreen = Screen.IsFullScreen;
            UpdateCheckboxesBasedOnSettings();
            SetResolutionOptionsVisible(false);
            return;
        }
        StopRoutine(_resolutionGroupFadeRoutine);
        StopRoutine(_thisGroupFadeRoutine);
        // ToggleMotionBlur and ToggleDamageNumbers only set their values and leave the saving to a
        // later call such as this one.
        PlayerPrefs.Save();
    }

    public void SetResolutionOptionsVisible(bool toggleOn)
    {
        // Set before the fades start, because HandOverCursors reads it afterwards to decide which
        // group gets the input.
        ResolutionOptionsShowing = toggleOn;
        if (toggleOn) _bringCursorsBack = PlayerUIController.PutCursorsAway();
        MenuSteps.DropCursors();
        // Active before its group fades in. On the way back it stays active until HandOverCursors,
        // so that it can still be seen while it fades out.
        if (toggleOn) resolutionMenu.SetActive(true);
        (toggleOn ? mainSettingsGroup : resolutionGroup).SetUsable(false);
        StartRoutine(RoutineUtils.Assign(this, ref _resolutionGroupFadeRoutine, MiscUtils.Fade(resolutionGroup, toggleOn ? 1 : 0)));
        // Only this fade carries the callback, so one switch hands the cursors over once, in
        // either direction.
        var listFade = MiscUtils.Fade(mainSettingsGroup, toggleOn ? 0 : 1, postFadeAction: HandOverCursors);
        StartRoutine(RoutineUtils.Assign(this, ref _thisGroupFadeRoutine, listFade));
    }

    public void OnToggleResolutionSettings() => SetResolutionOptionsVisible(!ResolutionOptionsShowing);
    /// <summary>
    /// Unticking this box means average, not weak: false gives isAverage true and isWeak false.
    /// </summary>
    public void PowerfulPerformanceToggled(bool powerful) => SetMachineStrength(isAverage: !powerful, isWeak: false);
    /// <summary>
    /// Unticking this one clears both flags, which stands for a powerful machine, so the other box
    /// becomes ticked.
    /// </summary>
    public void WeakPerformanceToggled(bool weak) => SetMachineStrength(isAverage: false, isWeak: weak);
    public void ToggleMotionBlur(bool shouldDisable) => PlayerPrefs.SetBool(MotionBlurKey, _disableMotionBlur = shouldDisable);
    public void ToggleDamageNumbers(bool shouldShow) => PlayerPrefs.SetBool(DamageNumbersKey, _showDamageNumbers = shouldShow);

    public void ToggleTimer(bool shouldShow)
    {
        _showTimer = shouldShow;
        AdjustSpeedTimerBasedOnSettings();
    }

    public void ToggleMusicDisabled(bool soundOff)
    {
        _musicMuted = soundOff;
        AdjustVolumeBasedOnSettings();
    }

    public void ToggleFullScreen(bool fullScreen)
    {
        // This setting has no key here. LoadSettings takes it from the screen itself.
        _isFullScreen = fullScreen;
        AdjustScreenBasedOnSettings();
    }

    public void UIModeToggled()
    {
        HideUI.GoToNextUIState();
        UpdateCheckboxesBasedOnSettings();
    }

    public void AdjustVolumeBasedOnSettings() => DisableSound.SetAndStore(_musicMuted);
    public void AdjustScreenBasedOnSettings() => Screen.IsFullScreen = _isFullScreen;

    public void AdjustPerformanceBasedOnSettings()
    {
        // Both flags are written, as one tick can change both: on an average machine, ticking weak
        // turns the first off and the second on.
        PlayerPrefs.SetBool(AveragePCKey, _onlyHasAveragePC);
        PlayerPrefs.SetBool(WeakPCKey, _onlyHasWeakPC);
        PlayerPrefs.Save();
        foreach (var light in Scenes.FindAll<DisableLightForBetterPerformance>()) light.CheckIfLightIsOn();
        AdjustSSAOBasedOnSettings();
        Quality.IsPlainWanted = _onlyHasWeakPC;
    }

    public void AdjustSpeedTimerBasedOnSettings()
    {
        if (SpeedRunTimer.HasInstance) SpeedRunTimer.Instance.SetTextVisible(_showTimer);
        PlayerPrefs.SetBool(TimerKey, _showTimer);
        PlayerPrefs.Save();
    }

    public void UpdateCheckboxesBasedOnSettings()
    {
        // Derived, as no field stands for powerful. If weak is true, this box is clear and the
        // next is ticked. If average is true, both are clear.
        Show(powerfulPCCheckBox, !_onlyHasWeakPC && !_onlyHasAveragePC);
        Show(weakPCCheckBox, _onlyHasWeakPC);
        Show(disableMotionBlurCheckBox, _disableMotionBlur);
        Show(showTimerCheckBox, _showTimer);
        Show(disableMusicCheckBox, _musicMuted);
        Show(fullScreenCheckBox, _isFullScreen);
        Show(damageNumbersCheckBox, _showDamageNumbers);
        if (UIModeText == null) return;
        var mode = LocalisationManager.LocaliseKey(HideUI.GetUIStateLocKey(HideUI.CurrentUIState));
        UIModeText.Value = $"{LocalisationManager.LocaliseKey("UI_Label_SettingsMenu_UI")}: {mode}";
    }

    private static void LoadSettings()
    {
        _onlyHasAveragePC = PlayerPrefs.GetInt(AveragePCKey) > 0;
        _onlyHasWeakPC = PlayerPrefs.GetInt(WeakPCKey) > 0;
        _disableMotionBlur = PlayerPrefs.GetInt(MotionBlurKey) > 0;
        _showTimer = PlayerPrefs.GetInt(TimerKey) > 0;
        _musicMuted = DisableSound.IsStoredAsOff;
        _isFullScreen = Screen.IsFullScreen;
        // A missing entry counts as 1 and gives true, so the numbers show until the player turns
        // them off.
        _showDamageNumbers = PlayerPrefs.GetInt(DamageNumbersKey, defaultValue: 1) > 0;
        Initialised = true;
    }

    private void SetMachineStrength(bool isAverage, bool isWeak)
    {
        _onlyHasAveragePC = isAverage;
        _onlyHasWeakPC = isWeak;
        // A tick in one of the two performance boxes may have to clear the other, so both are set
        // again from the new flags.
        UpdateCheckboxesBasedOnSettings();
        AdjustPerformanceBasedOnSettings();
    }

    private void HandOverCursors()
    {
        var shown = ResolutionOptionsShowing ? resolutionGroup : mainSettingsGroup;
        shown.SetUsable(true);
        if (!ResolutionOptionsShowing) resolutionMenu.SetActive(false);
        // Without a usable first control there is nothing to focus, and the cursors are left
        // alone. The group has to be made usable before this test.
        if (shown.GetComponentInChildren<Selectable>() is not { IsInteractable: true } first) return;
        // Opening the list focuses its first control. Going back runs the stored action, or
        // focuses the first row if the list has never been opened.
        if (ResolutionOptionsShowing || _bringCursorsBack is null) PlayerUIController.AllPlayersFocus(first);
        else _bringCursorsBack();
    }

    private static void Bind(CheckBoxWithText? box, Action<bool> handler)
    {
        if (box != null) box.ButtonTickStateChanged += handler;
    }

    private static void Show(CheckBoxWithText? box, bool isTicked)
    {
        if (box != null) box.InitialiseCheckBoxState(isTicked);
    }
}
