/*
 * Turns one action of a story sequence into a routine. CreateActionRoutine picks an iterator by
 * the action's type, and the iterators here do nothing until they are first advanced. Some finish
 * in a single step, such as a change to the save or the end of a level. Others yield once a frame
 * until a sound, a fade, a screen, a brawl or a camera move is over, which is how an action takes
 * up time. The two camera moves share Progress for their timing.
 */
using static CornerOffice.Story.StoryMomentEventAction;

namespace CornerOffice.Story;

/// <content>The actions on the level, the screen and the save.</content>
public sealed partial class StoryMomentController
{
    /// <summary>
    /// Replaces the trackers' own speed, whether the shareholders turn toward the heroes or away.
    /// </summary>
    private const float ShareholderTurnRate = 3;

    /// <summary>
    /// A type without an arm of its own goes to InstantAction. A new type that has to take time
    /// therefore needs an arm here, or it ends in the step in which it starts.
    /// </summary>
    private IEnumerator CreateActionRoutine(StoryMomentEventAction action) => action.actionType switch
    {
        EActionType.speechBubble => SpeechBubbleEvent(action),
        EActionType.playMoveState or EActionType.playAnimState => SetAnimStateEvent(action),
        EActionType.playSFX => PlaySFXEvent(action),
        EActionType.rumbleScreen => PlayRumbleEvent(action),
        EActionType.colorProfile => PlayColorProfileEvent(action),
        EActionType.audioProfile => PlayAudioProfileEvent(),
        EActionType.setHudFaded or EActionType.setAbilityHudFaded => PlayFadeHudEvent(action),
        EActionType.startNarrativeScreen => PlayNarrativeScreenEvent(action),
        EActionType.twoPlayerBrawl => PlayTwoPlayerBrawlEvent(),
        EActionType.lerpCameraPosition => PlayLerpCameraPositionEvent(action),
        EActionType.lerpCameraFOV => PlayLerpCameraFOVEvent(action),
        EActionType.setCharacterOnFire or EActionType.killCharacter or EActionType.faceDirection or EActionType.setStruckByLightning
            or EActionType.moveCharacterInDirection or EActionType.setCharacterFrozenInSpace
            or EActionType.healCharacter => InstantCharacterAction(action),
        _ => InstantAction(action),
    };

    /// <summary>
    /// Does its work in one step, without waiting for a frame. A type that has no case here does
    /// nothing and raises no error.
    /// </summary>
    private IEnumerator InstantAction(StoryMomentEventAction action)
    {
        // The meaning of this flag depends on the type. For setInputEnabled it is turned round,
        // because true must lift the pause.
        var yes = action.yesOrNo;
        switch (action.actionType)
        {
            case EActionType.spawnPrefab: SpawnStoryPrefab(action.prefabToSpawn); break;
            case EActionType.endSequence: EndSequence(action.saveAsCompleted); break;
            case EActionType.disableAIsOnFloor: DisableAIsOnFloor(yes); break;
            case EActionType.setInputEnabled: SetInputPaused(!yes); break;
            case EActionType.endLevelInVictory: LevelManager.Instance.EndLevelInVictory(); break;
            case EActionType.endLevelInDefeat: LevelManager.Instance.EndLevelInDefeat(); break;
            case EActionType.friendlyFire: LevelManager.FriendlyFire = yes; break;
            case EActionType.loadStorySequence: PlayStorySequence(action.storySequence!, action.saveAsCompleted); break;
            case EActionType.tryPlayStoryWithConditions: TryPlayStoryWithConditions(action); break;
            case EActionType.makePlayersInvulnerable: PlayerManager.Instance.MakePlayersInvulnerable(yes); break;
            case EActionType.disableUIForDeadPlayers: PlayerUIController.DisableDeadPlayers(); break;
            case EActionType.setStockMarketUnlocked: SetStockMarketUnlocked(yes); break;
            case EActionType.forceExpansionToBuy: ForceToBuy(action.expansion!); break;
            case EActionType.setRequestRejected:
                LevelManager.Instance.GiveUpWin();
                Record(static progress => progress.SetShareholderRequestRejected());
                break;
            case EActionType.setShareholdersFacingPlayer: TurnShareholders(yes); break;
            // Without a victory screen the guard fails, no other case matches, and the action ends
            // without effect.
            case EActionType.performVictoryScroll when VictoryScreen.HasInstance:
                VictoryScreen.Instance.DoVictoryScroll(skipLogic: true);
                break;
        }
        yield break;
    }

