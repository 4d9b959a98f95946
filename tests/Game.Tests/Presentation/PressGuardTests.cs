/*
 * Checks when a press counts on a page that has just opened, by driving the game with simulated
 * input over measured stretches of game time. Three theories run over one table, which pairs a
 * page's name with the steps that lead to it and a check that something was chosen; the other
 * tests work on the question panel or the board's text field directly. A non-null selection in
 * MenuHands is taken as the sign that a page is open. The checks read static game state, so they
 * mean something only after the page has opened in the same test.
 */
using CornerOffice.Tests.Flow;

namespace CornerOffice.Tests;

/// <summary>Each kind of page ignores a player who is still hammering when it opens, and reacts to everybody else.</summary>
public sealed class PressGuardTests : GameTest
{
    /// <summary>For each kind of page: what happens until it is about to open, and whether a player has chosen anything on it.</summary>
    private static readonly Dictionary<string, (Action<Stage> lead, Func<bool> isChosen)> _pages = new()
    {
        ["cards"] = (stage =>
        {
            TowerRun.Begin(stage.Run);
            Promotions.Open(1);
        }, static () => RunProgress.Current.PicksMade > 0),
        ["salary"] = (static stage => LoadScene(stage, "career"), static () => Scenes.FindFirst<SalaryScreen>()!.IsDecided),
        ["career"] = (static stage =>
        {
            LoadScene(stage, "career");
            new MenuHands(stage, MenuDevice.Keyboard).Click("Exposure");
            // The salary row stops at this scene's first page, while this one clicks through it.
            // The old selection must be gone before the test goes on, or it would pass for the
            // opening of the next page.
            stage.WaitFor(static () => MenuHands.Selection == null, 1);
        }, static () => First.Abilities.HasArchetypeAssigned),
        ["review"] = (static stage =>
        {
            PlayedRun.UpTo(1);
            LoadScene(stage, "review");
        }, static () => MenuHands.Selection == null),
        ["board"] = (static stage =>
        {
            // With exactly one point, a single purchase brings the count to 0, which is what the
            // check looks for.
            GameSaveDataController.Current!.OwnedExpansionPoints = 1;
            LoadScene(stage, "board");
        }, static () => GameSaveDataController.Current!.OwnedExpansionPoints == 0),
        ["contract"] = (static stage =>
        {
            TowerRun.Begin(stage.Run, withStory: true);
            NarrationScreen.Instance.StartWithNewNarrative(Assets.Find<NarrationObject>("Contract")!);
        }, static () => MenuHands.Selection == null),
        ["question"] = (static _ => AreYouSurePanel.Instance.SetShowing(), static () => !AreYouSurePanel.Instance.IsShowing),
        ["pause menu"] = (static stage =>
        {
            TowerRun.Begin(stage.Run);
            stage.Hands.Tap(Key.Escape);
        }, static () => !PauseMenu.IsPaused),
    };

    /// <summary>
    /// Only the names become test data, and each theory looks up the delegates itself. A new entry
    /// in the table is thus covered by all three theories.
    /// </summary>
    public static TheoryData<string> Pages => [.. _pages.Keys];

    /// <summary>Five presses a second, from before the page opens until two seconds later.</summary>
    [Theory, MemberData(nameof(Pages))]
    public void HammeringThroughTheOpeningOfAPageChoosesNothing(string page)
    {
        var (lead, isChosen) = _pages[page];
        lead(Stage);
        // Presses for up to 20 s until the page opens. The check isn't asked yet, because
        // conditions such as "no selection" or "not paused" already hold before the page is there.
        for (var presses = 0; presses < 100 && MenuHands.Selection == null; presses++) Hammer();
        for (var presses = 0; presses < 10; presses++)
        {
            Hammer();
            Assert.False(isChosen());
        }

        void Hammer()
        {
            Stage.Hands.Tap(Key.Space);
            Stage.Run(0.2f);
        }
    }

    /// <summary>
    /// One tap after 0.6 quiet seconds must choose within 0.2 s. Asking the check just before the
    /// tap proves that the choice comes from the tap and not from the opening.
    /// </summary>
    [Theory, MemberData(nameof(Pages))]
    public void APressCountsSoonAfterThePageHasOpened(string page)
    {
        var (lead, isChosen) = _pages[page];
        lead(Stage);
        Stage.WaitFor(static () => MenuHands.Selection != null, 20);
        Stage.Run(0.6f);
        Assert.False(isChosen());
        Stage.Hands.Tap(Key.Space);
        Stage.WaitFor(isChosen, 0.2f);
    }

    /// <summary>The player holds a key to run, and jumps every 0.6 seconds.</summary>
    [Theory, MemberData(nameof(Pages))]
    public void APlayerWhoIsStillRunningWhenAPageOpensChoosesNothing(string page)
    {
        var (lead, isChosen) = _pages[page];
        lead(Stage);
        Stage.Hands.Hold(Key.D);
        for (var jumps = 0; jumps < 40 && MenuHands.Selection == null; jumps++) Jump();
        // The jumps are as far apart as the quiet time after which a lone press counts in the test
        // above. Here D is held throughout, so four jumps over 2.4 s must still choose nothing.
        for (var jumps = 0; jumps < 4; jumps++)
        {
            Jump();
            Assert.False(isChosen());
        }

        void Jump()
        {
            Stage.Hands.Tap(Key.Space);
            Stage.Run(0.6f);
        }
    }

