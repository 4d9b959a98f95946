/*
 * Plays short story sequences in a running tower and checks what they do to heroes, staff, speech
 * bubbles and the outcome of the level. The constructor begins a run with the story on, and
 * `Dispose` ends the stage. Tests of sequences build events with `Switch`, `Line` and `After`,
 * hand them to `Play`, and then advance the game through `_stage` before they look at the result.
 * Tests of bubbles mostly skip the sequence and let a `TalkingHead` speak directly. Where a test
 * asserts straight after `Play`, the effect must already have happened inside that call.
 */
using static CornerOffice.Story.StoryMomentEventAction;
using Condition = CornerOffice.Story.StoryMomentConditionType;

namespace CornerOffice.Tests.Story;

/// <summary>
/// Tests of speech bubbles, and of the rules by which story sequences are played. Most use small sequences on the lowest floor of the
/// tower.
/// </summary>
public sealed class SequencePlayerTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no case inherits the stage
    /// of another. The field is set before the constructor body, which needs its `Run`.
    /// </summary>
    private readonly Stage _stage = new();

    public SequencePlayerTests() => TowerRun.Begin(_stage.Run, withStory: true);

    private static StoryMomentController Story => StoryMomentController.Instance;

    public void Dispose() => _stage.End();

    /// <summary>
    /// The first event starts at 0.5 s and lasts 0.5 s, so it ends at 1 s. The second adds its own
    /// delay of 0.5 s to the end (1.5 s), to the start (1 s) or to the beginning of the sequence
    /// (0.5 s).
    /// </summary>
    [Theory]
    [InlineData(ETriggerType.eventComplete, 1.5f)]
    [InlineData(ETriggerType.eventStarted, 1f)]
    [InlineData(ETriggerType.timeElapsed, 0.5f)]
    public void ATriggersDelayBeginsAtTheMomentThatItNames(ETriggerType type, float expectedSeconds)
    {
        var start = Time.Now;
        Play(After(0.5f, ETriggerType.timeElapsed, new() { actionType = EActionType.rumbleScreen, duration = 0.5f }),
            After(0.5f, type, new() { actionType = EActionType.friendlyFire, yesOrNo = true }));

        // Friendly fire serves as the visible sign that the second event has begun. The range
        // below allows 0.12 s of lateness but no earliness.
        _stage.WaitFor(() => LevelManager.FriendlyFire, 3);
        Assert.InRange(Time.Now - start, expectedSeconds, expectedSeconds + 0.12f);
    }

    /// <summary>
    /// The sequence <c>One Chair</c> is for two players, and <c>The View</c> needs three wins. Of the sequences for one player, only
    /// <c>The Request</c> is played again after it was watched.
    /// </summary>
    [Theory]
    [InlineData(0, false, Condition.SinglePlayer, "The Board")]
    [InlineData(0, true, Condition.SinglePlayer, "The Request")]
    [InlineData(3, false, Condition.SinglePlayer, "The View")]
    [InlineData(4, true, Condition.SinglePlayer, "The Request")]
    [InlineData(3, true, Condition.TwoPlayer, "One Chair")]
    [InlineData(0, false, Condition.Basement, null)]
    public void TheFirstSequenceWhoseConditionsHoldIsPlayed(int wins, bool hasWatchedAll, Condition second, string? expected)
    {
        for (var i = 0; i < wins; i++) StoryRun.Tower.SetRunCompleted();
        // Watching everything leaves only repeatable sequences or those for another number of
        // players, which is why the second row expects The Request even without a win.
        if (hasWatchedAll) GameSettings.StorySequenceSettings.AllStorySequences.ForEach(StoryRun.Tower.SetWatchedStorySequence);

        // The return value and the sequence being played must agree: when nothing fits, the call
        // returns false and nothing plays.
        Assert.Equal(expected is not null, Story.TryPlayStorySequence(Condition.Victory, second));
        Assert.Equal(expected, StoryRun.Playing);
    }

    /// <summary>
    /// If <paramref name="specificRun"/> is -1, a refusal in any run counts. Otherwise it is the number of wins at which the
    /// shareholders' request must have been refused.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, true)]
    [InlineData(1, 0, true)]
    [InlineData(2, 0, false)]
    [InlineData(1, 1, false)]
    [InlineData(-1, 1, true)]
    public void ARefusalAtACertainWinCountsOnlyUntilTheNextWin(int specificRun, int laterWins, bool holds)
    {
        StoryRun.Tower.SetRunCompleted();
        // The refusal follows the first win, so it belongs to win count 1. With `specificRun` 1 it
        // holds at once, but one later win raises the count to 2 and it no longer does; with -1 it
        // still holds.
        StoryRun.Tower.SetShareholderRequestRejected();
        for (var i = 0; i < laterWins; i++) StoryRun.Tower.SetRunCompleted();
        var condition = new StoryMomentCondition
        {
            conditionType = Condition.CityMap,
            levelNeededComplete = LevelInfo.NormalTower,
            needToHaveRejectedShareholder = true,
            specificRunRequestRejected = specificRun,
        };
        // The condition's own type is among those passed in, so only the refusal can decide the
        // result.
        Assert.Equal(holds, condition.Evaluate([Condition.CityMap]));
    }

    /// <summary>
    /// With a negative <paramref name="wish"/>, words stay as long as it takes to read them. They never stay for less than 1.5 seconds.
    /// </summary>
    [Theory]
    [InlineData("Good answer.", -1, 1.5f)]
    [InlineData("不要。", -1, 1.5f)]
    [InlineData("关键在于填缝剂，我有照片。", -1, 3.42f)]
    [InlineData("Nobody leaves before the end of this.", 0.7f, 1.5f)]
    public void WordsStayAsWishedOrAsLongAsTheyTakeToRead(string words, float wish, float seconds) =>
        Assert.Equal(seconds, SpeechBubble.ChooseSeconds(words, wish), 0.01f);

    [Fact]
    public void TwoFadesInOneEventBothEnd()
    {
        // Both fades run within one event, so the sequence can finish only if each of them reports
        // its end.
        Play(new StoryMomentEvent { actions = [Switch(EActionType.setHudFaded, true), Switch(EActionType.setAbilityHudFaded, true)] },
            new StoryMomentEvent { actions = [Switch(EActionType.setHudFaded, false)] });
        AwaitEnd();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASpeakerWhoIsGoneCountsAsSilent(bool isDestroyed)
    {
        // The line would last 30 s, far longer than `AwaitEnd` waits. The sequence can therefore
        // end in time only because the speaker is gone, whether destroyed or merely inactive.
        var speaker = SpawnTagged(EStoryCharacterTag.NPC1);
        Play(new StoryMomentEvent { actions = [Line(EStoryCharacterTag.NPC1)] });
        _stage.Run(0.5f);
        // Makes sure that the speech has really begun; otherwise the end awaited below would prove
        // nothing.
        Assert.True(speaker.TalkingHead!.IsTalking && StoryMomentController.PlayingSequence);

        if (isDestroyed) EngineObject.Destroy(speaker.GameObject);
        else speaker.GameObject.SetActive(false);
        AwaitEnd();
    }

    [Fact]
    public void NoPressCutsALineShort()
    {
        Play(new StoryMomentEvent { actions = [Switch(EActionType.setInputEnabled, false), Line(EStoryCharacterTag.Player2)] });
        _stage.Run(0.5f);
        // The key is held from 0.5 s to 1 s of a line that lasts 30 s, so an early end could come
        // only from the press.
        _stage.Hands.Hold(Key.Space);
        _stage.Run(0.5f);

        Assert.True(StoryMomentController.PlayingSequence && StoryRun.Bubbles.Any());
    }

    [Fact]
    public void ActionsMoveAnEnemyFoundByTagOnlyOnceAndCanKillHim()
    {
        const EStoryCharacterTag tag = EStoryCharacterTag.Enemy1_OnFloor;
        var enemy = SpawnTagged(tag);
        var x = enemy.Position.X;
        StoryMomentEventAction move = new() { actionType = EActionType.moveCharacterInDirection, character = tag, direction = new(2, 0) };
        Play(new StoryMomentEvent { actions = [move] },
            After(0, ETriggerType.eventComplete, new() { actionType = EActionType.killCharacter, character = tag }));

        // No time has passed since `Play`, so the move is done as the sequence starts. A move
        // carried out twice would give x + 4.
        Assert.Equal(x + 2, enemy.Position.X, tolerance: 0.1f);
        AwaitEnd();
        // The second event starts when the move is complete, and the enemy must be dead by the
        // time the sequence ends.
        Assert.False(enemy.Health.IsAlive);
    }

    [Fact]
    public void AnyPlayerMeansTheSamePlayerThroughoutASequence()
    {
        PlayerManager.Instance.AddPlayer(device: null, autoSpawnVontel: true);
        _stage.Run(0.2f);
        // The heights are noted per hero after the second one has had time to appear, because the
        // test compares differences and not positions.
        var before = Enumerable.Range(0, 2).Select(static player => TowerRun.Hero(player).Position.Y).ToArray();
        // The action names no character, so it is meant for AnyPlayer.
        StoryMomentEventAction lift = new() { actionType = EActionType.moveCharacterInDirection, direction = new(0, 0.1f) };
        // Ten lifts of 0.1 add up to 1 if they all go to one hero. If the choice were made anew
        // for each action, they could be split, for example into 0.3 and 0.7.
        Play(new StoryMomentEvent { actions = [.. Enumerable.Repeat(lift, 10)] });

        // Sorting makes the result independent of which hero was chosen: one stays at 0 and the
        // other rises by 1.
        var lifted = Enumerable.Range(0, 2).Select(player => TowerRun.Hero(player).Position.Y - before[player]).Order().ToArray();
        Assert.Equal(0, lifted[0], 0.01f);
        Assert.Equal(1, lifted[1], 0.01f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void TheSpeakersAreTwoDifferentHeroesWhileTwoAreAlive(int fallen)
    {
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(3, autoSpawnVontel: true);
        // The tags stand for the first and second hero still alive, not for fixed player indices.
        // If hero 0 falls, the speakers are 1 and 2; if hero 1 falls, they are 0 and 2.
        TowerRun.Fell(TowerRun.Hero(fallen).Unit);
        var speakers = new[] { EStoryCharacterTag.Player1, EStoryCharacterTag.Player2 }
            .Select(static tag =>
                StoryMomentController.GetCharactersInScene(tag).Single().AssociatedCharacter!.Unit.ControllingPlayerIndex);
        Assert.Equal(Enumerable.Range(0, 3).Except([fallen]), speakers);
    }

    [Fact]
    public void DefeatAndEnemiesWaitForTheEndOfASequence()
    {
        var enemy = SpawnTagged(EStoryCharacterTag.NPC1);
        Play(new StoryMomentEvent { actions = [Switch(EActionType.disableAIsOnFloor, true), Line(EStoryCharacterTag.NPC1)] });
        // The only hero falls while the line of 30 s keeps the sequence going, so defeat is due
        // but must be held back.
        TowerRun.Fell(TowerRun.Hero().Unit);
        _stage.Run(1);
        Assert.False(LevelManager.Instance.IsEnding || enemy.AI!.Enabled);

        Story.EndSequence(saveSequenceAsCompleted: true);
        _stage.Run(0.1f);
        // No action switched the staff back on, so ending the sequence must do that itself, as
        // well as let the delayed defeat begin.
        Assert.True(LevelManager.Instance.IsEnding && enemy.AI!.Enabled);
        // Only the game's own sequences are remembered as watched.
        Assert.Empty(StoryRun.Tower.WatchedSequences);
    }

    [Fact]
    public void TheLevelIsWonIfNoNextSequenceFits()
    {
        var report = Switch(EActionType.tryPlayStoryWithConditions, true);
        report.storyConditionTypes = [Condition.None];
        // The second event would hold the sequence open for 9 s. As the checks follow without any
        // time passing, the failed search must both win the level and end the sequence at once.
        Play(new StoryMomentEvent { actions = [report] }, After(9, ETriggerType.timeElapsed, new()));

        Assert.True(LevelManager.Instance.IsWon);
        Assert.False(StoryMomentController.PlayingSequence);
    }

    /// <summary>
    /// The speaker's head is placed in the upper middle of the view, just beyond its left edge, or
    /// just beyond its right edge near the top. Viewport coordinates run from 0 to 1.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 1.5f)]
    [InlineData(-0.05f, 0.5f)]
    [InlineData(1.05f, 0.98f)]
    public void ASpeechBubbleIsWholeWhereverItsSpeakerIs(float x, float y)
    {
        var camera = Camera.Main!;
        var speaker = SpawnTagged(EStoryCharacterTag.NPC1);
        // Without this, physics would move the speaker away from the chosen place during the 1.5 s
        // that follow.
        speaker.Movement.CharacterPhysics.FreezeBodies();
        var place = camera.ViewportToWorldPoint(new(x, y, 20));
        // The argument is the offset from the head to the wanted place, so it is the head, not the
        // feet, that ends up there.
        speaker.Movement.CharacterPhysics.TeleportPosition(place - speaker.HeadPosition, stopMotion: true);
        Play(new StoryMomentEvent { actions = [Line(EStoryCharacterTag.NPC1)] });
        var bubble = speaker.TalkingHead!.SpeechBubble;
        // Replaces the line from the sequence with 90 wide letters, so that the bubble is large
        // enough to be cut off by an edge if nothing kept it inside.
        bubble.Talk(new string('W', 90), SpeechBubble.SpeechBubbleStyle.Round, 5);
        _stage.Run(1.5f);

        // Both corners are on the screen, and so near the camera that nothing covers them.
        foreach (var corner in (Vector3[])[bubble.text.Bounds.Min, bubble.text.Bounds.Max])
            Assert.True(camera.WorldToViewportPoint(corner) is { X: > 0 and < 1, Y: > 0 and < 1, Z: < 5 });
    }

    [Fact]
    public void PeopleWhoTalkAtOnceDoNotCoverEachOthersWords()
    {
        var bubbles = new List<SpeechBubble>();
        foreach (var offset in new[] { 0, 0.8f, 1.6f })
        {
            // The three speakers stand only 0.8 apart, closer than their long remarks are wide, so
            // the bubbles have to make room for each other.
            var head = Figures.Spawn(TowerRun.Hero().Position.X + 2 + offset, 0.2f, "clerk").RequireComponent<Unit>().Movement.TalkingHead!;
            head.Talk("A rather long remark", SpeechBubble.SpeechBubbleStyle.Round, 6);
            bubbles.Add(head.SpeechBubble);
        }
        _stage.Run(1.5f);
        var areas = bubbles.ConvertAll(static bubble => bubble.AreaInView);
        // The comparison includes the area itself, so exactly one overlap means that it meets none
        // of the others.
        Assert.All(areas, area => Assert.Single(areas, other => other.YMin < area.YMax && other.YMax > area.YMin
            && other.XMin < area.XMax && other.XMax > area.XMin));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void NoBubbleCoversAPromptOrWhatSomebodyHasPickedUp(bool isPickedUp)
    {
        var hero = TowerRun.Hero();
        var sign = EngineObject.Instantiate(
            Assets.Find<GameObject>(isPickedUp ? "pickup-note" : "world-prompt")!,
            hero.Position + new Vector3(0.3f, 1.7f, 0),
            Quaternion.Identity);
        // A picked-up note is shown over the hero who holds it, while a prompt stays where it was
        // placed and has to be revealed first.
        if (isPickedUp) sign.RequireComponent<PickUpNote>().ShowOver(hero);
        else sign.RequireComponent<WorldSpaceSpringReveal>().SetVisible(true);
        hero.TalkingHead!.Talk("Is that a figure of speech?", SpeechBubble.SpeechBubbleStyle.Round, 6);
        _stage.Run(1);
        Assert.False(sign.GetComponentInChildren<KeptInSight>()!.AreaInView.Overlaps(hero.TalkingHead.SpeechBubble.AreaInView));
    }

    /// <summary>
    /// The speech is meant to last 6 s and the test takes 1.5 s, so the words must still be there
    /// once the menu has closed.
    /// </summary>
    [Fact]
    public void ASpeechIsHiddenWhileAPromotionIsOpenAndThenGoesOn()
    {
        var head = TowerRun.Hero().TalkingHead!;
        head.Talk("Is that a figure of speech?", SpeechBubble.SpeechBubbleStyle.Round, 6);
        _stage.Run(0.5f);
        Assert.True(IsShown());
        Promotions.Open(1);
        _stage.Run(0.5f);
        Assert.False(IsShown());
        UpgradeMenuContoller.Instance.CloseUpgradeMenus();
        _stage.Run(0.5f);
        Assert.True(IsShown());

        // Asks for the state in the hierarchy, so that text hidden by way of a parent counts as
        // hidden too.
        bool IsShown() => head.SpeechBubble.text.GameObject.ActiveInHierarchy;
    }

    /// <summary>
    /// Some staff announce an attack with words. Once they are knocked down, the attack no longer comes, so the words must disappear.
    /// </summary>
    [Theory]
    [InlineData(99, DamageType.Melee)]
    [InlineData(1, DamageType.Force)]
    public void ASpeakerWhoIsKnockedDownFallsSilent(float damage, DamageType type)
    {
        var speaker = Figures.Spawn(TowerRun.Hero().Position.X + 2, 0.2f, "clerk").RequireComponent<Unit>();
        _stage.Run(0.5f);
        speaker.TalkingHead!.Say("Off the red floor, please!");
        _stage.Run(0.3f);
        Assert.True(speaker.TalkingHead.SpeechBubble.GameObject.ActiveInHierarchy);

        // One row deals heavy damage and the other a single point of force; both must silence the
        // speaker. No frame runs before the check, so this has to happen within `TakeDamage`.
        speaker.Health.TakeDamage(new(null, damage, type, null));
        Assert.False(speaker.TalkingHead.IsTalking || speaker.TalkingHead.SpeechBubble.GameObject.ActiveInHierarchy);
    }

    [Fact]
    public void TheBubbleOfASpeakerOnTheGroundIsBesideAStandingHero()
    {
        var hero = TowerRun.Hero();
        var speaker = Figures.Spawn(hero.Position.X + 0.8f, hero.CurrentFloorHolder!.Bottom, "clerk").RequireComponent<Unit>();
        // The blow comes before the words, since being knocked down would silence a speech already
        // begun.
        speaker.Health.TakeDamage(new(null, 99, DamageType.Melee, null));
        speaker.TalkingHead!.Talk("We barely knew them.", SpeechBubble.SpeechBubbleStyle.Round, 6);
        _stage.Run(2);
        // Confirms that the speaker really lies lower than the hero; if he stood, the test would
        // not show the case it is about.
        Assert.True(speaker.HeadPosition.Y < hero.Position.Y, $"{speaker.HeadPosition} {hero.Position}");
        var area = speaker.TalkingHead.SpeechBubble.AreaInView;
        var inView = Camera.Main!.WorldToViewportPoint(hero.Position);
        // Only the horizontal extent is compared. A bubble high above the hero's head fails as
        // well, even if it covers nothing of him.
        Assert.False(area.XMin < inView.X && inView.X < area.XMax, "The bubble is above the hero, who seems to speak");
    }

    [Fact]
    public void AFallingSpeakersBubbleDoesNotCoverAnother()
    {
        // The second mouth is only 0.02 of the view higher than the first. That is too little for
        // two bubbles, yet it decides which one goes on top.
        var (first, second) = (Speak(0.5f), Speak(0.52f));
        _stage.Run(1);
        Assert.True(second.AreaInView.YMin > first.AreaInView.YMax);
        // The second bubble must now pass from above the first to below it. Each of the 60 frames
        // is checked, because an overlap on the way would be missed by looking only at the end.
        second.followObject = PlaceInView(0.25f);
        for (var i = 0; i < 60; i++)
        {
            _stage.Frame();
            Assert.False(first.AreaInView.Overlaps(second.AreaInView), $"{first.AreaInView} covers {second.AreaInView}");
        }
        Assert.True(second.AreaInView.YMax < first.AreaInView.YMin);

        static SpeechBubble Speak(float y)
        {
            var speaker = Figures.Spawn(TowerRun.Hero().Position.X + 2, 0.2f, "clerk").RequireComponent<Unit>();
            var bubble = speaker.Movement.TalkingHead!.SpeechBubble;
            // The bubble follows this object instead of the speaker's mouth, so the test alone
            // decides its height.
            bubble.followObject = PlaceInView(y);
            bubble.Talk("Is that a figure of speech?", SpeechBubble.SpeechBubbleStyle.Round, 6);
            return bubble;
        }

        // Both objects share the middle column of the view and the same depth, so the bubbles
        // compete for the same space.
        static Transform PlaceInView(float y) =>
            new GameObject("Mouth") { Transform = { Position = Camera.Main!.ViewportToWorldPoint(new(0.5f, y, 13)) } }.Transform;
    }

    /// <summary>What a boss holds shows which blow comes next, so players must see both the hands and the face.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void ABubbleBesideABossHidesNeitherItsFaceNorItsHands(int side)
    {
        var camera = Camera.Main!;
        var hero = TowerRun.Hero();
        var boss = Figures.Spawn(0, 0, "the-plant").RequireComponent<Unit>();
        // A boss that acted could walk off and take the face and hands out of the tested place.
        boss.AI!.Enabled = false;
        TowerRun.Put(boss.Movement, new(hero.Position.X + side * 1.1f, hero.CurrentFloorHolder!.Bottom, 0));
        hero.TalkingHead!.Talk("I used to water you.", SpeechBubble.SpeechBubbleStyle.Round, 6);
        _stage.Run(1.5f);
        var covered = hero.TalkingHead.SpeechBubble.AreaInView;
        foreach (var reach in new[] { 0, 0.8f })
        {
            // The boss stands at `side` * 1.1 from the hero, so `-side` points back at him. The
            // two points are the face and a spot 0.8 nearer to the hero, where a hand may reach.
            var place = camera.WorldToViewportPoint(boss.HeadPosition + new Vector3(-side * reach, 0.3f, 0));
            Assert.False(covered.Contains(new(place.X, place.Y)), $"{place} lies behind {covered}");
        }
    }

    /// <summary>
    /// If a hero's speech bubble were completely above the ceiling, the boss on the next storey would seem to be the speaker.
    /// </summary>
    [Fact]
    public void ABubbleUnderABossBeginsBelowTheCeiling()
    {
        var camera = Camera.Main!;
        var hero = TowerRun.Hero();
        var ceiling = hero.CurrentFloorHolder!.Bottom + FloorHolder.StoreyHeight;
        var boss = Figures.Spawn(0, 0, "head-of-lunch").RequireComponent<Unit>();
        boss.AI!.Enabled = false;
        // The ceiling of the hero's storey is the floor on which the boss stands, almost directly
        // above the hero.
        TowerRun.Put(boss.Movement, new(hero.Position.X + 0.5f, ceiling, 0));
        hero.TalkingHead!.Talk("One more thing!", SpeechBubble.SpeechBubbleStyle.Round, 6);
        _stage.Run(1.5f);
        // Viewport Y grows upwards, so only the lower edge of the bubble has to be under the
        // ceiling; the rest may rise past it.
        Assert.True(hero.TalkingHead.SpeechBubble.AreaInView.YMin < camera.WorldToViewportPoint(new(hero.Position.X, ceiling)).Y);
    }

    private static StoryMomentEventAction Switch(EActionType type, bool yesOrNo) => new() { actionType = type, yesOrNo = yesOrNo };

    /// <summary>
    /// The line lasts 30 s, longer than any test here waits, so it never runs out by itself during
    /// a test. Its key is taken from an existing narration, so that there is text to show.
    /// </summary>
    private static StoryMomentEventAction Line(EStoryCharacterTag speaker) => new()
    {
        actionType = EActionType.speechBubble,
        character = speaker,
        textKey = Assets.Find<NarrationObject>("Contract")!.narrationKey,
        duration = 30,
    };

    /// <summary>
    /// Makes an event with one trigger and one action. The delay counts from the moment that `type`
    /// names.
    /// </summary>
    private static StoryMomentEvent After(float delay, ETriggerType type, StoryMomentEventAction action) =>
        new() { triggers = [new() { triggerType = type, delay = delay }], actions = [action] };

    private static void Play(params List<StoryMomentEvent> events)
    {
        var sequence = DataAsset.Create<StoryMomentSequence>("Trial");
        sequence.events = events;
        // The events were put into the list directly, so the ids and guids of their triggers have
        // to be brought up to date before the sequence is played.
        sequence.UpdateAutoVars();
        Story.PlayStorySequence(sequence, savePreviousSequence: true);
    }

    /// <summary>
    /// Call this before `Play`, since actions look for their character by its tag. The short run
    /// lets the game take notice of the new clerk and the tag added to him.
    /// </summary>
    private Unit SpawnTagged(EStoryCharacterTag tag)
    {
        var clerk = Figures.Spawn(x: 0, TowerRun.Floors[0].Bottom, "clerk");
        clerk.AddComponent<StoryCharacterTag>().assignedTag = tag;
        _stage.Run(0.2f);
        return clerk.RequireComponent<Unit>();
    }

    /// <summary>
    /// The limit of 1 s is deliberately far below the 30 s of a `Line`, so a line that merely runs
    /// out cannot pass for an ended sequence.
    /// </summary>
    private void AwaitEnd() => Assert.True(_stage.RunUntil(() => !StoryMomentController.PlayingSequence, 1), "The sequence does not end");
}
