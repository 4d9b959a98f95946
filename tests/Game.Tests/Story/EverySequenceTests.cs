/*
 * Plays story sequences in the places where they occur, and checks that they end, are saved and
 * give control back. StoryRun.Begin brings the players to a sequence, and Watch then follows it
 * frame by frame: it notes the sequences played and the lines heard, answers the narrations and
 * causes mishaps. _played, _heard and _troubled collect what Watch saw, and the tests compare them
 * with the table of stories afterwards. Other tests cover the endings, the fight between heroes
 * after a shared victory, and what a story changes in town.
 */
namespace CornerOffice.Tests.Story;

/// <summary>Tests of the main story's sequences, each played where players meet it.</summary>
public sealed class EverySequenceTests : IDisposable
{
    private const float LongestSeconds = 60;

    private readonly Stage _stage = new();
    private readonly List<string> _played = [];
    private readonly HashSet<string> _heard = [];
    private readonly HashSet<string> _troubled = [];

    /// <summary>
    /// The values are powers of two, so one case can combine several: Pause, SpeakerDies and
    /// PlayerLeaves together are 1 + 2 + 8 = 11.
    /// </summary>
    [Flags]
    public enum Mishap
    {
        None = 0,
        Pause = 1,
        SpeakerDies = 2,
        SpeakerIsRemoved = 4,
        PlayerLeaves = 8,
    }

    /// <summary>
    /// For each story: the sequence with which it begins, the choices in its narrations, and all sequences that are played.
    /// </summary>
    private static readonly (string start, int[] answers, string[] played)[] _stories =
    [
        ("Vacancy", [], ["Vacancy"]),
        ("Branches", [], ["Branches"]),
        ("Picket", [0], ["Picket", "Leaflet"]),
        ("Interview", [], ["Interview"]),
        ("Sign In", [], ["Sign In"]),
        ("It Is A Plant", [], ["It Is A Plant"]),
        ("Two Minutes", [], ["Two Minutes"]),
        ("Book Club", [], ["Book Club"]),
        ("Trust Fall", [], ["Trust Fall"]),
        ("The Board", [0], ["The Board", "The Terms", "Signed"]),
        ("The Request", [1, 1], ["The Request", "The Terms", "Refused"]),
        ("The View", [1, 0, 0], ["The View"]),
        ("Clock Out", [], ["Clock Out"]),
    ];

    /// <summary>
    /// Gives three cases for each of the 13 stories, and three more for mishaps that suit one
    /// sequence, 42 in all. A new entry in the table of stories gets its three cases without
    /// further work.
    /// </summary>
    public static TheoryData<string, int, Mishap> Cases
    {
        get
        {
            TheoryData<string, int, Mishap> cases = new()
            {
                { "Sign In", 1, Mishap.SpeakerIsRemoved },
                { "Two Minutes", 2, Mishap.PlayerLeaves },
                { "The Board", 2, Mishap.PlayerLeaves },
            };
            foreach (var (start, _, _) in _stories)
            {
                cases.Add(start, 1, Mishap.None);
                cases.Add(start, 2, Mishap.None);
                cases.Add(start, 4, Mishap.Pause | Mishap.SpeakerDies | Mishap.PlayerLeaves);
            }
            return cases;
        }
    }

    public void Dispose() => _stage.End();

