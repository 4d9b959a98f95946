namespace CornerOffice.Flow;

/// <summary>
/// A building in the town. It lights up when heroes are at its door, and offers its mode when all of them are there, except for those whose
/// players are away.
/// </summary>
public sealed class ModeSelect : Behaviour
{
    /// <summary>Seconds until the building invites players. By then, the story at the first visit is over.</summary>
    private const float InvitationDelay = 6;

    /// <summary>
    /// The least distance from the sides of the screen at which a building shows its invitation, as a fraction of the screen's width.
    /// Half of the longest invitation fits into it, even in the narrowest window.
    /// </summary>
    private const float EdgeShare = 0.2f;

    /// <summary>How much further than the usual range heroes must go to leave the door again.</summary>
    private const float ExtraRangeWhileOccupied = 0.5f;

    public GameObject MainHeadingOn = null!;
    public GameObject MainHeadingOff = null!;
    public GameObject LockedHeadingOn = null!;
    public GameObject LockedHeadingOff = null!;

    [Authored] private LevelInfo _gameModeType = null!;
    [Authored] private WorldSpaceSpringReveal _availablePrompt = null!;
    [Authored] private WorldSpaceSpringReveal _usePrompt = null!;
    [Authored] private WorldSpaceSpringReveal _needSecondPlayerPrompt = null!;
    [Authored] private bool _isLocked;

    /// <summary>
    /// Whether the building is locked in all builds except those for exhibitions. No building sets this, not even that of custom games.
    /// </summary>
    [Authored] private bool _isStartUpMode;

    [Authored] private EBuildMode _buildModesToEnableIn = EBuildMode.Normal | EBuildMode.Exhibition | EBuildMode.PVPArenaExhibition;

    private readonly TouchOffer _touchUse = new(MobileButton.MyEnum.Use);
    private readonly List<CharacterMovement> _charactersTryingToCollect = [];
    private ModeSelect[] _buildings = [];
    private List<CharacterMovementState> _forbiddenMovementStates = [];
    private GameModeSceneManager? _gameModeManager;
    private WaitSign _waitSign = null!;
    private SphereCollider _triggerCollider = null!;
    private float _triggerColliderRange;
    private bool _isInviting;

    public bool IsLocked => _isLocked;
    public LevelInfo GameMode => _gameModeType;

    /// <summary>Whether the mode needs another player. A player who is alone would win a brawl before its countdown has ended.</summary>
    private bool LacksOpponent => _gameModeType.isAPvpBrawl && PlayerManager.PlayerCount < 2;

    /// <summary>
    /// Whether the building is far enough from the edges of the screen for its invitation, which would otherwise be cut off.
    /// </summary>
    private bool IsWellOnScreen => Camera.Main!.WorldToViewportPoint(Transform.Position).X is > EdgeShare and < 1 - EdgeShare;

    /// <summary>Whether a hero is at any door. No invitation is needed then, and it would hang in front of the text there.</summary>
    private bool IsAnybodyAtADoor => Array.Exists(_buildings, static building => building._charactersTryingToCollect.Count > 0);

    /// <summary>
    /// Whether a hero is at the door of another building. That building is then the players' choice, even if it still waits for the other
    /// heroes.
    /// </summary>
    public bool IsLeftForAnother => Array.Exists(_buildings, other => other != this && other._charactersTryingToCollect.Count > 0);

    /// <summary>Whether a story is playing. Nobody can enter a building then, so no prompt is shown.</summary>
    private static bool IsStoryPlaying => StoryMomentController.PlayingSequence;

    protected override void OnCreate()
    {
        _triggerCollider = RequireComponent<SphereCollider>();
        _triggerColliderRange = _triggerCollider.Radius;
        _waitSign = _needSecondPlayerPrompt.RequireComponent<WaitSign>();
    }

    protected override void OnBegin()
    {
        _gameModeManager = Scenes.FindFirst<GameModeSceneManager>();
        _buildings = Scenes.FindAll<ModeSelect>(includeInactive: true);
        _isLocked |= _isStartUpMode && GameSettings.AppInfo.CanUnlockStartupMode;
        SetBuildingLightsActive(false);
        StartRoutine(InviteSoon());
    }

