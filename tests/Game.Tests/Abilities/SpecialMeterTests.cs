/*
 * Plays short tower runs to pin down how the special meter fills, when it may be spent and what
 * spending it does. Tests start through BeginWithMeter, which buys the expansion the meter depends
 * on, then fill it with hits or directly with UpdateAbilityBar and spend it with Fire. Careers
 * differ in the result: the default one slows time, while others play a movement state held in
 * SpecialAbilityMovementState. Meter, Time, TimeManager and AudioMixer are shared global state, so
 * AssertTimeIsNormal looks at several of them after a slow motion. Many durations are chosen to
 * fall just before or just after the five seconds that a slow motion lasts.
 */
namespace CornerOffice.Tests.Abilities;

/// <summary>
/// Tests of the special meter. A full meter slows time for five seconds, or plays the special move that some careers have.
/// </summary>
public sealed class SpecialMeterTests : TowerTest
{
    private static SpecialAbilities Meter => SpecialAbilities.Instance;

    /// <summary>
    /// Begin runs here without the purchase that BeginWithMeter makes. Neither a kill nor a direct
    /// request for slow motion may then have an effect.
    /// </summary>
    [Fact]
    public void TheSpecialMeterNeitherShowsNorFillsWithoutItsExpansion()
    {
        Begin();
        TowerRun.Fell(TowerRun.StaffOn(TowerRun.Floors[1])[0]);
        Meter.CocaineTimeSlow(4);
        Assert.Equal((false, 0, false), (Meter.GameObject.ActiveSelf, Meter.specialAbilityAmount, Meter.IsInSlowMo));
    }

    /// <summary>
    /// The name depends on the number of players too: with one player, Ego Maniac's move is called
    /// "Blue-Sky Thinking", as a later test expects.
    /// </summary>
    [Theory]
    [InlineData("Testing Archetype", 1, "Me Time")]
    [InlineData("Ego Maniac", 2, "Everybody's Blue-Sky Thinking")]
    public void AFillingSpecialMeterShowsItsNameAndOwner(string career, int players, string name)
    {
        BeginWithMeter(career, players);
        Assert.Contains(Meter.specialPercentage.GetComponentsInChildren<Text>(), text => text.Value == name);
    }

    /// <summary>A hit fills a tenth of the meter, and a death another tenth. Hitting a corpse adds nothing.</summary>
    [Fact]
    public void HitsFillTheMeterAndItSlowsTimeForFiveSecondsDespiteAPause()
    {
        BeginWithMeter();
        Unit[] staff = [TowerRun.StaffOn(TowerRun.Floors[0])[0], TowerRun.StaffOn(TowerRun.Floors[1])[0]];
        staff[0].Health.TakeDamage(new(null, 0.5f, DamageType.Force, null));
        Assert.Equal("10%", Meter.specialPercentage.Value);
        // The first Fell counts as a hit and a death, 10% + 20% = 30%. The second one strikes a
        // corpse, so the meter stays at 30%.
        TowerRun.Fell(staff[0]);
        TowerRun.Fell(staff[0]);
        Assert.Equal("30%", Meter.specialPercentage.Value);
        // At 30% the button must do nothing.
        Fire();
        Assert.False(Meter.IsInSlowMo);

        // UpdateAbilityBar adds to the meter instead of setting it: 0.3 + 0.7 makes it exactly
        // full.
        Meter.UpdateAbilityBar(0.7f);
        Assert.True(Meter.readyToUseText.GameObject.ActiveSelf);
        Fire();
        Stage.Run(1);
        // A kill during the slow motion must not start the next filling, so the amount stays 0.
        TowerRun.Fell(staff[1]);
        Assert.Equal((0.4f, 0), (Time.Scale, Meter.specialAbilityAmount));
        Assert.Equal(0.75f, AudioMixer.Get("SFXPitchShift"));

        // Stage.Run goes on counting while the time scale is 0, so these three seconds would use
        // up the slow motion if the pause did not stop its clock.
        TogglePause();
        Stage.Run(3);
        Assert.Equal(0, Time.Scale);
        TogglePause();
        // About 1.05 seconds passed before the pause, so this reaches 4.85 of the 5 seconds. The
        // next 1.2 go past the end and leave time for the return to normal.
        Stage.Run(3.8f);
        Assert.Equal(0.4f, Time.Scale);
        Stage.Run(1.2f);
        AssertTimeIsNormal();
        Assert.False(Meter.canUse);
    }

