/*
 * Checks the parts of the game that deal with the phone: adverts requested by panels, mail and
 * privacy on the title, translated labels, the jump button, the bonus chest and work queued by
 * other threads. xUnit creates the class anew for each test, so each has its own Stage and its own
 * list of calls, and Dispose ends the stage. The list is filled by PhoneActivity.Called from the
 * constructor on. Several tests build their objects by hand, set the fields, and then let frames
 * pass or switch the objects on.
 */
namespace CornerOffice.Tests.Port;

public sealed class PhoneServiceTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly List<string> _calls = [];

    public PhoneServiceTests() => PhoneActivity.Called += _calls.Add;

    public void Dispose() => _stage.End();

    /// <summary>
    /// Each text in <paramref name="expected"/> lists the advertisements that the panel requests when it is shown and hidden once. With
    /// <paramref name="skipsFirst"/>, the panel skips the first advertisement. The exception is <c>gameUI</c>: it is skipped
    /// <c>indexMax</c> + 1 times, which makes three here.
    /// </summary>
    [Theory]
    [InlineData("scene win", false, "OpenPlayScene OpenWin", "OpenPlayScene OpenWin")]
    [InlineData("scene win", true, "OpenWin", "OpenPlayScene OpenWin")]
    [InlineData("gameUI", true, "", "", "", "OpenGameUI")]
    [InlineData("homePage paus", false, "OpenPaus HomePage")]
    [InlineData("difficultySelect lose chapter quit set playerDeath", false,
        "PlayerDeath OpenSet OpenQuit OpenChapter OpenLose OpenDifficultySelect")]
    public void APanelAsksForItsAdvertsEachTimeItIsShownAndHidden(string switches, bool skipsFirst, params string[] expected)
    {
        var panel = new GameObject("Panel");
        // Switched off before the component is added, so that the fields below are set by the time
        // the panel is first shown.
        panel.SetActive(false);
        var placements = panel.AddComponent<JumpSceneOpenAD>();
        (placements.isOpen, placements.indexMax) = (skipsFirst, 2);
        // The words are names of public fields. GetField returns null for a misspelt one, and the
        // test then fails right here.
        foreach (var name in switches.Split(' ')) typeof(JumpSceneOpenAD).GetField(name)!.SetValue(placements, true);
        foreach (var calls in expected)
        {
            // Cleared in each round, so that each expected text covers one showing and one hiding.
            _calls.Clear();
            panel.SetActive(true);
            panel.SetActive(false);
            // Comparing the joined text checks the order and the number of the calls, too.
            Assert.Equal(calls, string.Join(' ', _calls));
        }
    }

    [Fact]
    public void TheTitleShowsMailAndPrivacyOnlyIfTheyAreSet()
    {
        Scenes.Load("persistent");
        _stage.RunUntil(static () => Scenes.Active.Name == "title", 5);
        _stage.Run(0.1f);
        Assert.Empty(Scenes.FindAll<ActivityItem>());

        var phone = PhoneActivity.Instance;
        (phone.mailbox, phone.mailDomain, phone.privacyPolicy.key) = ("12345", "@example.org", "Sheet1/Settings");
        // The title is loaded a second time, so that it is built with the settings that were empty
        // before.
        SceneController.LoadScene("title");
        _stage.Run(1);
        // Sorted by name, because the order in which the items are found doesn't matter.
        Assert.Equal(["Mail", "Privacy"], Scenes.FindAll<ActivityItem>().Select(static item => item.Name).Order());
        // The two parts are joined with nothing between them, so the domain has to bring its own
        // separator.
        Assert.Equal("Customer service: 12345@example.org", Scenes.FindFirst<EmailManager>()!.EmailNum.Value);

        new Thumbs(_stage).Tap("Privacy");
        Assert.True(PhoneActivity.IsShowingNotice);
        // Single with a value asks for exactly one such call and allows others beside it.
        Assert.Single(_calls, "Policy");
    }

    [Theory]
    [InlineData("English", "Leap", "Jump")]
    [InlineData("ChineseSimplified", "Leap", "跳跃")]
    [InlineData("English", "Unknown", "Unknown")]
    public void ALabelIsTranslatedByItsNameOrItsText(string language, string key, string words)
    {
        Texts.Language = language;
        // The first object has the key as its name and its text. The second is called Label, so
        // LocalText2 can find the key only in the text.
        var (named, worded) = (new GameObject(key).AddComponent<Text>(), new GameObject("Label").AddComponent<Text>());
        named.Value = worded.Value = key;
        named.GameObject.AddComponent<LocalText>();
        worded.GameObject.AddComponent<LocalText2>();
        // A key without a translation stays as it is, as the row with Unknown shows.
        Assert.Equal([words, words], [named.Value, worded.Value]);
    }

    [Fact]
    public void ALevelWithoutJumpingHasNoJumpButton()
    {
        AnnexRun.Begin(_stage.Run);
        new Thumbs(_stage).WakeControls();
        // The button still exists and can be found, but it is inactive.
        Assert.False(Thumbs.Button(MobileButton.MyEnum.Jump).GameObject.ActiveSelf);
    }

    [Fact]
    public void TheChestOpensForQuickTapsOnly()
    {
        var chest = new GameObject("Chest");
        chest.SetActive(false);
        var box = chest.AddComponent<CrazyBox>();
        (box.progressBar, box.bonusText) = (new GameObject("Bar").AddComponent<Image>(), new GameObject("Bonus").AddComponent<Text>());
        box.decrease = 0.5f;
        chest.SetActive(true);
        // The slow round has to come first: six taps 0.4 seconds apart must not open the chest,
        // and six taps 0.02 seconds apart must.
        foreach (var pause in (float[])[0.4f, 0.02f])
        {
            // In the second round, this checks that the slow taps of the first had no effect.
            Assert.Empty(_calls);
            for (var tap = 0; tap < 6; tap++)
            {
                box.Tap();
                _stage.Run(pause);
            }
        }
        Assert.Equal(["OpenChest"], _calls);
    }

    [Fact]
    public void TheChestAppearsOnlyIfItsCanvasHasATemplate()
    {
        var chests = new GameObject("Chests").AddComponent<CrazyBoxManager>();
        // No template fits this call, so no panel is made. Hiding must then cope with having
        // nothing to hide.
        chests.CreateCarzyBox_ver();
        chests.HideCarzyBox();
        Assert.Null(chests.carzyBoxPanel);

        chests.CreateCarzyBox_hor();
        // The panel has to be an active copy, not the template itself.
        Assert.True(chests.carzyBoxPanel!.ActiveInHierarchy && !chests.carzyBoxPanel.IsTemplate);
        chests.HideCarzyBox();
        Assert.False(chests.carzyBoxPanel.ActiveSelf);
    }

    [Fact]
    public void WorkQueuedByAnotherThreadRunsInTheNextFrame()
    {
        var loom = new GameObject("Loom").AddComponent<Loom>();
        var heard = new List<int>();
        EventCenter.Instance.Add<int>("Done", heard.Add);
        // Set only after the work is queued. Waiting for it makes sure that the frame below finds
        // the work, whichever thread is faster.
        using var queued = new System.Threading.ManualResetEventSlim();
        Loom.RunAsync(() =>
        {
            loom.QueueOnMainThread(static () => EventCenter.Instance.Trigger("Done", 7));
            queued.Set();
        });
        queued.Wait();
        // Queueing alone must not run the work. It waits for the main thread's frame.
        Assert.Empty(heard);
        _stage.Frame();
        // This is a new delegate, but delegates with the same target and method are equal, so it
        // removes the one added above. The 8 triggered next is therefore not heard.
        EventCenter.Instance.Remove<int>("Done", heard.Add);
        EventCenter.Instance.Trigger("Done", 8);
        Assert.Equal([7], heard);
    }
}