    protected override void OnFrame()
    {
        for (var i = _charactersTryingToCollect.Count - 1; i >= 0; i--)
            if (!Counts(_charactersTryingToCollect[i])) Remove(_charactersTryingToCollect[i]);
        if (EvaluateTriggeredState() && !_isLocked) AddCurrentMode();
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (FindOwnerOfTorso(other) is not { } character || !Counts(character) || _charactersTryingToCollect.Contains(character)) return;
        _charactersTryingToCollect.Add(character);
        _triggerCollider.Radius = _triggerColliderRange + ExtraRangeWhileOccupied;
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (FindOwnerOfTorso(other) is { } character) Remove(character);
    }

    public void AddCurrentMode()
    {
        if (_gameModeManager != null) _gameModeManager.currentMode = this;
    }

    /// <summary>Sets the states in which a hero doesn't count as being at the door.</summary>
    public void SetForbiddenMovementStates(List<CharacterMovementState> states) => _forbiddenMovementStates = states;

    /// <summary>Returns whether nobody is missing here and the mode has enough players. Also updates the lights and prompts.</summary>
    public bool EvaluateTriggeredState()
    {
        if ((GameSettings.AppInfo.BuildMode & ~_buildModesToEnableIn) != 0) return false;
        var isOccupied = _charactersTryingToCollect.Count > 0;
        var isComplete = isOccupied && !IsAnybodyMissing() && !LacksOpponent;
        SetBuildingLightsActive(isOccupied);
        _availablePrompt.SetVisible(_isInviting && !IsAnybodyAtADoor && !IsStoryPlaying && IsWellOnScreen);
        _usePrompt.SetVisible(isComplete && !IsStoryPlaying);
        _waitSign.SetVisible(isOccupied && !isComplete, _charactersTryingToCollect);
        return isComplete;
    }

    /// <summary>
    /// Returns the character whose torso a collider is, or null. Arms don't count, or every swing of an arm would count as leaving.
    /// </summary>
    private static CharacterMovement? FindOwnerOfTorso(Collider collider) =>
        collider.GetComponentInParent<CharacterMovement>() is { } owner && collider.GameObject == owner.Torso.GameObject ? owner : null;

    private bool Counts(CharacterMovement character)
    {
        if (character == null || character.Unit is not { Faction: FactionType.Hero, Health.IsAlive: true }) return false;
        foreach (var state in _forbiddenMovementStates)
            if (character.IsCurrentlyPlaying(state)) return false;
        return character.Unit.ControllingPlayer != null;
    }

    /// <summary>
    /// Returns whether the building waits for anybody. If all players are away, it waits for all of them, because the next press may come
    /// from a player whose hero is elsewhere.
    /// </summary>
    private bool IsAnybodyMissing()
    {
        var isAnybodyThere = PlayerManager.AllPlayers.Exists(static player => !player.IsAway);
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (isAnybodyThere && player.IsAway) continue;
            if (player.VontelHero is not { } hero || !_charactersTryingToCollect.Contains(hero.Movement)) return true;
        }
        return false;
    }

    private void Remove(CharacterMovement character)
    {
        _charactersTryingToCollect.Remove(character);
        if (_charactersTryingToCollect.Count == 0) _triggerCollider.Radius = _triggerColliderRange;
    }

    private IEnumerator InviteSoon()
    {
        while (PlayerManager.PlayerCount == 0) yield return null;
        yield return Wait.Seconds(InvitationDelay);
        _isInviting = true;
    }

    private void SetBuildingLightsActive(bool isOn)
    {
        _touchUse.Set(isOn && !_isLocked && !IsStoryPlaying);
        MainHeadingOn.SetActive(isOn && !_isLocked);
        MainHeadingOff.SetActive(!isOn && !_isLocked);
        LockedHeadingOn.SetActive(isOn && _isLocked);
        LockedHeadingOff.SetActive(!isOn && _isLocked);
    }
}