    /// <summary>
    /// A single player reads English, and several read Chinese. If several players have won, the sequence One Chair comes first. A mishap
    /// happens in each sequence, as soon as somebody speaks or a narration offers choices. The Request has neither, so there it happens at
    /// once.
    /// </summary>
    [Theory, MemberData(nameof(Cases))]
    public void AStorySequenceEndsAndReturnsControl(string start, int players, Mishap mishap)
    {
        var (_, answers, expected) = _stories.Single(story => story.start == start);
        // The speaker is the boss of the top floor. His death always means victory, even in the middle of the sequence.
        if (start == "Two Minutes" && mishap.HasFlag(Mishap.SpeakerDies))
            (answers, expected) = ([0], [start, "One Chair", "The Board", "The Terms", "Signed"]);
        if (players > 1) Texts.Language = _stage.SystemLanguage = Texts.Languages[1];
        StoryRun.Begin(start, _stage.Run, players);
        // Kept from before the sequence, so that the end can show whether the camera has zoomed
        // back.
        var fieldOfView = Camera.Main!.FieldOfView;
        // This must be read before the sequence plays, because it tells whether One Chair comes
        // first. In Two Minutes the speaker's death brings the victory later, so there One Chair
        // is part of the expected list itself.
        var isVictory = VictoryScreen.IsWon;

        Watch(new(answers), mishap);

        // The Board with two players must give One Chair, The Board, The Terms, Signed; with one
        // player it starts at The Board.
        Assert.Equal(isVictory && players > 1 ? ["One Chair", .. expected] : expected, _played);
        // A mishap can cut lines off, so the text is compared only without one. Otherwise the test
        // makes sure that the mishap really struck in each sequence. Both sides are sorted because
        // a set keeps no order.
        if (mishap == Mishap.None) Assert.Empty(_played.SelectMany(LinesOf).Except(_heard));
        else Assert.Equal(_played.Order(), _troubled.Order());
        // The interviewer's death ends the scene, and the sequence with it.
        var hasLeftScene = !StoryMomentController.HasInstance;
        if (hasLeftScene) _stage.WaitFor(() => Scenes.Active.Name == "career", 3);
        // Input must be free again on both paths, so this comes before the early return.
        Assert.All(PlayerManager.AllPlayers, player => Assert.False(player.Input.InputPaused));
        if (hasLeftScene) return;
        Assert.False(LevelManager.FriendlyFire || StoryMomentController.HoldsEnemies || NarrationScreen.Instance.IsShowing);
        AssertSaved();
        Assert.Equal(isVictory || expected.Contains("Signed") || start == "Clock Out", LevelManager.Instance.IsEnding);
        // An ending counts as won unless the contract was refused, and so Clock Out counts as won
        // too.
        if (LevelManager.Instance.IsEnding) Assert.Equal(!_played.Contains("Refused"), LevelManager.Instance.IsWon);
        else AssertPlayGoesOn(fieldOfView);
    }

    /// <summary>
    /// Two sequences aren't among the stories: One Chair is played first if several heroes survive a victory, and Return Visit is tested
    /// with the town.
    /// </summary>
    [Fact]
    public void TheseTestsCoverEverySequenceOfTheMainStory()
    {
        // Sequences without conditions are passed over. One that is added with conditions makes
        // this test fail until a story plays it or it joins the two exceptions.
        var listed = GameSettings.StorySequenceSettings.AllStorySequences.Where(sequence => sequence.conditions.Count > 0);
        Assert.Empty(listed.Select(sequence => sequence.Name)
            .Except(_stories.SelectMany(story => story.played)).Except(["One Chair", "Return Visit"]));
    }

    [Theory]
    [InlineData(new[] { 1, 0 }, true)]
    [InlineData(new[] { 1, 1 }, false)]
    public void OnlySigningTheContractWinsAndOpensTheNextDifficulty(int[] answers, bool isSigned)
    {
        StoryRun.Begin("The Request", _stage.Run, players: 1);
        // The wins are compared as a difference, because the way to the sequence may already have
        // counted some.
        var winsBefore = StoryRun.Tower.TimesCompleted;
        Watch(new(answers), Mishap.None);

        var save = Saves.Load();
        // One number serves three checks: signing adds a win, raises the minimum wage to 1 and
        // leaves one forced expansion, while refusing gives 0 for all three.
        var gain = isSigned ? 1 : 0;
        Assert.Equal((winsBefore + gain, gain), (StoryRun.Tower.TimesCompleted, StoryRun.Tower.MinimumWage));
        Assert.Equal((isSigned, !isSigned), (save.StockMarketUnlocked, StoryRun.Tower.HasRejectedThisRunRequest()));
        Assert.Equal(gain, StoryRun.Tower.GetForcedExpansionsNotOwned().Count);
    }

