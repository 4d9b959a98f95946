namespace CornerOffice.Story;

/// <summary>
/// One thing that an event does, written by its kind: <c>speechBubble: { … }</c>, <c>setHudFaded: true</c>, <c>endSequence</c>.
/// Each kind reads only the fields that its comment names.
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
        audioProfile,                   // changes nothing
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
        twoPlayerBrawl,                 // waits until at most one player is left, of however many
        loadStorySequence,              // storySequence, saveAsCompleted
        tryPlayStoryWithConditions,     // storyConditionTypes, saveAsCompleted; yesOrNo: wins the level where none plays
        makePlayersInvulnerable,        // yesOrNo
        disableUIForDeadPlayers,
        lerpCameraPosition,             // cameraPositon, duration, curveToUse
        lerpCameraFOV,                  // cameraFOV, duration, curveToUse
        setStockMarketUnlocked,         // yesOrNo
        forceExpansionToBuy,            // expansion
        faceDirection,                  // character, direction
        endLevelInDefeat,
        performVictoryScroll,
        setStruckByLightning,           // character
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

    /// <summary>Negative: a speech takes its time from its text, a fade the usual one, anything else none.</summary>
    public float duration = -1;

    /// <summary>In whole blends a second; negative for the usual speed.</summary>
    public float speed = -1;

    public StoryMomentSequence? storySequence;
    public List<StoryMomentConditionType> storyConditionTypes = [];

    /// <summary>From the camera's rig, which goes on following the heroes; zero is the usual view.</summary>
    public Vector3 cameraPositon;

    public float cameraFOV = -1;

    /// <summary>Without one, the camera starts and stops softly.</summary>
    public AnimationCurve? curveToUse;

    public ExpansionData? expansion;
    public Vector3 direction;

    /// <summary>The field that its kind cannot do without, if that is not set.</summary>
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
