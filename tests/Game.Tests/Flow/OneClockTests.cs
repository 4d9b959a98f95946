namespace CornerOffice.Tests.Flow;

/// <summary>Tests of everything that slows time, in every possible pair, in the running tower.</summary>
public sealed class OneClockTests : TowerTest
{
    /// <summary>The time scale while a hero aims, and in the slow motion of the special meter.</summary>
    private const float Aim = 0.4f;

    /// <summary>The time scale while players choose cards, and at the end of a level.</summary>
    private const float Menu = 0.02f;

    /// <summary>
    /// Something that slows time from its beginning to its end. Causes that need the same thing, such as a hero, can't happen together.
    /// </summary>
    /// <param name="BeginsInPlay">Whether the cause can only begin in play, and not while a menu is open.</param>
    private sealed record Cause(string Name, float Scale, string Needs, Action Begin, Action End, bool BeginsInPlay = false);

    private readonly HoldAndPointGunMovementState _aim = DataAsset.Create<HoldAndPointGunMovementState>("Test Aim");
    private readonly DodgingMovementState _dodge = DataAsset.Create<DodgingMovementState>("Test Dodge");

    public OneClockTests()
    {
        _aim.fullBodyAnimationState = "AimGun";
        _aim.showWeaponType = WeaponType.Stapler;
        _aim.autoFire = false;
        _aim.takeFullControl = true;
        _aim.exitStateAfterFiringGun = true;
        _dodge.fullBodyAnimationState = "AimGun";
        _dodge.takeFullControl = true;
        _dodge.forceDodgeTime = 1000;
        _dodge.rollSpeed = 0;
        _dodge.spinForce = 0;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TheSlowestRequestedTimeScaleWins(int players)
    {
        BeginWithMeter(players);
        Cause[] causes =
        [
            AimOf(0), DodgeOf(players - 1), Special,
            new("a pause", 0, "", TogglePause, TogglePause, BeginsInPlay: true),
            new("a promotion", Menu, "meter", OpenCards, () => PlayerManager.AllPlayers.ForEach(Submit), BeginsInPlay: true),
            .. players > 1 ? [AimOf(1)] : Array.Empty<Cause>(),
        ];
        foreach (var first in causes)
            foreach (var second in causes)
            {
                if (first == second || (first.Needs == second.Needs && first.Needs.Length > 0)) continue;
                if (first.Scale <= Menu && second.BeginsInPlay) continue;
                Play(first, second, left: second);
                Play(first, second, left: first);
            }
    }

    /// <summary>
    /// The level ends while the hero is still aiming or rolling, or in the slow motion of the special meter. The player can pause until
    /// the review opens.
    /// </summary>
    [Theory]
    [InlineData("aim", true)]
    [InlineData("aim", false)]
    [InlineData("dodge", true)]
    [InlineData("the special", true)]
    public void TheEndOfALevelSlowsTimeMostAndCanBePaused(string what, bool isLost)
    {
        BeginWithMeter(players: 1);
        var slowMotion = what switch { "aim" => AimOf(0), "dodge" => DodgeOf(0), _ => Special };
        slowMotion.Begin();
        Stage.Run(0.2f);
        if (isLost) TowerRun.Fell(TowerRun.Hero().Unit);
        else LevelManager.Instance.EndLevelInVictory();
        Assert.True(Stage.RunUntil(static () => Time.Scale < 0.1f, 1.5f), $"time runs at {Time.Scale}");

        TogglePause();
        Stage.Run(8);
        Assert.Equal((TowerRun.SceneName, 0), (Scenes.Active.Name, Time.Scale));
        TogglePause();
        Assert.Equal((Menu, TimeManager.FullStep), (Time.Scale, Time.PhysicsStep));

        Stage.WaitFor(static () => Scenes.Active.Name == "review", 8);
        Stage.Run(0.5f);
        AssertTime(null, "the next scene");
    }

    [Fact]
    public void AChoiceInThePauseMenuOverrulesTheEndOfTheLevel()
    {
        Begin();
        LevelManager.Instance.EndLevelInDefeat();
        Stage.Run(2.5f);
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        hands.Press(EControl.Pause);
        hands.Click("Quit");
        Stage.Run(5);
        Assert.True(AreYouSurePanel.Instance.IsShowing);
        hands.Press(EControl.Pause);
        hands.Click("Town");
        Stage.WaitFor(static () => Scenes.Active.Name != TowerRun.SceneName, 5);
        Stage.Run(5);
        Assert.Equal("town", Scenes.Active.Name);
    }

    private void Play(Cause first, Cause second, Cause left)
    {
        var story = $"{first.Name}, then {second.Name}; {left.Name} is left";
        first.Begin();
        AssertTime(first, story);
        second.Begin();
        AssertTime(second.Scale < first.Scale ? second : first, story);
        (left == first ? second : first).End();
        AssertTime(left, story);
        left.End();
        AssertTime(null, story);
    }

    private void AssertTime(Cause? slowest, string story)
    {
        var scale = slowest?.Scale ?? 1;
        Assert.True(Stage.RunUntil(() => MathF.Abs(Time.Scale - scale) < 0.01f, 4), $"{story}: time runs at {Time.Scale}, not {scale}");
        Stage.Run(0.3f);
        Assert.True(MathF.Abs(Time.Scale - scale) < 0.01f, $"{story}: a moment later, time runs at {Time.Scale}, not {scale}");
        if (scale == 0) return;

        var isSlowMotion = scale == Aim;
        Assert.True(Time.PhysicsStep == TimeManager.FullStep * (isSlowMotion ? Aim : 1), $"{story}: a step of {Time.PhysicsStep}");
        Assert.True(AudioMixer.Get("SFXPitchShift") == (isSlowMotion ? 0.75f : 1),
            $"{story}: the pitch of the sound effects is {AudioMixer.Get("SFXPitchShift")}");
        Assert.True(MusicManager.Instance.IsApplyingLowPassFilter == (scale < 1 && !isSlowMotion), $"{story}: the music's filter");
    }

    private static Cause Special => new("the special", Aim, "meter",
        static () => SpecialAbilities.Instance.CocaineTimeSlow(1000), static () => SpecialAbilities.Instance.EndTimeSlowCoroutine());

    private Cause AimOf(int player) => new($"aim {player}", Aim, $"hero {player}",
        () => BeginAim(player), () => Stage.Hands.Release(KeyOf(player)), BeginsInPlay: true);

    private Cause DodgeOf(int player) => new($"dodge {player}", 0.66f, $"hero {player}",
        () => TowerRun.Hero(player).PlayMovementState(_dodge, forceInterrupt: true), () => TowerRun.Hero(player).ExitState());

    private void BeginAim(int player)
    {
        Stage.Hands.Hold(KeyOf(player));
        Stage.Frame();
        TowerRun.Hero(player).PlayMovementState(_aim, forceInterrupt: true);
    }

    private static Key KeyOf(int player) =>
        PlayerManager.GetPlayer(player)!.Input.ControlSet.CurrentKeyboardMapping!.For(EControl.Secondary)[0];

    /// <summary>Opens the health cards, which are always the same. Those of a promotion differ each time.</summary>
    private void OpenCards()
    {
        UpgradeMenuContoller.Instance.OpenHealthMenu();
        Stage.Run(0.6f);
    }

    private void TogglePause()
    {
        Stage.Run(0.3f);
        PauseMenu.Instance.TogglePauseMenu();
    }

    private void BeginWithMeter(int players) =>
        Begin(players, prepare: static progress => progress.SetExpansionPurchased(ExpansionData.TimeManagement));
}