    [Theory]
    [InlineData("The Board", 0, 0)]
    [InlineData("The View", 3, 1)]
    public void OnlyTheSurvivorOfTheLastFightAnswers(string sequence, int wins, int fallen)
    {
        StoryRun.RideTo(_stage.Run, players: 2, wins, static kind => kind.isVictoryFloor, "Two Minutes");
        // The hero falls before the boss, so exactly one player is left to answer when the story
        // begins.
        TowerRun.Fell(TowerRun.Hero(fallen).Unit);
        TowerRun.Fell(TowerRun.StaffOn(TowerRun.Hero(1 - fallen).CurrentFloorHolder!).Find(static unit => unit.IsBoss)!);
        _stage.WaitFor(() => StoryRun.Playing == sequence, 1);
        _stage.WaitFor(static () => StoryRun.Choices.Length > 0, 60);

        // The fallen player must have nothing selected. For fallen = 0 the expected list is true,
        // false.
        Assert.Equal(
            [fallen == 0, fallen == 1], PlayerManager.AllPlayers.Select(static player => player.UIController.CurrentSelection == null));

        // The key that calls elevators can answer, too. It is ignored while the player still presses it as quickly as in the fight.
        Key[] use = [Key.E, Key.M];
        for (var press = 0; press < 6; press++) Press(use[1 - fallen], secondsAfter: 0.25f);
        // The survivor's key now rests for about 0.25 + 0.4 + 0.1 = 0.75 s before the press that
        // counts. The fallen player's press in between must not answer, and the check after it
        // also shows that the six quick presses were ignored.
        _stage.Run(0.4f);
        Press(use[fallen], secondsAfter: 0.1f);
        Assert.NotEmpty(StoryRun.Choices);
        Press(use[1 - fallen], secondsAfter: 0.1f);
        Assert.Empty(StoryRun.Choices);

        void Press(Key key, float secondsAfter)
        {
            _stage.Hands.Tap(key);
            _stage.Run(secondsAfter);
        }
    }

    /// <summary>
    /// After a victory of several players, their heroes fight each other until one is left. Before that, all of them are healed.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void AfterASharedVictoryHeroesFightEachOtherWithFullHealth(int winner)
    {
        StoryRun.Begin("The Board", _stage.Run, players: 2);
        var (stronger, weaker) = (TowerRun.Hero(winner), TowerRun.Hero(1 - winner));
        // Both start low and with different health, so equal full bars can come only from healing.
        stronger.Health.SetCurrentHealth(1);
        weaker.Health.SetCurrentHealth(2);
        _stage.WaitFor(static () => LevelManager.FriendlyFire, 10);
        Assert.Equal((1, 1), (stronger.Health.NormalizedHealth, weaker.Health.NormalizedHealth));

        // Only the winner gets input. The other hero is left without any, which decides who wins.
        var keys = PlayerManager.GetPlayer(winner)!.Input.ControlSet.CurrentKeyboardMapping!;
        _stage.WaitFor(() =>
        {
            Press(EControl.Left, weaker.Position.X < stronger.Position.X);
            Press(EControl.Right, weaker.Position.X > stronger.Position.X);
            // The button is down for 0.1 s and up for 0.1 s, because a button held down would be a
            // single press.
            Press(EControl.Primary, Time.Now % 0.2f < 0.1f);
            return !weaker.Health.IsAlive;
        }, 15);

        // Called in every frame, so a key is let go as soon as its condition fails, for example
        // when the heroes have changed sides.
        void Press(EControl control, bool isHeld)
        {
            if (isHeld) _stage.Hands.Hold(keys.For(control)[0]);
            else _stage.Hands.Release(keys.For(control)[0]);
        }
    }

    /// <summary>On the floor below, nobody could reach the hero, and the story would wait for ever.</summary>
    [Fact]
    public void AHeroWhoFellThroughTheTopFloorComesBackToFightForTheChair()
    {
        StoryRun.Begin("The View", _stage.Run, players: 2);
        // The floor is looked up before the hero is moved. It is the height that he must regain.
        var (hero, top) = (TowerRun.Hero(1), TowerRun.Hero().CurrentFloorHolder!);
        TowerRun.Put(hero, new(2, top.Bottom - FloorHolder.StoreyHeight));
        _stage.WaitFor(static () => LevelManager.FriendlyFire, 10);
        _stage.WaitFor(() => hero.Position.Y > top.Bottom, 1);
    }

