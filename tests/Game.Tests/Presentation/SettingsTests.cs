namespace CornerOffice.Tests;

public sealed class SettingsTests : MenuTest
{
    private static readonly string[] _boxes = ["Full Screen", "Music", "Timer", "Powerful", "Weak"];

    private static IEnumerable<string> Ticked => _boxes.Where(name => MenuHands.Find(name)!.RequireComponent<CheckBoxWithText>().IsTicked);

    [Fact]
    public void SettingsTakeEffectAfterARestartWithoutOpeningTheMenu()
    {
        var folder = Directory.CreateTempSubdirectory("settings-");
        var file = Path.Combine(folder.FullName, "preferences.json");
        Preferences.Open(file);
        var hands = OpenSettings();
        Assert.Equal(["Powerful"], Ticked);
        foreach (var name in new[] { "Full Screen", "Music", "Timer", "Weak", "Hud Mode" }) hands.Click(name);

        // The settings menu has no boxes for these two settings, because no code uses them.
        Scenes.FindFirst<TitleMenu>()!.RequireComponentInChildren<SettingsMenu>().ToggleMotionBlur(shouldDisable: true);
        Scenes.FindFirst<TitleMenu>()!.RequireComponentInChildren<SettingsMenu>().ToggleDamageNumbers(shouldShow: false);
        Stage.Run(1.1f);

        Restart();
        Preferences.Open(file);
        Screen.Restore();
        hands = StartInLevel();
        Assert.Equal(-80, AudioMixer.Get("MusicVolume"));
        Assert.False(AmbientOcclusion.IsSupported);
        Assert.True(Quality.Current.IsPlain);
        Assert.True(SpeedRunTimer.Instance.RequireComponentInChildren<Text>().Enabled);
        Assert.Equal(EUIState.MovesOnly, HideUI.CurrentUIState);

        // Menus must appear even if the HUD is hidden.
        hands.Press(EControl.Pause);
        hands.Click("Settings");
        hands.WaitFor("Back");
        Assert.Equal(["Full Screen", "Music", "Timer", "Weak"], Ticked);
        Assert.Equal((true, false), (SettingsMenu._disableMotionBlur, SettingsMenu._showDamageNumbers));
        Restart();
        Preferences.SaveNow();
        folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData(new[] { "Weak" }, 0, 1, new[] { "Weak" })]
    [InlineData(new[] { "Weak", "Weak" }, 1, 0, new string[0])]
    [InlineData(new[] { "Powerful" }, 1, 0, new string[0])]
    [InlineData(new[] { "Weak", "Powerful" }, 0, 0, new[] { "Powerful" })]
    public void TwoBoxesChooseAmongThreeMachineStrengths(string[] clicks, int average, int weak, string[] ticked)
    {
        var hands = OpenSettings();
        foreach (var name in clicks) hands.Click(name);

        Assert.Equal(ticked, Ticked);
        Assert.Equal((average, weak), (PlayerPrefs.GetInt("Settings_onlyHasAveragePC"), PlayerPrefs.GetInt("Settings_onlyHasWeakPC")));
    }

    [Fact]
    public void AWeakMachineGetsFewerLamps()
    {
        var hands = StartInLevel(scene: TowerRun.SceneName);
        hands.Press(EControl.Pause);
        hands.Click("Settings");
        hands.WaitFor("Back");
        var office = TowerRun.Floors[3];
        var powerful = LampsOn(office);
        hands.Click("Powerful");
        var average = LampsOn(office);
        hands.Click("Weak");
        Assert.True(powerful > average && average > LampsOn(office), $"{powerful}, {average}, {LampsOn(office)}");

        var later = EngineObject.Instantiate(Assets.Find<FloorHolder>("open-plan-bridge")!, Vector3.Up * 100, Quaternion.Identity);
        Stage.Run(0.1f);
        Assert.All(later.GetComponentsInChildren<DisableLightForBetterPerformance>(), lamp => Assert.Equal(0, LampsOn(lamp)));

        static int LampsOn(Component part) => part.GetComponentsInChildren<Light>().Count(light => light.Enabled);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(3, true)]
    public void TheQualityBoxesNeverExceedWhatTheMachineCanDraw(int machineLevel, bool hasNoCard)
    {
        Quality.Level = machineLevel;
        var hands = OpenSettings();
        Assert.Equal(hasNoCard, Quality.Current.IsPlain);
        hands.Click("Weak");
        Assert.True(Quality.Current.IsPlain);
        hands.Click("Powerful");
        Assert.Equal(hasNoCard, Quality.Current.IsPlain);
    }

