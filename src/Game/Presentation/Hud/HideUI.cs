/*
 * Switches parts of the HUD on and off according to one static EUIState, which doesn't depend on
 * the component of a single scene. The state is loaded from the preferences on first use. A change
 * goes through SetUIState, which applies it to the managers that exist, then remembers and saves
 * it. OnBegin applies the state again, because a new scene brings new objects.
 */
namespace CornerOffice.Presentation;

/// <summary>Applies and stores how much of the HUD the player wants to see. The choice is kept when a scene or the game ends.</summary>
public sealed class HideUI : SingletonBehaviour<HideUI>
{
    private const string PreferenceKey = "UIState";

    public static readonly EUIState[] AllUIStates = Enum.GetValues<EUIState>();

    [Authored] private Canvas _mainHudCanvas = null!;

    /// <summary>The panels that only the full HUD shows.</summary>
    [Authored] private List<CanvasGroup> _groupsToManage = [];

    private bool _introMode;

    [PerRun] private static bool _initialised;
    [PerRun] private static EUIState _currentUIState;

    /// <summary>
    /// Without an instance, the HUD counts as shown and the preferences aren't read.
    /// </summary>
    public static bool ShowingEverything => !HasInstance || CurrentUIState == EUIState.AllShowing;
    /// <summary>
    /// Relies on EverythingOff having the highest number, so that the states 0 to 3 pass.
    /// </summary>
    public static bool ShowingMoves => !HasInstance || CurrentUIState < EUIState.EverythingOff;

    public static EUIState CurrentUIState
    {
        get
        {
            TryInitialise();
            return _currentUIState;
        }
    }

    public Canvas MainHudCanvas => _mainHudCanvas;

    protected override void OnBegin() => SetUIState(CurrentUIState);

    protected override void OnFrame()
    {
        if (Input.IsHeld(Key.LeftControl) && Input.WasReleased(Key.Y)) GoToNextUIState();
    }

    /// <summary>
    /// The key ends in the name of the enum member, such as UI_Enum_UIState_MovesOnly, so renaming
    /// a member also changes its key.
    /// </summary>
    public static string GetUIStateLocKey(EUIState uiState) => $"UI_Enum_UIState_{uiState}";

    /// <summary>Applies a state and stores it. In an intro scene, the call is ignored.</summary>
    public static void SetUIState(EUIState stateToSet)
    {
        if (HasInstance && Instance._introMode) return;
        Log.Info($"[HideUI] - HIDE UI STATE : {stateToSet}");
        Apply(stateToSet);
        _initialised = true;
        _currentUIState = stateToSet;
        PlayerPrefs.SetInt(PreferenceKey, (int)stateToSet);
    }

    /// <summary>
    /// The numbers of the states serve as indices and must run from 0 without gaps. After
    /// EverythingOff, 4 + 1 = 5 wraps to 0.
    /// </summary>
    public static void GoToNextUIState() => SetUIState((EUIState)MathUtils.WrapIndex((int)CurrentUIState + 1, AllUIStates.Length));

    /// <summary>
    /// Any partial state, such as MovesEnlarged, goes to AllShowing first and isn't restored by
    /// toggling again.
    /// </summary>
    public static void ToggleUI() => SetUIState(CurrentUIState == EUIState.AllShowing ? EUIState.EverythingOff : EUIState.AllShowing);

    public static void SwitchAllUI(bool isOn)
    {
        var alpha = isOn ? 1 : 0;
        if (HasInstance)
            foreach (var group in Instance._groupsToManage) group.Alpha = alpha;
        if (SpecialAbilities.HasInstance) SpecialAbilities.Instance.SetVisible(isOn);
        if (MoveUIManager.HasInstance)
        {
            ShowMoves(alpha, scale: 1);
            MoveUIManager.Instance.ShowPassiveList(isOn);
            MoveUIManager.Instance.passiveListParentTransform.LocalScale = Vector3.One;
        }
        if (HorizontalLevelGenerator.HasInstance) HorizontalLevelGenerator.Instance.SwitchOnMap(isOn);
        if (WorldHealthBarManager.HasInstance) WorldHealthBarManager.Instance.GameObject.SetActive(isOn);
    }

    /// <summary>Hides this HUD for good.</summary>
    public void SetIntroScene()
    {
        Log.Info("[HideUI] - Setting Intro mode");
        // Must come before _introMode is set. After that, SetUIState returns early, and a stored
        // state could no longer be loaded.
        TryInitialise();
        SwitchAllUI(isOn: false);
        _introMode = true;
    }

    public void SetMainHudHidden(bool shouldHide) => _mainHudCanvas.Enabled = !shouldHide;

    private static void TryInitialise()
    {
        if (!_initialised) SetUIState((EUIState)PlayerPrefs.GetInt(PreferenceKey, 0));
    }

    private static void Apply(EUIState state)
    {
        if (!Enum.IsDefined(state)) return;
        // This also hides the moves and resets their scale, so the states that show only the moves
        // must turn them on again afterwards.
        SwitchAllUI(isOn: state == EUIState.AllShowing);
        if (state == EUIState.MovesOnly) ShowMoves(alpha: 1, scale: 1);
        else if (state == EUIState.MovesEnlarged) ShowMoves(alpha: 1, scale: 1.5f);
        else if (state == EUIState.MovesEnlargedMore) ShowMoves(alpha: 1, scale: 2);
    }

    private static void ShowMoves(float alpha, float scale)
    {
        if (!MoveUIManager.HasInstance) return;
        var moves = MoveUIManager.Instance.allMoveHoldersGroup;
        moves.Alpha = alpha;
        moves.Transform.LocalScale = Vector3.One * scale;
    }
}
