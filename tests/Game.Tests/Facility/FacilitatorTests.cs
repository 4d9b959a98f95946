/*
 * Sets up one boss fight in which the test decides what happens. The constructor enters the boss's
 * room, holds back the waves, gives the hero a puppet for input, and pauses the boss's own
 * decisions. Most tests then play one of his movement states, directly or through PlayToEnd, and
 * measure where he and the hero end up. The tests of his own behaviour lift the pause or send a
 * second boss who has none.
 */
namespace CornerOffice.Tests.Facility;

/// <summary>Tests of the Facilitator, the boss of the facility: the three phases of the fight in his room, and his death.</summary>
public sealed class FacilitatorTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Unit _boss;

    public FacilitatorTests()
    {
        AnnexRun.Begin(_stage.Run);
        AnnexRun.MakeHeroSturdy();
        AnnexRun.Hero.GameObject.Lead();
        AnnexRun.Enter(_stage.Run, "Plenary B");
        AnnexRun.HoldWaves();
        _stage.Run(1);
        AnnexRun.Put(AnnexRun.Hero, 0, 1);
        _boss = AbilityRoom.Send(0, -5, "facilitator");
        // The pause lasts far longer than a test, so the boss makes no moves of his own between
        // those that a test plays.
        _boss.AI!.PauseInput(1000);
        _stage.Run(0.3f);
        // Assigned by hand, so that the tests of single moves do not depend on the boss finding
        // the hero, which has its own test.
        _boss.AI.AssignEnemyTarget(AnnexRun.Hero);
    }

    /// <summary>
    /// Height is left out, so a difference in height between the two changes neither the distance
    /// nor the direction.
    /// </summary>
    private Vector3 WayToHero => (AnnexRun.Hero.Position - _boss.Position).WithY(0);

    public void Dispose() => _stage.End();

    [Fact]
    public void TheFacilitatorSlidesToAlternateSidesOfTheHeroAndAttacks()
    {
        var places = new List<Vector3>();
        for (var i = 0; i < 2; i++)
        {
            // Both rounds start from the same place, so a difference between the two ends comes
            // from the move itself.
            AnnexRun.Put(_boss, 0, -5);
            var state = PlayToEnd<RepositionEnemyMovementState>("Go Round The Room", seconds: 2);
            Assert.Equal(state.attackFromOffset, WayToHero.Magnitude, 0.5f);
            // A dot product above 0.95 means that he faces the hero to within about 18 degrees.
            Assert.True(Vector3.Dot(_boss.Movement.XZFacingDirection, WayToHero.Normalized) > 0.95f);
            places.Add(_boss.Position);
        }
        // Both places are about equally far from the hero, so a gap of more than 5 shows that they
        // are on different sides.
        Assert.True(Vector3.Distance(places[0], places[1]) > 5);
        _stage.WaitFor(() => AnnexRun.Hero.Health.NormalizedHealth < 1, 2.5f);
    }

    [Fact]
    public void TheFacilitatorFindsAndAttacksTheHeroByHimself()
    {
        // Undoes the constructor's target and pause, so that the boss has to find the hero without
        // help.
        _boss.AI!.ClearEnemyTarget();
        _boss.AI.PauseInput(0);
        _stage.WaitFor(() => AnnexRun.Hero.Health.NormalizedHealth < 1, 7);
    }

    /// <summary>
    /// Trainees are the enemies whom the Facilitator calls. A trainee has no target after the hero whom it fought has died.
    /// </summary>
    [Fact]
    public void ATraineeWithoutATargetAttacksAfterItIsHit()
    {
        var trainee = AbilityRoom.Send(4, 1, "breakout-trainee");
        // The blow takes no health. What counts is its owner, the hero, who becomes known to the
        // trainee as an attacker.
        trainee.Health.TakeDamage(new(AnnexRun.Hero, damageAmount: 0, DamageType.Melee, data: null));
        // The boss is still paused, so a loss of health comes from the trainee.
        _stage.WaitFor(() => AnnexRun.Hero.Health.NormalizedHealth < 1, 10);
    }

    [Fact]
    public void TheFacilitatorFliesToTheOtherSideOfTheRoomAndFacesTheHero()
    {
        // The hero stands on the right, so the boss must land on the left, attackFromOffset units
        // from the middle, and face right.
        AnnexRun.Put(AnnexRun.Hero, 4, 0);
        var highest = 0f;
        // The peak is recorded while the move plays, because the boss is down again when PlayToEnd
        // returns.
        var state = PlayToEnd<FlyAwayEnemyMovementState>("Take Off", seconds: 5, () => highest = MathF.Max(highest, _boss.Position.Y));
        Assert.True(highest > state.flyHeight);
        Assert.InRange(Vector3.Distance(_boss.Position.WithY(0), Vector3.Left * state.attackFromOffset), 0, 0.6f);
        Assert.True(_boss.Movement.XZFacingDirection.X > 0.95f);
        _stage.Frame();
        Assert.Empty(_boss.GetComponentsInChildren<ParticleTrail>());
    }

    [Fact]
    public void TheRoomStaysWhiteUntilTheCalledEnemiesAreBeaten()
    {
        var state = Assets.Find<RoroduzadCallInWhiteZone>("Breakout Groups")!;
        var start = AnnexRun.Hero.Position;
        _boss.Movement.PlayMovementState(state, forceInterrupt: true);
        _stage.Run(state.spawnDelay + state.spawnEnemyTime + 0.5f);
        Assert.True(CameraWhiteOut.Instance.IsActive && _boss.Position.Y > 100);
        Assert.Empty(Scenes.FindAll<ExitDoorTrigger>());
        // Staff counts the boss too, so one is subtracted to get the number of called enemies.
        Assert.InRange(AnnexRun.Staff.Count - 1, 1, state.spawnEnemyTarget);

        // Moves the hero well away from his start, so that the check below can show that he is
        // brought back.
        AnnexRun.Put(AnnexRun.Hero, 6, 4);
        foreach (var unit in AnnexRun.Staff.Where(unit => unit != _boss)) AnnexRun.Hurt(unit, 1000);
        _stage.Run(0.1f);
        Assert.False(CameraWhiteOut.Instance.IsActive);
        Assert.NotEmpty(Scenes.FindAll<ExitDoorTrigger>());
        // The hero's distance from his start and the boss's distance from the middle are added, so
        // one limit of 1.5 covers both.
        Assert.InRange(Vector3.Distance(start, AnnexRun.Hero.Position) + _boss.Position.WithY(0).Magnitude, 0, 1.5f);
        _stage.WaitFor(() => AnnexRun.Staff.Count > 1, 2);
    }

    /// <summary>
    /// Without walls, blows could throw an enemy so far that nobody can reach it. The enemies whom the Facilitator calls come from outside.
    /// </summary>
    [Theory]
    [InlineData("annex-trainee", false)]
    [InlineData("breakout-trainee", true)]
    public void WhileTheRoomIsWhiteOnlyCalledEnemiesSurviveBeyondItsSides(string template, bool survives)
    {
        var enemy = AbilityRoom.SendDummy(3, 4, template);
        _boss.Movement.PlayMovementState(Assets.Find<RoroduzadCallInWhiteZone>("Breakout Groups")!, forceInterrupt: true);
        _stage.WaitFor(static () => CameraWhiteOut.Instance.IsActive, 3);
        // The enemy is moved only after the room has turned white, because that is when the rule
        // about the sides applies.
        AnnexRun.Put(enemy, 18, 4);
        _stage.Run(0.5f);
        Assert.Equal(survives, enemy.Health.IsAlive);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void BeatingTheFacilitatorWinsAndAChoiceUnlocksASalary(int choice, int wage)
    {
        AnnexRun.Hurt(_boss, 1000);
        _stage.WaitFor(static () => StoryRun.Choices.Length > 0, 6);
        // Enough experience for a promotion arrives while the story waits for a choice. The
        // upgrade menu must not open over it.
        ExperienceUI.Instance.AddExperience(ExperienceUI.Instance.RunMaxXp);
        Assert.False(UpgradeMenuContoller.IsOpen);
        StoryRun.Choose(choice);
        _stage.WaitFor(static () => LevelManager.Instance.IsWon && !StoryMomentController.PlayingSequence, 2);

        // Reads the stored save instead of the data in memory, so the test also shows that the win
        // was written.
        var stored = PlayerPrefs.GetObj<MainGameData>(GameSaveDataController.MainSaveKey, null)!;
        var annex = stored.GetLevelData(LevelInfo.RoroduzadFacility)!;
        Assert.Equal((1, 1, wage), (annex.TimesCompleted, annex.TotalBossesDefeated, annex.MinimumWage));
        Assert.Equal(0, stored.GetLevelData(LevelInfo.NormalTower)!.MinimumWage);
    }

    [Fact]
    public void TheFacilitatorStaysIdleUntilThereIsAHeroToFight()
    {
        var hero = AnnexRun.Hero;
        hero.GameObject.SetActive(false);
        // The constructor's boss is paused and would stay idle anyway, so a second one without a
        // pause is observed.
        var brain = AbilityRoom.Send(4, -5, "facilitator").AI!;
        brain.Enabled = true;
        _stage.Run(4);
        Assert.False(_stage.RunUntil(() => !brain.IsIdle, 1));

        hero.GameObject.SetActive(true);
        _stage.WaitFor(() => !brain.IsIdle, 0.5f);
    }

    /// <summary>
    /// Plays a state on the boss and returns it after it has ended, so that a test can compare the
    /// result with the state's own settings. It fails if the state is refused or outlasts the given
    /// seconds. The watch action runs at each check, including the last.
    /// </summary>
    private T PlayToEnd<T>(string name, float seconds, Action? watch = null) where T : CharacterMovementState
    {
        var state = Assets.Find<T>(name)!;
        Assert.True(_boss.Movement.PlayMovementState(state, forceInterrupt: true));
        Assert.True(_stage.RunUntil(HasEnded, seconds), $"{name} goes on, at {_boss.Position}");
        return state;

        bool HasEnded()
        {
            watch?.Invoke();
            return !_boss.Movement.IsCurrentlyPlaying(state);
        }
    }
}
