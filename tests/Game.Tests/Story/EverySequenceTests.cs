namespace CornerOffice.Tests.Story;

/// <summary>The game's own sequences, each where players meet it.</summary>
public sealed class EverySequenceTests : IDisposable
{
    private const float LongestSeconds = 60;

    private readonly Stage _stage = new();
    private readonly List<string> _played = [];
    private readonly HashSet<string> _heard = [];

    public enum Mishap
    {
        None,
        SpeakerDies,
        SpeakerIsRemoved,
        PlayerLeaves,
        Pause,
    }

    /// <summary>Where it begins, the answers to its narrations, and all that is played.</summary>
    private static readonly (string start, int[] answers, string[] played)[] _stories =
    [
        ("Vacancy", [], ["Vacancy"]),
        ("Branches", [], ["Branches"]),
        ("Picket", [0], ["Picket", "Leaflet"]),
        ("Sign In", [], ["Sign In"]),
        ("Two Minutes", [], ["Two Minutes"]),
        ("Book Club", [], ["Book Club"]),
        ("Trust Fall", [], ["Trust Fall"]),
        ("The Board", [0], ["The Board", "The Terms", "Signed"]),
        ("The Request", [1, 1], ["The Request", "The Terms", "Refused"]),
        ("The View", [1, 0], ["The View"]),
        ("Clock Out", [], ["Clock Out"]),
    ];

    public static TheoryData<string, int, Mishap> Cases
    {
        get
        {
            TheoryData<string, int, Mishap> cases = new()
            {
                { "Sign In", 1, Mishap.SpeakerIsRemoved },
                { "Sign In", 2, Mishap.SpeakerDies },
                { "Two Minutes", 2, Mishap.PlayerLeaves },
                { "The Board", 2, Mishap.PlayerLeaves },
                { "Branches", 2, Mishap.Pause },
                { "The Request", 4, Mishap.Pause },
            };
            foreach (var (start, _, _) in _stories)
                foreach (var players in (int[])[1, 2]) cases.Add(start, players, Mishap.None);
            return cases;
        }
    }

    public void Dispose() => _stage.End();

    /// <summary>One player reads English, several Chinese.</summary>
    [Theory, MemberData(nameof(Cases))]
    public void EndsAndGivesEverythingBack(string start, int players, Mishap mishap)
    {
        var (_, answers, expected) = _stories.Single(story => story.start == start);
        StoryRun.Begin(start, _stage.Run, players);
        if (players > 1) LocalisationManager.Instance.InitLanguageFromSettings(ELanguage.ChineseSimplified);
        var fieldOfView = Camera.Main!.FieldOfView;
        var isVictory = VictoryScreen.IsWon;

        Watch(new(answers), mishap);

        Assert.Equal(isVictory && players > 1 ? ["One Chair", .. expected] : expected, _played);
        if (mishap == Mishap.None) Assert.Empty(_played.SelectMany(LinesOf).Except(_heard));
        Assert.All(PlayerManager.AllPlayers, player => Assert.False(player.Input.InputPaused));
        Assert.False(LevelManager.FriendlyFire || StoryMomentController.HoldsEnemies || NarrationScreen.Instance.IsShowing);
        AssertSaved();
        Assert.Equal(isVictory || start == "Clock Out", LevelManager.Instance.IsEnding);
        if (LevelManager.Instance.IsEnding) Assert.Equal(!_played.Contains("Refused"), LevelManager.Instance.IsWon);
        else AssertPlayGoesOn(fieldOfView);
    }

    [Fact]
    public void TheTableHoldsEverySequenceOfTheMainStory()
    {
        var listed = GameSettings.StorySequenceSettings.AllStorySequences.Where(sequence => sequence.conditions.Count > 0);
        Assert.Empty(listed.Select(sequence => sequence.Name).Except(_stories.SelectMany(story => story.played)).Except(["One Chair"]));
    }

    [Theory]
    [InlineData(new[] { 1, 0 }, true)]
    [InlineData(new[] { 1, 1 }, false)]
    public void OnlyASignatureWinsAndOpensTheNextSalary(int[] answers, bool isSigned)
    {
        StoryRun.Begin("The Request", _stage.Run, players: 1);
        var winsBefore = StoryRun.Tower.TimesCompleted;
        Watch(new(answers), Mishap.None);

        var save = Saves.Load();
        var gain = isSigned ? 1 : 0;
        Assert.Equal((winsBefore + gain, gain), (StoryRun.Tower.TimesCompleted, StoryRun.Tower.MinimumWage));
        Assert.Equal((isSigned, !isSigned), (save.StockMarketUnlocked, StoryRun.Tower.HasRejectedThisRunRequest()));
        Assert.Equal(gain, StoryRun.Tower.GetForcedExpansionsNotOwned().Count);
    }

    [Fact]
    public void ABrawlWithoutASurvivorStillLeadsToTheContract()
    {
        StoryRun.Begin("The Board", _stage.Run, players: 3);
        Assert.True(_stage.RunUntil(() => LevelManager.FriendlyFire, 10));
        foreach (var hero in PlayerManager.GetAllPlayerHeros().ToList()) TowerRun.Fell(hero.Unit);
        var roof = TowerRun.Hero().Position.Y;

        Watch(new([0]), Mishap.None);

        Assert.True(LevelManager.Instance.IsWon);
        Assert.All(Scenes.FindAll<ShareholderGod>(), god => Assert.True(god.FinishedRising && god.Transform.Position.Y > roof));
    }