    /// <summary>The last two fall together. One of them speaks for the winner, and not the hero who fell before them.</summary>
    [Fact]
    public void ABrawlWithoutASurvivorStillLeadsToTheContract()
    {
        StoryRun.Begin("The Board", _stage.Run, players: 3);
        _stage.WaitFor(() => LevelManager.FriendlyFire, 10);
        TowerRun.Fell(TowerRun.Hero(0).Unit);
        // The first hero falls a second earlier. The other two then fall with no frame in between,
        // so neither outlives the other.
        _stage.Run(1);
        foreach (var player in new[] { 1, 2 }) TowerRun.Fell(TowerRun.Hero(player).Unit);
        // Each tag must lead to exactly one character. A tag that still pointed to the first hero
        // would let the wrong one speak.
        foreach (var tag in new[] { EStoryCharacterTag.AnyPlayer, EStoryCharacterTag.Player1, EStoryCharacterTag.Player2 })
            Assert.NotSame(TowerRun.Hero(0), Assert.Single(StoryMomentController.GetCharactersInScene(tag)).AssociatedCharacter);
        var roof = TowerRun.Hero().Position.Y;

        Watch(new([0]), Mishap.None);

        Assert.True(LevelManager.Instance.IsWon);
        Assert.All(Scenes.FindAll<ShareholderGod>(), god => Assert.True(god.FinishedRising && god.Transform.Position.Y > roof));
    }

    /// <summary>The winner may die together with the last boss. Then the body still speaks, and is still in the last picture.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheEndingShowsTheWinnerUntilTheScreenTurnsBlack(bool fallsWithBoss)
    {
        StoryRun.Begin("The View", _stage.Run, players: 1);
        // He falls before the first frame of Watch, so the whole sequence has to be spoken by a
        // body.
        if (fallsWithBoss) TowerRun.Fell(TowerRun.Hero().Unit);
        Watch(new([1, 0, 0]), Mishap.None);
        Assert.Empty(LinesOf("The View").Except(_heard));

        _stage.WaitFor(static () => ScreenTransitionOverlay.Instance.IsBlackScreen, 10);
        // Viewport coordinates run from 0 to 1 across the screen, so the head must be at least 2%
        // away from each edge. It is measured when the screen has just turned black, which is the
        // last picture that players see.
        var seenAt = Camera.Main!.WorldToViewportPoint(PlayerManager.MainHead!.Position);
        Assert.True(seenAt is { X: > 0.02f and < 0.98f, Y: > 0.02f and < 0.98f }, $"The winner is at {seenAt}");
    }

    [Fact]
    public void AShareholderWhoIsToldToTalkThrowsItsHeadBack()
    {
        StoryRun.Begin("The Request", _stage.Run, players: 1);
        // The wait brings the scene to the choices, where the shareholder is present and its head
        // can be measured before it talks.
        _stage.WaitFor(static () => StoryRun.Choices.Length > 0, 15);
        var shareholder = Scenes.FindFirst<ShareholderGod>()!;
        var mouth = shareholder.GetComponentInChildren<TalkingHead>()!;
        var head = mouth.GetComponentInParent<Rigidbody>()!;
        var gaze = head.Transform.Forward.Y;

        shareholder.Talk("More.");
        _stage.Run(0.12f);

        Assert.True(mouth.IsTalking);
        // The forward direction gains height when the head tips back, so the difference must be
        // positive.
        Assert.InRange(head.Transform.Forward.Y - gaze, 0.01f, 1);
    }