    /// <summary>
    /// Lasts as long as the sound plays. If Play returns no sound, the action ends at once.
    /// </summary>
    private IEnumerator PlaySFXEvent(StoryMomentEventAction action)
    {
        if (action.sfxToPlay == null) Log.Info($"{LogPrefix}Can't play null sfx");
        if (action.sfxToPlay.Play(Transform.Position) is not { } sound) yield break;

        // A sound that has ended returns to its pool, and may soon play something else.
        for (var clip = sound.Clip; sound != null && sound.IsPlaying && sound.Clip == clip;) yield return null;
    }

    /// <summary>
    /// Asks for a short rumble of 0.4 seconds again in each frame until the duration is over. A
    /// duration of 0 asks for none.
    /// </summary>
    private static IEnumerator PlayRumbleEvent(StoryMomentEventAction action)
    {
        for (var start = Time.Now; Time.Now - start < action.duration;)
        {
            // The camera shakes in real time, so without this check it would go on shaking behind the pause menu.
            if (!PauseMenu.IsPaused) CameraShake.TryRumble(duration: 0.4f, strengthM: 1, speedM: 0.5f);
            yield return null;
        }
    }

    /// <summary>
    /// The wait relies on StartTransition having set Transitioning by the time it returns.
    /// Otherwise the loop would end at its first check.
    /// </summary>
    private static IEnumerator PlayColorProfileEvent(StoryMomentEventAction action)
    {
        if (!ColorsController.HasInstance) yield break;
        ColorsController.Instance.StartTransition(floor: null, action.profileToSwitchTo!, action.speed);
        while (ColorsController.Instance.Transitioning) yield return null;
    }

    /// <summary>Takes one frame and does nothing else, since the music does not change during a sequence.</summary>
    private static IEnumerator PlayAudioProfileEvent()
    {
        yield return null;
    }

    /// <summary>
    /// Waits for the callback that reports the end of the fade. The loop also ends when the HUD is
    /// destroyed or inactive, since a callback that never came would otherwise hold up the routine
    /// forever.
    /// </summary>
    private static IEnumerator PlayFadeHudEvent(StoryMomentEventAction action)
    {
        if (!MainUICanvas.HasInstance) yield break;
        var hud = MainUICanvas.Instance;
        var isDone = false;
        if (action.actionType == EActionType.setHudFaded) hud.FadeHud(action.yesOrNo, action.duration, () => isDone = true);
        else hud.FadeAbilityHud(action.yesOrNo, action.duration, () => isDone = true);
        while (!isDone && hud != null && hud.GameObject.ActiveInHierarchy) yield return null;
    }

    private static IEnumerator PlayNarrativeScreenEvent(StoryMomentEventAction action)
    {
        if (!NarrationScreen.HasInstance || action.startingNarrativeObject == null) yield break;
        NarrationScreen.Instance.StartWithNewNarrative(action.startingNarrativeObject);
        while (NarrationScreen.Instance.IsShowing) yield return null;
    }

    /// <summary>
    /// Ends when one player or none is left, so with a single living player it is over at once.
    /// </summary>
    private static IEnumerator PlayTwoPlayerBrawlEvent()
    {
        while (PlayerManager.PlayersAliveCount() > 1) yield return null;
        Log.Info($"{LogPrefix}FINISHED BRAWL EVENT! ");
    }

