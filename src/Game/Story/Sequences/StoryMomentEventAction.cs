namespace CornerOffice.Story;

/// <summary>
/// An action of an event. In content, it begins with its kind, such as <c>speechBubble: { … }</c>, <c>setHudFaded: true</c> or
/// <c>endSequence</c>. Each kind reads only the fields that its comment lists.
/// </summary>
public sealed class StoryMomentEventAction : StoryMomentPart
{
    public enum EActionType
    {
        none,
        speechBubble,                   // character, textKey, textBubbleStyle, duration, sfxToPlay
        playMoveState,                  // character, moveStateToPlay, facePlayer
        playAnimState,                  // character, animStateString
        playSFX,                        // sfxToPlay; waits for its end
        rumbleScreen,                   // duration
        colorProfile,                   // profileToSwitchTo, speed
        audioProfile,                   // no effect
        spawnPrefab,                    // prefabToSpawn
        setHudFaded,                    // yesOrNo, duration
        setAbilityHudFaded,             // yesOrNo, duration
        startNarrativeScreen,           // startingNarrativeObject; waits until it is closed
        endSequence,                    // saveAsCompleted
        disableAIsOnFloor,              // yesOrNo
        setCharacterOnFire,             // character, duration
        killCharacter,                  // character
        setInputEnabled,                // yesOrNo
        endLevelInVictory,
        friendlyFire,                   // yesOrNo
        twoPlayerBrawl,                 // waits until at most one player is left, however many there were
        loadStorySequence,              // storySequence, saveAsCompleted
        tryPlayStoryWithConditions,     // storyConditionTypes, saveAsCompleted; yesOrNo: whether the level is won if no sequence plays
        makePlayersInvulnerable,        // yesOrNo
        disableUIForDeadPlayers,
        lerpCameraPosition,             // cameraPositon, duration, curveToUse
        lerpCameraFOV,                  // cameraFOV, duration, curveToUse
        setStockMarketUnlocked,         // yesOrNo
        forceExpansionToBuy,            // expansion
        faceDirection,                  // character, direction
        endLevelInDefeat,
        performVictoryScroll,
        setStruckByLightning,           // no effect
        setRequestRejected,
        setShareholdersFacingPlayer,    // yesOrNo
        moveCharacterInDirection,       // character, direction
        setCharacterFrozenInSpace,      // character, yesOrNo
        healCharacter,                  // character
    }

    [Kind] public EActionType actionType;
    public LocalisedString textKey = new();
    public SpeechBubble.SpeechBubbleStyle textBubbleStyle;
    public CharacterMovementState? moveStateToPlay;
    public string animStateString = "";
    public EStoryCharacterTag character;
    public EffectSoundBank? sfxToPlay;
    public ColorsProfile? profileToSwitchTo;
    public RoomAudioProfile? audioProfileToSwitchTo;
    public StoryMomentPrefab? prefabToSpawn;
    public NarrationObject? startingNarrativeObject;
    [ShortForm] public bool yesOrNo;
    public bool facePlayer;
    public bool saveAsCompleted = true;

    /// <summary>
    /// The duration in seconds. With a negative value, a speech takes as long as its text needs, a fade takes its usual time, and other
    /// actions take no time.
    /// </summary>
    public float duration = -1;

    /// <summary>The speed in complete blends per second, or a negative value for the usual speed.</summary>
    public float speed = -1;

    public StoryMomentSequence? storySequence;
    public List<StoryMomentConditionType> storyConditionTypes = [];

    /// <summary>The position relative to the camera's rig, which goes on following the heroes. Zero is the usual view.</summary>
    public Vector3 cameraPositon;

    public float cameraFOV = -1;

    /// <summary>The curve of the camera's movement. If it is not set, the camera starts and stops softly.</summary>
    public AnimationCurve? curveToUse;

    public ExpansionData? expansion;

    /// <summary>The direction. For <c>moveCharacterInDirection</c>, the offset by which the character is moved at once.</summary>
    public Vector3 direction;

    /// <summary>The name of a field that this kind needs and that is not set, or null.</summary>
    public string? MissingField => actionType switch
    {
        EActionType.speechBubble when textKey.IsEmpty => nameof(textKey),
        EActionType.playMoveState when moveStateToPlay == null => nameof(moveStateToPlay),
        EActionType.playAnimState when animStateString.Length == 0 => nameof(animStateString),
        EActionType.playSFX when sfxToPlay == null => nameof(sfxToPlay),
        EActionType.colorProfile when profileToSwitchTo == null => nameof(profileToSwitchTo),
        EActionType.spawnPrefab when prefabToSpawn?.prefabToSpawn == null => nameof(prefabToSpawn),
        EActionType.startNarrativeScreen when startingNarrativeObject == null => nameof(startingNarrativeObject),
        EActionType.loadStorySequence when storySequence == null => nameof(storySequence),
        EActionType.lerpCameraFOV when cameraFOV <= 0 => nameof(cameraFOV),
        EActionType.forceExpansionToBuy when expansion == null => nameof(expansion),
        EActionType.faceDirection when direction.WithY(0) == Vector3.Zero => nameof(direction),
        _ => null,
    };
}