    [Fact]
    public void TheSpecialMeterIsLegibleForFourPlayersAtOneKeyboard()
    {
        BeginWithMeter(players: 4);
        Meter.UpdateAbilityBar(1);
        Stage.Run(0.5f);
        Assert.Empty(Legibility.FindFaults(Meter.GetComponentsInChildren<Text>()));
    }

    /// <summary>
    /// The tap on A comes while the blow from J is still playing, so the hero doesn't turn at once.
    /// The direction must be remembered until the special move starts, which then turns the hero
    /// from 1 to -1.
    /// </summary>
    [Fact]
    public void ASpecialMoveGoesInTheLastDirectionPressedEvenMidBlow()
    {
        BeginWithMeter("Weeb");
        Meter.UpdateAbilityBar(1);
        var hero = TowerRun.Hero();
        hero.ForceFacingDirection(1);
        Stage.Hands.Tap(Key.J);
        Stage.Run(0.1f);
        Stage.Hands.Tap(Key.A);
        Assert.Equal(1, hero.FacingDirection);
        Fire();
        Assert.Equal(-1, hero.FacingDirection);
    }

    /// <summary>
    /// The menu stays open for longer than a whole slow motion. Only the 2 seconds before it and
    /// the 2.5 after it may count, 4.5 in all, so time is still slow then and normal 2 seconds
    /// later.
    /// </summary>
    [Fact]
    public void APromotionPausesASlowMotionWithoutShorteningIt()
    {
        BeginWithMeter();
        Meter.UpdateAbilityBar(1);
        Fire();
        Stage.Run(2);
        Open(1);
        Assert.False(Meter.IsInSlowMo);
        Stage.Run(6);
        Submit(Main);
        Stage.WaitFor(static () => !UpgradeMenuContoller.IsOpen, 3);
        Stage.Run(2.5f);
        Assert.Equal(0.4f, Time.Scale);
        Stage.Run(2);
        AssertTimeIsNormal();
    }

    [Fact]
    public void ASceneChangeDuringSlowMotionRestoresNormalTime()
    {
        BeginWithMeter();
        Meter.UpdateAbilityBar(1);
        Fire();
        Stage.Run(0.6f);
        SceneController.LoadScene("title");
        Stage.Run(0.3f);
        // The steps since firing add up to at most about 4.95 seconds, so the slow motion running
        // out by itself can't explain normal time. The result of RunUntil is ignored because the
        // next line decides.
        Stage.RunUntil(static () => Time.Scale == 1, 4);
        AssertTimeIsNormal();
    }

    [Fact]
    public void TheSpecialMeterFillsAndFiresWhileTheHudIsHidden()
    {
        // The preference is set before the run begins, so that the meter starts out hidden. Alpha
        // 0 hides it only from view: it must go on filling and reacting to the button.
        PlayerPrefs.SetInt("UIState", (int)EUIState.MovesOnly);
        BeginWithMeter();
        Assert.Equal(0, Meter.RequireComponent<CanvasGroup>().Alpha);
        TowerRun.Fell(TowerRun.StaffOn(TowerRun.Floors[1])[0]);
        Assert.InRange(Meter.specialAbilityAmount, 0.1f, 0.2f);
        Meter.UpdateAbilityBar(1);
        Fire();
        Assert.True(Meter.IsInSlowMo);

        HideUI.SetUIState(EUIState.AllShowing);
        Stage.Frame();
        Assert.Equal(1, Meter.RequireComponent<CanvasGroup>().Alpha);
    }