    [Theory]
    [InlineData("Branches", "Branches", new int[0])]
    [InlineData("Picket", "Union", new[] { 0 })]
    public void WhatRoseInTownStandsAtTheNextVisit(string sequence, string building, int[] answers)
    {
        StoryRun.Begin(sequence, _stage.Run, players: 1);
        _stage.Run(0.1f);
        Assert.DoesNotContain(Scenes.FindAll<StoryHideGameObject>(), shown => shown.Name == building);
        Watch(new(answers), Mishap.None);

        SceneController.LoadScene("town");
        _stage.Run(0.5f);
        Assert.Contains(Scenes.FindAll<StoryHideGameObject>(), shown => shown.Name == building);
        Assert.NotEqual(sequence, StoryRun.Playing);
    }

    private static IEnumerable<string> LinesOf(string sequence) => StoryRun.Sequence(sequence).events.SelectMany(beat => beat.actions)
        .Where(action => !action.textKey.IsEmpty).Select(action => action.textKey.Localise());

    private static bool Fits(Text text) =>
        text.MeasuredSize.X <= text.RectTransform.Rect.Width + 1 && text.MeasuredSize.Y <= text.RectTransform.Rect.Height + 1;

    private void Watch(Queue<int> answers, Mishap mishap)
    {
        var end = Time.RealNow + LongestSeconds;
        do
        {
            Assert.True(Time.RealNow < end, $"{StoryRun.Playing} does not end");
            if (StoryRun.Playing is { } playing && _played.LastOrDefault() != playing) _played.Add(playing);
            _stage.Frame();
            ReadBubbles();
            if (mishap != Mishap.None && _heard.Count > 0 && StoryRun.Bubbles.FirstOrDefault() is { } bubble)
            {
                Cause(mishap, bubble);
                mishap = Mishap.None;
            }
            if (LevelManager.FriendlyFire) StoryRun.SettleBrawl();
            if (StoryRun.Choices.Length > 0) Answer(answers.Dequeue());
        }
        while (StoryMomentController.PlayingSequence);
        Assert.Empty(answers);
    }

    /// <summary>Every word lies in its bubble, and every bubble in the picture.</summary>
    private void ReadBubbles()
    {
        foreach (var bubble in StoryRun.Bubbles)
        {
            var area = bubble.AreaInView;
            Assert.True(area is { XMin: >= 0, YMin: >= 0, XMax: <= 1, YMax: <= 1 }, $"{bubble.text.Text} is at {area}");
            if (bubble.text.GameObject.ActiveInHierarchy) _heard.Add(bubble.text.Text);
        }
    }

    private void Answer(int choice)
    {
        foreach (var text in NarrationScreen.Instance.GetComponentsInChildren<Text>())
            Assert.True(Fits(text), $"`{text.Value}` is cut");
        StoryRun.Choose(choice);
    }

    private void Cause(Mishap mishap, SpeechBubble bubble)
    {
        var speaker = bubble.followObject!.RequireComponentInParent<Unit>();
        if (mishap == Mishap.SpeakerDies) TowerRun.Fell(speaker);
        if (mishap == Mishap.SpeakerIsRemoved) EngineObject.Destroy(speaker.GameObject);
        if (mishap == Mishap.PlayerLeaves) PlayerManager.Instance.RemovePlayer(PlayerManager.Main!);
        if (mishap != Mishap.Pause) return;

        PressPause();
        var (playing, left) = (StoryRun.Playing, bubble.time);
        _stage.Run(5);
        Assert.True(PauseMenu.IsPaused);
        Assert.Equal((playing, left), (StoryRun.Playing, bubble.time));
        PressPause();
        Assert.False(PauseMenu.IsPaused);
    }

    private void PressPause()
    {
        _stage.Hands.Hold(Key.Escape);
        _stage.Run(0.05f);
        _stage.Hands.Release(Key.Escape);
        _stage.Run(0.1f);
    }

    private void AssertSaved()
    {
        var listed = GameSettings.StorySequenceSettings.AllStorySequences;
        var stored = Saves.Load().GetLevelData(LevelManager.Level!)!;
        foreach (var sequence in _played.Select(StoryRun.Sequence))
            Assert.Equal(listed.Contains(sequence), stored.HasWatchedSequence(sequence));
    }

    private static void AssertPlayGoesOn(float fieldOfView)
    {
        Assert.Equal((Vector3.Zero, fieldOfView), (CameraManager.Instance.CameraAngleTransform!.LocalPosition, Camera.Main!.FieldOfView));
        if (MainUICanvas.HasInstance) Assert.Equal(1, MainUICanvas.Instance.mainGroup!.Alpha);
        if (PlayerManager.Main!.VontelHero!.Movement.CurrentFloorHolder is { } floor)
            Assert.All(TowerRun.StaffOn(floor), unit => Assert.True(unit.AI!.Enabled));
    }
}