    [Theory]
    [InlineData("Branches", "Branches", new int[0])]
    [InlineData("Picket", "Union", new[] { 0 })]
    public void ABuildingFromAStoryStandsAtTheNextVisitToTown(string sequence, string building, int[] answers)
    {
        StoryRun.Begin(sequence, _stage.Run, players: 1);
        _stage.Run(0.1f);
        // The building must be missing first, or finding it later would prove nothing.
        Assert.DoesNotContain(Scenes.FindAll<StoryHideGameObject>(), shown => shown.Name == building);
        Watch(new(answers), Mishap.None);

        SceneController.LoadScene("town");
        _stage.Run(0.5f);
        Assert.Contains(Scenes.FindAll<StoryHideGameObject>(), shown => shown.Name == building);
        // The sequence has been watched, so the new visit must not start it again.
        Assert.NotEqual(sequence, StoryRun.Playing);
    }

    /// <summary>
    /// Gives the texts that a sequence should show, in the language set at the time of the call.
    /// Actions without a text are left out.
    /// </summary>
    private static IEnumerable<string> LinesOf(string sequence) => StoryRun.Sequence(sequence).events.SelectMany(beat => beat.actions)
        .Where(action => !action.textKey.IsEmpty).Select(action => action.textKey.Localise());

    /// <summary>
    /// One unit of tolerance in each direction keeps rounding in the layout from counting as cut
    /// text.
    /// </summary>
    private static bool Fits(Text text) =>
        text.MeasuredSize.X <= text.RectTransform.Rect.Width + 1 && text.MeasuredSize.Y <= text.RectTransform.Rect.Height + 1;

    /// <summary>
    /// Follows the story until no sequence is playing, and needs one to be playing at the start.
    /// Within a turn the order matters: a new sequence is noted first, then a frame runs, and the
    /// mishap, the brawl and the answer follow what that frame showed. The answers must match the
    /// choices exactly: too few make Dequeue throw, and left-over ones fail the last check.
    /// </summary>
    private void Watch(Queue<int> answers, Mishap mishap)
    {
        var end = Time.RealNow + LongestSeconds;
        string[] lines = [];
        do
        {
            Assert.True(Time.RealNow < end, $"{StoryRun.Playing} does not end");
            // A sequence is noted when it differs from the last one, so one that runs for many
            // frames is entered once.
            if (StoryRun.Playing is { } playing && _played.LastOrDefault() != playing)
            {
                _played.Add(playing);
                lines = [.. LinesOf(playing)];
            }
            _stage.Frame();
            ReadBubbles();
            AssertStaffAreHeld();
            var isUnderWay = _heard.Overlaps(lines) || StoryRun.Choices.Length > 0 || _played[^1] == "The Request";
            // Add comes last on purpose. It returns true only the first time, which limits the
            // mishap to one for each sequence, and asking it earlier would mark a sequence that is
            // not yet under way.
            if (mishap != Mishap.None && isUnderWay && _troubled.Add(_played[^1])) Cause(mishap);
            // The heroes' fight would hold up the story, since nobody here plays it out.
            if (LevelManager.FriendlyFire) StoryRun.SettleBrawl();
            if (StoryRun.Choices.Length > 0) Answer(answers.Dequeue());
        }
        while (StoryMomentController.PlayingSequence);
        Assert.Empty(answers);
    }

    /// <summary>Checks that every speech bubble is completely on the screen, and notes its text.</summary>
    private void ReadBubbles()
    {
        foreach (var bubble in StoryRun.Bubbles)
        {
            var area = bubble.AreaInView;
            Assert.True(area is { XMin: >= 0, YMin: >= 0, XMax: <= 1, YMax: <= 1 }, $"{bubble.text.Text} is at {area}");
            // The position is checked for all bubbles, but a text counts as heard only while it is
            // really shown.
            if (bubble.text.GameObject.ActiveInHierarchy) _heard.Add(bubble.text.Text);
        }
    }

    private void Answer(int choice)
    {
        // The texts are measured before choosing, because the choice moves the narration on.
        foreach (var text in NarrationScreen.Instance.GetComponentsInChildren<Text>())
            Assert.True(Fits(text), $"`{text.Value}` is cut");
        StoryRun.Choose(choice);
    }