    [Fact]
    public void ASpecialMoveWaitsWhileTheFirstPlayerIsDead()
    {
        BeginWithMeter("Ego Maniac", players: 2);
        Meter.UpdateAbilityBar(1);
        TowerRun.Fell(TowerRun.Hero().Unit);
        Stage.Frame();
        // The meter is dimmed rather than hidden while the first player is dead. Comma is the
        // second player's button, and pressing it must leave the meter full and usable.
        Assert.InRange(Meter.RequireComponent<CanvasGroup>().Alpha, 0.1f, 0.5f);
        Fire(Key.Comma);
        Assert.Equal((true, 1), (Meter.canUse, Meter.specialAbilityAmount));
    }

    [Fact]
    public void ADeathOnTheWayOffASeatCancelsTheSpecialMove()
    {
        BeginWithMeter("Ego Maniac", players: 2);
        var hero = TowerRun.Hero();
        var place = new Vector3(hero.Position.X, hero.CurrentFloorHolder!.Bottom, 1.6f);
        var chair = EngineObject.Instantiate(Assets.Find<GameObject>("waiting-chair")!, place, Quaternion.Euler(0, 180, 0));
        hero.SitOnChair(chair.RequireComponent<OfficeChair>());
        // The hero needs time to sit down fully. Only then does firing make him get up first,
        // which leaves a gap between the button and the move in which he can die.
        Stage.Run(2.5f);
        Meter.UpdateAbilityBar(1);
        Fire(Key.G);
        Assert.True(hero.CurrentMovementState is SitOnChairMovementState { IsGettingUp: true });

        TowerRun.Fell(hero.Unit);
        Stage.Run(0.5f);
        var successor = Main.BringBack(TowerRun.Hero(1).Position + Vector3.Right);
        // The pending move must not pass to the hero who replaces the dead one, so two seconds go
        // by without it.
        Assert.False(Stage.RunUntil(() => successor.IsCurrentlyPlaying(Meter.SpecialAbilityMovementState!.movementState), 2));
    }

    /// <summary>
    /// With two players, G and W belong to the first and Comma and Up to the second. Aiming must
    /// follow the keys of whoever fired, not always those of the first player.
    /// </summary>
    [Theory]
    [InlineData("Conservative", Key.G, Key.W)]
    [InlineData("Conservative", Key.Comma, Key.Up)]
    [InlineData("Weeb", Key.Comma, Key.Up)]
    public void ThePlayerWhoFiresASpecialHoldsAndAimsIt(string career, Key fire, Key up)
    {
        BeginWithMeter(career, players: 2);
        Meter.UpdateAbilityBar(1);
        Stage.Hands.Hold(fire);
        Stage.Hands.Hold(up);
        Stage.Run(1.5f);
        Assert.True(FindShot() == null, "The special fires while its button is still held");

        Stage.Hands.Release(fire);
        Stage.WaitFor(static () => FindShot() != null, 1);
        // Forward has length 1, so a Y above 0.7 means that the shot rises at more than about 44
        // degrees.
        Assert.True(FindShot()!.Forward.Y > 0.7f);

        // A special shot is either a Projectile or a Kamemeya, whose direction is read from its
        // child "Shaft".
        static Transform? FindShot() => Scenes.FindFirst<Projectile>()?.Transform ?? Scenes.FindFirst<Kamemeya>()?.Transform.Find("Shaft");
    }

    /// <summary>
    /// One career plays a move and the other slows time, so both ways of spending the meter are
    /// tried.
    /// </summary>
    [Theory, InlineData("Ego Maniac"), InlineData("Testing Archetype")]
    public void TheSpecialMeterCannotBeSpentInAnElevator(string career)
    {
        BeginWithMeter(career);
        Meter.UpdateAbilityBar(1);
        TowerRun.Hero().IsInAnElevator = true;
        Fire();
        Stage.Run(0.5f);
        Assert.Equal((true, 1, false), (Meter.canUse, Meter.specialAbilityAmount, Meter.IsInSlowMo));

        TowerRun.Hero().IsInAnElevator = false;
        Fire();
        Stage.Run(0.5f);
        // Either sign of spending is enough here: canUse turning false, or the amount dropping
        // below 1.
        Assert.False(Meter.canUse && Meter.specialAbilityAmount == 1);
    }