    [Theory]
    [InlineData(MenuDevice.Keyboard)]
    [InlineData(MenuDevice.Mouse)]
    public void AResolutionFarDownTheListCanBeChosen(MenuDevice device)
    {
        Screen.StageModes = [.. Enumerable.Range(0, 30).Select(i => new DisplayMode(1920 - 16 * i, 1080 - 9 * i, 60))];
        Quality.Level = 2;
        var hands = OpenSettings(device);
        hands.Click("Resolution");
        hands.WaitFor("Close List");
        var options = Scenes.FindFirst<ResolutionSettingsMenu>()!.GetComponentsInChildren<CheckBoxWithText>();

        hands.Click(options[20].MainSelectable);
        Stage.Run(1.1f);

        Assert.Equal((1600, 900, 2), (Screen.Width, Screen.Height, Quality.Level));
        Assert.Equal([options[20]], options.Where(option => option.IsTicked));
        var view = options[20].RequireComponentInParent<ScrollView>().RectTransform;
        Assert.True(view.ContainsScreenPoint(options[20].RectTransform.ScreenRect.Center));

        Screen.SetSize(1280, 720);
        Screen.Restore();
        Assert.Equal(1600, Screen.Width);
    }

    /// <summary>The other player's cursor stays at the top of the list.</summary>
    [Theory]
    [InlineData(Key.S, 0)]
    [InlineData(Key.Down, 1)]
    public void TheListOfResolutionsFollowsTheMovingCursor(Key down, int mover)
    {
        Screen.StageModes = [.. Enumerable.Range(0, 30).Select(i => new DisplayMode(1920 - 16 * i, 1080 - 9 * i, 60))];
        var hands = StartInLevel(players: 2);
        hands.Press(EControl.Pause);
        hands.Click("Settings");
        hands.Click("Resolution");
        hands.WaitFor("Close List");
        Stage.Run(1);
        for (var i = 0; i < 20; i++)
        {
            Stage.Hands.Tap(down);
            Stage.Run(0.1f);
        }
        Stage.Run(0.5f);
        var row = PlayerManager.GetPlayer(mover)!.UIController.CurrentSelection!.RectTransform;
        Assert.NotEqual(row, PlayerManager.GetPlayer(1 - mover)!.UIController.CurrentSelection!.RectTransform);
        Assert.True(row.RequireComponentInParent<ScrollView>().RectTransform.ContainsScreenPoint(row.ScreenRect.Center));
    }

    [Theory]
    [InlineData("English", 1440, 1080)]
    [InlineData("English", 800, 600)]
    [InlineData("ChineseSimplified", 800, 600)]
    public void AllControlsStayInTheMenuWithFourMoreSettings(string language, int width, int height)
    {
        var lines = Enumerable.Range(1, 4).Select(i =>
            $"  New {i}: {{ key: new-{i}, isTickedAtFirst: true, words: [\"One more {i}\", \"又一项 {i}\"] }}\n");
        using var content = TestContent.OfTheGameAlone(("data/more-settings.yaml", "PlayerSetting:\n" + string.Concat(lines)));
        Stage.SystemLanguage = language;
        Screen.SetSize(width, height);
        var hands = OpenSettings();
        hands.Click("New 4");
        Assert.Equal((1, 0), (PlayerPrefs.GetInt("new-3", 1), PlayerPrefs.GetInt("new-4", 1)));

        var sheet = Scenes.FindFirst<SettingsMenu>()!.RequireComponent<RectTransform>().ScreenRect;
        foreach (var control in MenuHands.Usable().ToList())
        {
            hands.GoTo(control);
            Stage.Run(0.5f);
            Assert.True(sheet.Contains(control.RectTransform.ScreenRect.Center), $"{MenuHands.PathOf(control)} is outside the menu");
            Assert.Empty(Legibility.FindFaults(Scenes.FindFirst<SettingsMenu>()!.GetComponentsInChildren<Text>()));
        }
        hands.Click("Back");
        hands.WaitFor("Play");
    }

    [Fact]
    public void DeletingProgressAlsoResetsTheSettings()
    {
        var hands = OpenSettings();
        GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetRunCompleted();
        hands.Click("Music");
        hands.Click("Delete");
        var oldTitle = Scenes.FindFirst<TitleMenu>();
        hands.Click("Yes");
        Stage.WaitFor(() => oldTitle == null, 3);

        hands.Click("Settings");
        hands.WaitFor("Back");
        Assert.Equal(["Powerful"], Ticked);
        Assert.Equal(0, GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.TimesCompleted);
    }

    [Theory]
    [InlineData(0.25f, "00:00:250")]
    [InlineData(75.5f, "01:15:500")]
    [InlineData(59.9996f, "01:00:000")]
    public void TheTimerWritesWholeMilliseconds(float seconds, string shown) => Assert.Equal(shown, SpeedRunTimer.FormatTime(seconds));

    [Fact]
    public void TheTimerCountsPlayButNotPauses()
    {
        PlayerPrefs.SetInt("ShowTimer", 1);
        var hands = StartInLevel();
        var digits = SpeedRunTimer.Instance.RequireComponentInChildren<Text>();

        // StartInLevel has already played for a second.
        Stage.Run(1.2f);
        hands.Press(EControl.Pause);
        Stage.Run(5);

        Assert.StartsWith("00:02:", digits.Value);
    }

    private MenuHands OpenSettings(MenuDevice device = MenuDevice.Keyboard)
    {
        var hands = StartAtTitle(device);
        hands.Click("Settings");
        hands.WaitFor("Back");
        return hands;
    }
}
