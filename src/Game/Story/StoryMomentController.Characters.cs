using static CornerOffice.Story.StoryMomentEventAction;

namespace CornerOffice.Story;

/// <content>Finds the characters that actions are meant for, and runs the actions on characters.</content>
public sealed partial class StoryMomentController
{
    private readonly List<EnemyAI> _disabledEnemyAIs = [];

    /// <summary>The enemies that must stand still, including those whose AI was already disabled.</summary>
    private readonly List<EnemyAI> _heldEnemyAIs = [];

    /// <summary>The hero that this sequence uses for the tag AnyPlayer. Another hero is chosen only if this one dies.</summary>
    private Hero? _anyPlayer;

    private bool _holdsEnemies;

    /// <summary>Whether the enemies stand still for a sequence. No new enemies come meanwhile.</summary>
    public static bool HoldsEnemies => HasInstance && Instance._holdsEnemies;

    /// <summary>
    /// The highest living hero, or another one who is nearly as high. If all heroes are dead, it is one of the dead. That can happen after
    /// a shared victory, when the heroes fight each other until one is left. The story goes on even if the last two die together.
    /// </summary>
    private static Unit? HighestHero => (UnitManager.HasInstance ? UnitManager.Instance.GetHighestHero().OrNull() : null)
        ?? PlayerManager.GetAllPlayerHeros().FirstOrDefault()?.Unit;

    /// <summary>
    /// The heroes who can speak. These are the living heroes. If all heroes are dead, it is the one whom the camera still shows, because
    /// others may have fallen long before and somewhere else.
    /// </summary>
    private static List<Hero> Heroes
    {
        get
        {
            if (PlayerManager.AnyPlayersAlive()) return [.. PlayerManager.GetAllAlivePlayers().Select(static player => player.VontelHero!)];
            return HighestHero is { Hero: { } last } ? [last] : [];
        }
    }

    private static List<Unit> EnemiesOnFloor => HighestHero is { } hero
        ? [.. UnitManager.Instance.GetAllEnemiesOnFloor(lookingUnit: null, hero.Floor, FactionType.Hero, includeDead: false)]
        : [];

    public static StoryCharacterTag? FindTagInAllStoryTags(EStoryCharacterTag tag) =>
        Array.Find(Scenes.FindAll<StoryCharacterTag>(includeInactive: true), other => other.assignedTag == tag);

    /// <summary>Returns the characters that a tag stands for, each once, or an empty list.</summary>
    public static List<StoryCharacterTag> GetCharactersInScene(EStoryCharacterTag tag)
    {
        var found = tag switch
        {
            EStoryCharacterTag.AllPlayers => [.. PlayerManager.GetAllPlayerHeros().Select(TagOf)],
            EStoryCharacterTag.AllEnemies_OnFloor => [.. EnemiesOnFloor.Select(TagOf)],
            EStoryCharacterTag.AnyPlayer or EStoryCharacterTag.Player1 or EStoryCharacterTag.Player2 => FindHero(tag),
            >= EStoryCharacterTag.Enemy1_OnFloor and <= EStoryCharacterTag.Receptionist_OnFloor => FindOnFloor(tag),
            _ => [],
        };
        if (found.Count == 0 && FindTagInAllStoryTags(tag) is { } first) found.Add(first);
        return found;
    }

    /// <summary>Makes the enemies on the highest hero's storey stand idle until the sequence ends, or lets them go on.</summary>
    public void DisableAIsOnFloor(bool yesOrNo)
    {
        if (!yesOrNo)
        {
            ReenableDisabledAIs();
            return;
        }
        _holdsEnemies = true;
        foreach (var enemy in EnemiesOnFloor)
            if (enemy.AI != null) _heldEnemyAIs.Add(enemy.AI);
        DisableHeldAIs();
    }

    public void ReenableDisabledAIs()
    {
        foreach (var ai in _disabledEnemyAIs)
            if (ai != null) ai.Enabled = true;
        _disabledEnemyAIs.Clear();
        _heldEnemyAIs.Clear();
        _holdsEnemies = false;
    }

    /// <summary>
    /// Disables the AI of held enemies again. This is needed in every frame, because staff off the screen may wake as late as a second
    /// after the heroes have arrived.
    /// </summary>
    private void DisableHeldAIs()
    {
        foreach (var ai in _heldEnemyAIs)
        {
            if (ai == null || !ai.Enabled) continue;
            ai.Enabled = false;
            ai.TransitionToIdleState(forced: true);
            _disabledEnemyAIs.Add(ai);
        }
    }

    private static List<StoryCharacterTag> FindHero(EStoryCharacterTag tag)
    {
        var heroes = Heroes;
        if (heroes.Count == 0) return [];
        if (tag == EStoryCharacterTag.AnyPlayer) return [TagOf(Instance.ChooseAnyPlayer(heroes))];
        // Players are taken by their order among the living instead of by their number, so that two different heroes speak as long as two
        // are left.
        var place = tag == EStoryCharacterTag.Player1 ? 0 : 1;
        return [TagOf(heroes[Math.Min(place, heroes.Count - 1)])];
    }

    private Hero ChooseAnyPlayer(List<Hero> heroes)
    {
        if (_anyPlayer == null || !heroes.Contains(_anyPlayer)) _anyPlayer = heroes[Random.Range(0, heroes.Count)];
        return _anyPlayer;
    }