    [Fact]
    public void TheMeterFillsWithinTheCooldownAndPlayingTheMoveEmptiesIt()
    {
        BeginWithMeter("Ego Maniac");
        var hero = TowerRun.Hero();
        var move = Meter.SpecialAbilityMovementState!.movementState!;
        Stage.Run(1);
        // The meter fills by itself at a rate tied to the move's cooldown. With a cooldown of 20
        // seconds, for example, the amount after this second would have to lie between 0.05 and
        // 0.15.
        Assert.InRange(Meter.specialAbilityAmount, 1 / move.coolDownTime, 3 / move.coolDownTime);

        Meter.UpdateAbilityBar(1);
        Assert.Equal("Blue-Sky Thinking", Meter.readyToUseText.Value);
        Fire();
        // Slap replaces the special move right after the button, before the move has used the
        // meter. The charge must survive, so that the second Fire works without a refill.
        hero.PlayMovementState(Assets.Find<CharacterMovementState>("Slap")!, forceInterrupt: true);
        Stage.Run(0.5f);
        Assert.True(Meter.canUse, "A move that was cut off has used up the meter");

        Fire();
        Stage.Run(0.3f);
        Assert.True(hero.IsCurrentlyPlaying(move));
        Assert.False(Meter.canUse || Meter.IsInSlowMo);
        Assert.InRange(Meter.specialAbilityAmount, 0, 0.02f);
    }

    [Theory, InlineData("Weeb"), InlineData("Conservative"), InlineData("PHD")]
    public void AHitDoesNotInterruptASpecialMove(string career)
    {
        BeginWithMeter(career);
        Meter.UpdateAbilityBar(1);
        var hero = TowerRun.Hero();
        // The key stays down through the hit, because some of these moves wait for its release
        // before they shoot.
        Stage.Hands.Hold(Key.K);
        Stage.Run(0.25f);
        hero.Health.TakeDamage(new(null, 1, DamageType.Melee, null) { damageVelocity = Vector3.Right });
        Stage.Frame();
        Assert.True(hero.IsCurrentlyPlaying(Meter.SpecialAbilityMovementState!.movementState));
    }

    [Fact]
    public void OnlySlowMotionThatThePlayerFiresUsesUpTheSpecialMeter()
    {
        BeginWithMeter("Handyman");
        Meter.UpdateAbilityBar(1);
        // This slow motion comes from a direct call, not from the button, so the full meter must
        // still be ready when it ends. The same meter then pays for the one that Fire starts.
        Meter.CocaineTimeSlow(0.2f);
        Stage.Run(1.3f);
        AssertTimeIsNormal();
        Assert.Equal((true, false), (Meter.readyToUseText.GameObject.ActiveSelf, Meter.slowDownText.GameObject.ActiveSelf));
        Fire();
        Assert.Equal((true, 0), (Meter.IsInSlowMo, Meter.specialAbilityAmount));
    }

    /// <summary>
    /// The purchase has to happen in prepare, before the run starts. The default career is one
    /// whose full meter slows time.
    /// </summary>
    private void BeginWithMeter(string career = "Testing Archetype", int players = 1) =>
        Begin(players: players, career: career, prepare: static progress => progress.SetExpansionPurchased(ExpansionData.TimeManagement));

    /// <summary>
    /// Holds the key briefly and then lets one more frame pass, so that the game also sees the
    /// release, on which charged moves fire. K is the key for a lone player; tests with two players
    /// pass G or Comma.
    /// </summary>
    private void Fire(Key key = Key.K)
    {
        Stage.Hands.Hold(key);
        Stage.Run(0.05f);
        Stage.Hands.Release(key);
        Stage.Frame();
    }

    private void TogglePause() => new MenuHands(Stage, MenuDevice.Keyboard).Press(EControl.Pause);

    /// <summary>
    /// Compares the target scale as well as the current one, so that a change still under way
    /// fails, and the physics step and sound pitch, so that neither stays altered.
    /// </summary>
    private static void AssertTimeIsNormal()
    {
        Assert.Equal((1, 1), (Time.Scale, TimeManager.Instance.TargetScale));
        Assert.Equal((0.01f, 1), (Time.PhysicsStep, AudioMixer.Get("SFXPitchShift")));
    }
}