    /// <summary>The player has run for some time without pressing anything else.</summary>
    [Fact]
    public void AJumpAtTheEndOfALongRunAnswersNoQuestion()
    {
        // D goes down two seconds before the question appears and stays down, so a guard that
        // looked only at recent presses would let the jump through.
        Stage.Hands.Hold(Key.D);
        Stage.Run(2);
        AreYouSurePanel.Instance.SetShowing();
        Stage.WaitFor(static () => MenuHands.Selection != null, 1);
        Stage.Run(0.6f);
        Stage.Hands.Tap(Key.Space);
        Stage.Run(0.2f);
        Assert.True(AreYouSurePanel.Instance.IsShowing);
    }

    /// <summary>The player moves the cursor until just before the press.</summary>
    [Fact]
    public void APlayerWhoKnowsThePageMovesTheCursorAndChoosesAtOnce()
    {
        AreYouSurePanel.Instance.SetShowing();
        Stage.WaitFor(static () => MenuHands.Selection != null, 1);
        Stage.Run(0.1f);
        // Four moves of 0.15 s each put the tap about 0.7 s after the opening and 0.05 s after the
        // last release. Unlike a key held since before the opening, these presses begin on the
        // page and must not delay the answer.
        for (var moves = 0; moves < 4; moves++)
        {
            Stage.Hands.Hold(Key.D);
            Stage.Run(0.1f);
            Stage.Hands.Release(Key.D);
            Stage.Run(0.05f);
        }
        Stage.Hands.Tap(Key.Space);
        Stage.WaitFor(static () => !AreYouSurePanel.Instance.IsShowing, 0.2f);
    }

    /// <summary>
    /// The stick is pushed before the question opens and never let go. An input without end may
    /// delay the answer, but after two seconds a key press must get through.
    /// </summary>
    [Fact]
    public void APadThatLiesOnItsStickKeepsNobodyFromAnswering()
    {
        Stage.Hands.PushLeftStick(Stage.Hands.Attach(), new(1, 0));
        Stage.Run(2);
        AreYouSurePanel.Instance.SetShowing();
        Stage.Run(2);
        Stage.Hands.Tap(Key.Space);
        Stage.WaitFor(static () => !AreYouSurePanel.Instance.IsShowing, 0.2f);
    }

    /// <summary>
    /// The first row is an impatient player, whose second press counts. The others never pause, and don't know that they should.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0.22f, false, 0.6f)]
    [InlineData(0.3f, 0.05f, false, 2.8f)]
    [InlineData(1, 0.05f, true, 3.1f)]
    public void NobodyIsIgnoredForLong(float secondsBetweenPresses, float secondsHeld, bool isSteering, float maxSeconds)
    {
        AreYouSurePanel.Instance.SetShowing();
        Stage.WaitFor(static () => MenuHands.Selection != null, 1);
        var opened = Time.RealNow;
        if (isSteering) Stage.Hands.Hold(Key.W);
        while (AreYouSurePanel.Instance.IsShowing)
        {
            // The time is checked before each press, so maxSeconds limits when the last one may
            // start, and it also ends the loop if no press ever counts. In the first row presses
            // start at 0 and 0.5 s; if the second didn't close the panel, the next check at 1 s
            // would exceed 0.6 and fail.
            Assert.InRange(Time.RealNow - opened, 0, maxSeconds);
            Stage.Hands.Hold(Key.Space);
            Stage.Run(secondsHeld);
            Stage.Hands.Release(Key.Space);
            // The interval runs from press to press, so the pause is what the hold leaves over:
            // 0.5 - 0.22 = 0.28 s.
            Stage.Run(secondsBetweenPresses - secondsHeld);
        }
    }

    /// <summary>The cursor moves to yes and back, but no press counts for two seconds.</summary>
    [Fact]
    public void HammeringOnSeveralKeysAnswersNoQuestion()
    {
        AreYouSurePanel.Instance.SetShowing();
        Key[] keys = [Key.Space, Key.A, Key.D, Key.J, Key.A, Key.E, Key.W, Key.A];
        for (var presses = 0; presses < 10; presses++)
        {
            // The test doesn't wait for a selection, so the hammering already covers the opening.
            // After eight keys the sequence starts again with Space and A.
            Stage.Hands.Tap(keys[presses % keys.Length]);
            Stage.Run(0.2f);
            Assert.True(AreYouSurePanel.Instance.IsShowing);
        }
    }

    /// <summary>The stock exchange asks for a company's name. The letters come as fast as the game draws pictures.</summary>
    [Fact]
    public void HammeringWritesNoNameButThenEveryLetterCounts()
    {
        GameSaveDataController.Current!.StockMarketUnlocked = true;
        LoadScene(Stage, "board");
        for (var presses = 0; presses < 15; presses++)
        {
            Write('e');
            Stage.Hands.Tap(Key.Return);
            Stage.Run(0.2f);
            Assert.Equal("", Scenes.FindFirst<TextField>()!.Value);
        }

        // The same 0.6 s pause as in the tests above ends the hammering, and from then on no
        // letter may be lost.
        Stage.Run(0.6f);
        foreach (var letter in "Robin") Write(letter);
        Assert.Equal("Robin", Scenes.FindFirst<TextField>()!.Value);

        // Sends the letter both as text and as a key press, like a real keyboard. Parsing ignores
        // case, so 'R' gives Key.R. The single frame makes the letters arrive one per picture.
        void Write(char letter)
        {
            Stage.Hands.Type($"{letter}");
            Stage.Hands.Tap(Enum.Parse<Key>($"{letter}", ignoreCase: true));
            Stage.Frame();
        }
    }

    /// <summary>
    /// Sets the level and a single player before the load, then returns once the scene is active.
    /// Its page may not have a selection by then, so tests wait or keep pressing until it has.
    /// </summary>
    private static void LoadScene(Stage stage, string scene)
    {
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(1, autoSpawnVontel: false);
        SceneController.LoadScene(scene);
        stage.WaitFor(() => Scenes.Active.Name == scene, 5);
    }
}
