/*
 * Connects check boxes to the settings for a tower's look in CustomGameData. Three of them each
 * write one setting directly. The fourth shows or hides a list of colour profiles, of which at
 * most one applies. That choice is stored only as overrideColorProfileName, where an empty name
 * means no profile of its own, and the ticks in the list are worked out again from that name after
 * each change.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>The screen for the surroundings and the light of a company's tower.</summary>
public sealed class CustomVisualsScreen : CustomGameScreen
{
    public CheckBoxWithText hideBuildingsToggle = null!;
    public CheckBoxWithText showLowCloudsToggle = null!;
    public CheckBoxWithText makeTowerUndergroundToggle = null!;
    public CheckBoxWithText useCustomColorProfileToggle = null!;
    [Template] public CheckBoxWithText customProfileListItemPrefab = null!;
    public GameObject colorProfileScrollView = null!;
    public Transform colorProfileListParent = null!;

    /// <summary>
    /// An item in the list finds its profile by its index here, so the order must not change after
    /// Setup.
    /// </summary>
    [Authored] private List<ColorsProfile> _allAvailableColorProfiles = [];

    private readonly List<CheckBoxWithText> _colorsProfileItems = [];

    /// <summary>
    /// Adds items and handlers without removing earlier ones, so it is meant to run once for a
    /// screen.
    /// </summary>
    public override void Setup(CustomGameData customGameData)
    {
        base.Setup(customGameData);
        var hasOwnLook = customGameData.overrideColorProfileName.Length > 0;
        Connect(hideBuildingsToggle, customGameData.hideBackgroundBuildings, OnHideBuildingsToggleChanged);
        Connect(showLowCloudsToggle, customGameData.showExtraLowClouds, OnShowExtraLowCloudsToggleChanged);
        Connect(makeTowerUndergroundToggle, customGameData.makeTowerUnderground, OnMakeTowerUndergroundToggleChanged);
        Connect(useCustomColorProfileToggle, hasOwnLook, OnUseCustomColorProfileToggleChanged);
        foreach (var (index, profile) in _allAvailableColorProfiles.Index())
        {
            var item = Instantiate(customProfileListItemPrefab, colorProfileListParent);
            item.GameObject.Name = profile.Name;
            // Each item starts without a tick. The call at the end of Setup ticks the one whose
            // name is stored.
            item.InitialiseAsListItem(state: false, LocalisationManager.LocaliseKey($"UI_Label_Look_{profile.Name}"), index);
            item.SpecficButtonTickStateChanged += OnColorsProfileItemToggleChanged;
            _colorsProfileItems.Add(item);
        }
        SetColorProfileScrollViewVisible(hasOwnLook);
    }

    public void OnHideBuildingsToggleChanged(bool value) => CustomGameData.hideBackgroundBuildings = value;
    public void OnShowExtraLowCloudsToggleChanged(bool value) => CustomGameData.showExtraLowClouds = value;
    public void OnMakeTowerUndergroundToggleChanged(bool value) => CustomGameData.makeTowerUnderground = value;

    /// <summary>
    /// Unticking forgets the chosen profile. Ticking only opens the list: until a profile is chosen
    /// the name stays empty, and the next Setup would show this box without a tick.
    /// </summary>
    public void OnUseCustomColorProfileToggleChanged(bool value)
    {
        if (!value) CustomGameData.overrideColorProfileName = "";
        SetColorProfileScrollViewVisible(value);
    }

    /// <summary>
    /// Makes the list a single choice. If A is ticked and the player ticks B, the name becomes B
    /// and the update takes the tick from A. Unticking B leaves the name empty and no item ticked.
    /// </summary>
    public void OnColorsProfileItemToggleChanged(bool value, CheckBoxWithText checkBox)
    {
        CustomGameData.overrideColorProfileName = value ? NameOf(checkBox) : "";
        UpdateAllColorProfileItemStates();
    }

    public void SetColorProfileScrollViewVisible(bool setVisible)
    {
        colorProfileScrollView.SetActive(setVisible);
        UpdateAllColorProfileItemStates();
    }

    /// <summary>
    /// A stored name that matches no profile leaves all items without a tick, but the name itself
    /// is kept.
    /// </summary>
    public void UpdateAllColorProfileItemStates()
    {
        foreach (var item in _colorsProfileItems) item.InitialiseCheckBoxState(NameOf(item) == CustomGameData.overrideColorProfileName);
    }

    /// <summary>
    /// The state is set before the handler is added, so showing a stored value doesn't call that
    /// handler.
    /// </summary>
    private static void Connect(CheckBoxWithText toggle, bool state, Action<bool> changed)
    {
        toggle.InitialiseCheckBoxState(state);
        toggle.ButtonTickStateChanged += changed;
    }

    /// <summary>
    /// Works only for items of the profile list, which got their index in Setup.
    /// </summary>
    private string NameOf(CheckBoxWithText item) => _allAvailableColorProfiles[item.ListItemIndex].Name;
}