    private static IEnumerator PlayLerpCameraPositionEvent(StoryMomentEventAction action)
    {
        if (!CameraManager.HasInstance) yield break;
        var moved = CameraManager.Instance.CameraAngleTransform ?? CameraManager.Instance.Transform;
        // Read once, before the loop. If each frame started from the current position instead, the
        // shares would add up and the curve would be lost.
        var from = moved.LocalPosition;
        foreach (var share in Progress(action))
        {
            moved.LocalPosition = Vector3.Lerp(from, action.cameraPositon, share);
            yield return null;
        }
        // The last share usually falls short of 1, so this sets the exact end. With a duration of
        // 0 the loop never runs, and this line alone moves the camera.
        moved.LocalPosition = action.cameraPositon;
    }

    private static IEnumerator PlayLerpCameraFOVEvent(StoryMomentEventAction action)
    {
        if (!CameraManager.HasInstance) yield break;
        var camera = CameraManager.Instance.MainCamera;
        var from = camera.FieldOfView;
        foreach (var share in Progress(action))
        {
            camera.FieldOfView = Mathf.Lerp(from, action.cameraFOV, share);
            yield return null;
        }
        // Sets the exact angle, for the same reason as the end of the position move.
        camera.FieldOfView = action.cameraFOV;
    }

    /// <summary>Returns values from 0 toward 1 along the action's curve, one for each frame, until its duration is over.</summary>
    private static IEnumerable<float> Progress(StoryMomentEventAction action)
    {
        // The caller must yield a frame after each value, because the loop only ends as time
        // passes. The strict comparison also protects the division below: with a duration of 0 the
        // body is never entered.
        for (var start = Time.Now; Time.Now - start < action.duration;)
        {
            // Half a second into a duration of 2 seconds, this is 0.25.
            var elapsed = (Time.Now - start) / action.duration;
            // Without a curve, quadratic easing is used. A curve that overshoots is cut off: 1.1
            // becomes 1, so the camera can't swing past its goal.
            yield return Mathf.Clamp01(action.curveToUse?.Evaluate(elapsed) ?? Easing.Functions.QuadraticInOut(elapsed));
        }
    }

    /// <summary>
    /// Plays the first sequence that fits the action's conditions. If none fits and <c>yesOrNo</c> is set, the level is won.
    /// </summary>
    private void TryPlayStoryWithConditions(StoryMomentEventAction action)
    {
        var conditions = action.storyConditionTypes;
        Log.Info($"{LogPrefix}PlayTryPlayStoryWithConditionsEvent {conditions.Count} {string.Join(", ", conditions)}");
        // The order matters: the sequences are tried first, and yesOrNo only counts if none was
        // played. If it isn't set either, the current sequence simply goes on.
        if (TryPlayStorySequence(conditions, action.saveAsCompleted) || !action.yesOrNo) return;
        EndSequence(action.saveAsCompleted);
        LevelManager.Instance.EndLevelInVictory();
    }

    private static void SetStockMarketUnlocked(bool isUnlocked)
    {
        // Without a current save the value is dropped, though TrySave is still called.
        if (GameSaveDataController.Current is { } save) save.StockMarketUnlocked = isUnlocked;
        GameSaveDataController.TrySave();
    }

    private static void ForceToBuy(ExpansionData expansion) => Record(progress => progress.SetExpansionForcedToBuy(expansion));

    private static void TurnShareholders(bool towardHeroes)
    {
        // Inactive shareholders are included, so that they have the right setting when they appear
        // later.
        foreach (var shareholder in Scenes.FindAll<ShareholderGod>(includeInactive: true))
        {
            if (shareholder.GetComponentInChildren<TrackPlayerCenter>(true) is not { } tracker) continue;
            tracker.lerpSpeed = ShareholderTurnRate;
            // Nothing is rotated here, only the tracker's offset changes. Half a turn about the
            // vertical axis makes it face the opposite way.
            tracker.quaternionOffset = towardHeroes ? Vector3.Zero : new(0, 180, 0);
        }
    }
}
