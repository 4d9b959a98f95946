/*
 * Walks through the menus as a player would, with one simulated device at a time, and checks that
 * each page can be reached, used and left again. Tests start at the title or in a level, then
 * click controls by name through MenuHands. VisitEveryControl and WalkThroughSettings hold the
 * steps that the title and the pause menu share. A control's name is read from its parent object,
 * and the time scale tells whether the game is really paused.
 */
namespace CornerOffice.Tests;

/// <summary>Tests that the title, the pause menu and the settings can be used with a single device.</summary>
public sealed class MenuWalkTests : MenuTest
{
    /// <summary>
    /// The number of lines below the check boxes of the settings: resolution, HUD, deleting all progress, and going back.
    /// </summary>
    private const int LinesBelowTheBoxes = 4;

    public static readonly TheoryData<MenuDevice> Devices = [MenuDevice.Keyboard, MenuDevice.Pad, MenuDevice.Mouse];

    [Theory, MemberData(nameof(Devices))]
    public void TheTitleLeadsThroughTheSettingsAndBackIntoTheGame(MenuDevice device)
    {
        var hands = StartAtTitle(device);
        VisitEveryControl(hands, expected: 3);
        WalkThroughSettings(hands);

        var hero = Scenes.FindFirst<TitleMenu>()!.character;
        Assert.True(hero.IsBusyWorking(), "The hero does not sit on a chair");
        // The position is read before Play is clicked, as the check below measures how far the
        // hero has gone from the chair.
        var seat = hero.Position.X;
        hands.Click("Play");
        Stage.Run(2);
        Assert.True(hero.Position.X < seat - 2, "The hero does not leave to the left");
        AwaitScene("town");
    }

    [Theory, MemberData(nameof(Devices))]
    public void ThePauseMenuLeadsThroughTheSettingsAndBackToWork(MenuDevice device)
    {
        var hands = StartInLevel(device);
        hands.Press(EControl.Pause);
        VisitEveryControl(hands, expected: 4);
        WalkThroughSettings(hands);
        // Answering No must lead back to a menu that still stops time.
        hands.Click("Quit");
        hands.Click("No");
        Assert.Equal(0, Time.Scale);

        hands.Click("Resume");
        Assert.Equal(1, Time.Scale);
        Assert.Null(MenuHands.Selection);
        // Controls that stayed usable after Resume could still catch presses during play, so none
        // may be left.
        Assert.Empty(MenuHands.Usable());
    }

    /// <summary>
    /// A null scene starts at the title, where Quit works at once. In town, Quit needs a Yes, but
    /// going to town from the bare floor does not. Deleting all progress ends at the title.
    /// </summary>
    [Theory]
    [InlineData(null, new[] { "Quit" }, "quit")]
    [InlineData("town", new[] { "Quit", "Yes" }, "quit")]
    [InlineData("bare-floor", new[] { "Town" }, "town")]
    [InlineData("bare-floor", new[] { "Settings", "Delete", "Yes" }, "title")]
    public void EveryWayOutOfAMenuLeadsToItsSceneAndEndsThePause(string? pausedScene, string[] clicks, string reached)
    {
        var hands = pausedScene is null ? StartAtTitle() : StartInLevel(scene: pausedScene);
        hands.Press(EControl.Pause);
        foreach (var name in clicks) hands.Click(name);

        AwaitScene(reached);
        Assert.Equal(1, Time.Scale);
    }