    private void Cause(Mishap mishap)
    {
        // Without bubbles this is null, as in The Request, and then nobody is struck.
        var bubble = StoryRun.Bubbles.MaxBy(static shown => shown.time);
        // The pause comes first, because it compares the bubble's time before and after, and a
        // struck speaker could disturb that.
        if (mishap.HasFlag(Mishap.Pause)) PauseAndResume(bubble);
        if (bubble != null) Strike(bubble.followObject!, mishap);
        // The last player has to stay, or nobody would be left to finish the story.
        if (mishap.HasFlag(Mishap.PlayerLeaves) && PlayerManager.PlayerCount > 1) PlayerManager.Instance.RemovePlayer(PlayerManager.Main!);
    }

    /// <summary>Lets a mishap happen to the speaker. A shareholder cannot die, so its head is switched off for a moment.</summary>
    private void Strike(Transform head, Mishap mishap)
    {
        if (mishap.HasFlag(Mishap.SpeakerIsRemoved)) EngineObject.Destroy(head.RequireComponentInParent<Unit>().GameObject);
        if (!mishap.HasFlag(Mishap.SpeakerDies)) return;
        // A shareholder's head has no Unit above it, which is how the two kinds of speaker are
        // told apart.
        if (head.GetComponentInParent<Unit>() is { } speaker)
        {
            TowerRun.Fell(speaker);
            return;
        }
        head.GameObject.SetActive(false);
        _stage.Frame();
        head.GameObject.SetActive(true);
    }

    private void PauseAndResume(SpeechBubble? bubble)
    {
        PressPause();
        // Read once the pause is on, so that the frames of the key press do not count. Three
        // seconds later the same sequence must be playing and the bubble must not have aged.
        var before = (StoryRun.Playing, bubble?.time);
        _stage.Run(3);
        Assert.True(PauseMenu.IsPaused);
        Assert.Equal(before, (StoryRun.Playing, bubble?.time));
        PressPause();
        Assert.False(PauseMenu.IsPaused);
    }

    /// <summary>
    /// The key is held for a moment and then released with time to spare, so that the game sees one
    /// complete press and the next call starts with the key up.
    /// </summary>
    private void PressPause()
    {
        var key = PlayerManager.Main!.Input.ControlSet.CurrentKeyboardMapping!.For(EControl.Pause)[0];
        _stage.Hands.Hold(key);
        _stage.Run(0.05f);
        _stage.Hands.Release(key);
        _stage.Run(0.1f);
    }

    /// <summary>
    /// Applies while the story holds enemies and a leading hero stands on a floor. Units of other
    /// factions may keep their AI running.
    /// </summary>
    private static void AssertStaffAreHeld()
    {
        if (StoryMomentController.HoldsEnemies && UnitManager.Instance.GetLeadingHero()?.Movement.CurrentFloorHolder is { } floor)
            Assert.DoesNotContain(TowerRun.StaffOn(floor), unit => unit.Faction == FactionType.Enemy && unit.AI!.Enabled);
    }

    private void AssertSaved()
    {
        var listed = GameSettings.StorySequenceSettings.AllStorySequences;
        var stored = Saves.Load().GetLevelData(LevelManager.Level!)!;
        // Works in both directions: listed sequences must be stored as watched, and those that
        // aren't in the list must not be.
        foreach (var sequence in _played.Select(StoryRun.Sequence))
            Assert.Equal(listed.Contains(sequence), stored.HasWatchedSequence(sequence));
    }

    /// <summary>
    /// Checks that the story has let go of the game: the camera is back in place with its earlier
    /// field of view, the main display is fully visible if there is one, and the staff on the
    /// hero's floor act again.
    /// </summary>
    private static void AssertPlayGoesOn(float fieldOfView)
    {
        Assert.Equal((Vector3.Zero, fieldOfView), (CameraManager.Instance.CameraAngleTransform!.LocalPosition, Camera.Main!.FieldOfView));
        if (MainUICanvas.HasInstance) Assert.Equal(1, MainUICanvas.Instance.mainGroup!.Alpha);
        if (UnitManager.Instance.GetLeadingHero()?.Movement.CurrentFloorHolder is { } floor)
            Assert.All(TowerRun.StaffOn(floor), unit => Assert.True(unit.AI!.Enabled));
    }
}