    private static List<StoryCharacterTag> FindOnFloor(EStoryCharacterTag tag) =>
    [
        .. EnemiesOnFloor.Select(static enemy => enemy.GetComponentInChildren<StoryCharacterTag>()).OfType<StoryCharacterTag>()
            .Where(other => other.assignedTag == tag),
    ];

    private static StoryCharacterTag TagOf(Hero hero) =>
        TagOf(hero.Unit, hero.Unit.ControllingPlayerIndex == 0 ? EStoryCharacterTag.Player1 : EStoryCharacterTag.Player2);

    private static StoryCharacterTag TagOf(Unit enemy) => TagOf(enemy, EStoryCharacterTag.AllEnemies_OnFloor);

    private static StoryCharacterTag TagOf(Unit unit, EStoryCharacterTag newTag)
    {
        if (unit.GetComponentInChildren<StoryCharacterTag>() is { } known) return known;
        var tag = unit.GameObject.AddComponent<StoryCharacterTag>();
        tag.assignedTag = newTag;
        return tag;
    }

    private static void LogMissing(StoryMomentEventAction action, string rest) =>
        Log.Info($"{LogPrefix}Failed to find character \"{action.character}\"{rest}");

    private static IEnumerator SpeechBubbleEvent(StoryMomentEventAction action)
    {
        var speakers = GetCharactersInScene(action.character);
        if (speakers.Count == 0) LogMissing(action, ", can't play speech bubble action");
        List<TalkingHead> heads = [];
        foreach (var speaker in speakers)
        {
            if (speaker.AssociatedTalkingHead is not { } head)
            {
                LogMissing(action, "'s talking head, can't play speech bubble action");
                yield break;
            }
            head.Talk(action.textKey.Localise(), action.textBubbleStyle, action.duration);
            if (action.textBubbleStyle == SpeechBubble.SpeechBubbleStyle.SquareJagged)
                head.SpeechBubble.SetTailDirection(head.Transform.Position);
            // The sound is played at the head, because a character's root object stays where it was created.
            action.sfxToPlay.Play(head.Transform.Position);
            heads.Add(head);
        }
        while (heads.Exists(static head => head != null && head.IsTalking)) yield return null;
    }

    private static IEnumerator SetAnimStateEvent(StoryMomentEventAction action)
    {
        var actors = GetCharactersInScene(action.character);
        if (actors.Count == 0 || actors.Exists(static actor => actor.AssociatedAnimator == null))
        {
            LogMissing(action, $"{(actors.Count == 0 ? "" : "'s animator")}, can't play animation state action");
            yield break;
        }
        foreach (var actor in actors)
        {
            if (action.actionType == EActionType.playAnimState) actor.AssociatedAnimator!.CrossFade(action.animStateString, 1);
            else if (actor.AssociatedCharacter is { } character) PlayMoveState(character, action);
            else actor.AssociatedAnimator!.CrossFade(action.moveStateToPlay!.fullBodyAnimationState, 1);
        }
        yield return null;
    }

    private static void PlayMoveState(CharacterMovement character, StoryMomentEventAction action)
    {
        if (character.Health.IsAlive) character.PlayMovementState(action.moveStateToPlay, forceInterrupt: true);
        if (!action.facePlayer) return;
        var toHeroes = (UnitManager.Instance.GetHeroCenter() - character.Position).WithY(0);
        if (!LevelManager.MovingOnXZ) character.ForceFacingDirection(toHeroes.X >= 0 ? 1 : -1);
        else if (toHeroes.Normalized != Vector3.Zero) character.ForceFacingDirection(toHeroes.Normalized);
    }

    private static IEnumerator InstantCharacterAction(StoryMomentEventAction action)
    {
        var actors = GetCharactersInScene(action.character);
        if (actors.Count == 0) LogMissing(action, $", can't perform action \"{action.actionType}\"");
        foreach (var actor in actors)
            if (actor.AssociatedCharacter is { } character) Apply(action, character);
        yield break;
    }

    private static void Kill(Unit unit) =>
        unit.Health.TakeDamage(new(unit, unit.Health.CurrentHealth, DamageType.OutOfBounds, data: null));

    private static void Apply(StoryMomentEventAction action, CharacterMovement character)
    {
        var unit = character.Unit;
        var body = character.CharacterPhysics;
        switch (action.actionType)
        {
            case EActionType.setCharacterOnFire:
                character.GetComponentInChildren<CharacterOnFire>()?.StartBurning(action.duration, fireOwner: null, unit);
                break;
            case EActionType.killCharacter: Kill(unit); break;
            case EActionType.setStruckByLightning:
                EffectsController.CreateLightningStrike(character.Position.WithY(character.Floor * FloorHolder.StoreyHeight), unit);
                break;
            case EActionType.faceDirection: Face(character, action.direction); break;
            case EActionType.moveCharacterInDirection: body.TeleportPosition(action.direction, stopMotion: true); break;
            case EActionType.setCharacterFrozenInSpace when action.yesOrNo: body.FreezeBodies(); break;
            case EActionType.setCharacterFrozenInSpace: body.UnfreezeJoints(); break;
            case EActionType.healCharacter: unit.Health.ReceiveHealing(unit.Health.MaxHealth, showDamageNumber: false); break;
        }
    }

    private static void Face(CharacterMovement character, Vector3 direction)
    {
        character.ForceFacingDirection(direction.WithY(0));
        // In levels that are seen from the side, a character can only face right or left.
        if (!character.IsWalkingOnXZPlane && direction.X != 0) character.ForceFacingDirection(MathF.Sign(direction.X));
        if (character.AI != null) character.AI.AlignXZDirection();
    }
}