    /// <summary>
    /// On a pad, the secondary button goes back as well. The final press uses Pause for every case,
    /// as it closes the menu itself and not a layer inside it.
    /// </summary>
    [Theory]
    [InlineData(MenuDevice.Keyboard, EControl.Pause)]
    [InlineData(MenuDevice.Pad, EControl.Pause)]
    [InlineData(MenuDevice.Pad, EControl.Secondary)]
    public void EachPressOfBackClosesOneLayer(MenuDevice device, EControl back)
    {
        var hands = StartInLevel(device);
        hands.Press(EControl.Pause);
        hands.Click("Settings");
        foreach (var (opener, inside) in new[] { ("Delete", "Yes"), ("Resolution", "Close List") })
        {
            hands.Click(opener);
            hands.WaitFor(inside);
            hands.Press(back);
            // Music is a control of the settings. Finding it shows that the press closed just the
            // question or the list, and not the settings behind it.
            hands.WaitFor("Music");
        }
        hands.Press(back);
        hands.WaitFor("Resume");
        hands.Press(EControl.Pause);
        Assert.False(PauseMenu.IsPaused);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void HammeringOnTheKeysNeverLeavesAMenuWithoutACursor(int seed)
    {
        var hands = StartInLevel();
        // The seed makes the sequence repeatable, so a failing case can be run again with the same
        // presses.
        var chance = new System.Random(seed);
        // Submit and Down are listed twice, so each is drawn in 2 of 6 cases and the cursor gets
        // deep into the menus.
        EControl[] presses = [EControl.Pause, EControl.Submit, EControl.Submit, EControl.Up, EControl.Down, EControl.Down];
        for (var round = 0; round < 60; round++)
        {
            for (var i = 0; i < 4; i++)
            {
                var press = presses[chance.Next(presses.Length)];
                if (press != EControl.Submit || !IsOnAWayOut) hands.Press(press);
                // Waits of 0 to 0.3 seconds let presses fall into the middle of opening and
                // closing pages.
                Stage.Run(chance.Next(4) * 0.1f);
            }
            Assert.Equal(PauseMenu.IsPaused, Time.Scale == 0);
            // While pages change, the cursor may be missing for a moment, so it gets 2 seconds to
            // settle on a usable control.
            if (PauseMenu.IsPaused) Stage.WaitFor(() => MenuHands.Selection is { IsInteractable: true }, 2);
        }
    }

    [Theory]
    [InlineData("title")]
    [InlineData("review")]
    public void PressingUpNeverReachesAButtonThatQuitsWithoutAsking(string scene)
    {
        var hands = StartAtTitle();
        if (scene != "title") SceneController.LoadScene(scene);
        AwaitScene(scene);
        Stage.Run(8);
        for (var press = 0; press < 4; press++) hands.Press(EControl.Up);
        Assert.NotEqual("Quit", hands.WaitForCursor().Transform.Parent!.Name);
    }

    [Fact]
    public void PlayCanBeClickedAsSoonAsTheSettingsAreGone()
    {
        var hands = StartAtTitle(MenuDevice.Mouse);
        // The place of Play is noted while the button is visible, so that the mouse can go
        // straight there later without looking for it.
        var play = hands.WaitFor("Play").RectTransform.ScreenRect.Center;
        hands.Click("Settings");
        hands.Click("Back");
        Stage.Run(0.3f);
        Stage.Hands.PointAt(play);
        Stage.Hands.Tap(MouseControl.LeftButton);
        Stage.Run(0.05f);
        // A click on Play disables the title menu.
        Assert.False(Scenes.FindFirst<TitleMenu>()!.mainGroup.Interactable);
    }

    /// <summary>
    /// Submit on these buttons would leave the level or confirm a question, and end the hammering
    /// early. Quit is not among them, because it asks first in a level. Without a selection, this
    /// is false.
    /// </summary>
    private static bool IsOnAWayOut => MenuHands.Selection?.Transform.Parent!.Name is "Town" or "Yes";

    /// <summary>
    /// Needs a page with a Settings button, and ends on that page with the cursor back on the
    /// button, so callers can go on from there.
    /// </summary>
    private void WalkThroughSettings(MenuHands hands)
    {
        var opener = hands.WaitFor("Settings");
        hands.Click("Settings");
        hands.WaitFor("Back");
        // The page behind has to be invisible, or its controls would show through the settings.
        Assert.Contains(opener.GetComponentsInParent<CanvasGroup>(), static page => page.Alpha == 0);
        VisitEveryControl(hands, expected: PlayerSetting.Offered.Count() + LinesBelowTheBoxes);
        hands.Click("Timer");
        // The timer must be off before the click, which holds because each test starts with a new
        // stage.
        Assert.True(SettingsMenu._showTimer);

        hands.Click("Resolution");
        hands.WaitFor("Close List");
        VisitEveryControl(hands, expected: 2);
        hands.Click("Close List");
        AssertBackOn("Resolution");
        hands.Click("Delete");
        hands.Click("No");
        hands.Click("Back");
        AssertBackOn("Settings");

        void AssertBackOn(string opener)
        {
            // The cursor is awaited first, since the page needs time to come back before it can
            // select the opener.
            hands.WaitForCursor();
            Assert.Equal(opener, MenuHands.Selection!.Transform.Parent!.Name);
        }
    }

    private void VisitEveryControl(MenuHands hands, int expected)
    {
        hands.WaitForCursor();
        Stage.Run(0.5f);
        // The list is taken once, before the cursor moves. Comparing its count first makes a
        // missing control fail, where a mere walk over the others would pass.
        var controls = MenuHands.Usable().ToList();
        Assert.Equal(expected, controls.Count);
        controls.ForEach(hands.GoTo);
    }
}
