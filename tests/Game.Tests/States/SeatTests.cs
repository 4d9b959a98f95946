/*
 * Checks how characters take, keep and leave seats, from desk chairs to toilets. Tests of the
 * controls steer a Puppet and press the use key, while others call SitOnChair and ExitChair
 * directly or play a sitting state. Two measures recur: SittingOnChair says who holds the seat,
 * and the distance from torso to ButtPosition says whether the body got there. After getting up, a
 * hero belongs back in the lane, where Z is 0. The constructor lays the floor before anything is
 * spawned, and Dispose ends the stage.
 */
namespace CornerOffice.Tests.States;

public sealed class SeatTests : IDisposable
{
    private readonly Stage _stage = new();

    public SeatTests() => Figures.LayFloor();

    public void Dispose() => _stage.End();

    [Fact]
    public void AHeroCanStartOnTheChairBehindItsSpawner()
    {
        EngineObject.Instantiate(Assets.Find<GameObject>("workplace")!, new(0, 0, 2.2f), Quaternion.Identity);
        var spawner = new GameObject("Spawner").AddComponent<PlayerVontelSpawner>();
        // Author takes the field's name as text, so renaming the field in the spawner means
        // changing the name here too.
        spawner.Author("_attachToSeat", true);
        spawner.Author("_customStateToStartIn", Assets.Find<CharacterMovementState>("Sit At Work")!);
        var hero = Figures.Spawn(0).RequireComponent<CharacterMovement>();

        spawner.PlayStartState(hero, true);
        _stage.Run(1);

        Assert.True(hero.IsBusyWorking());
        // The search finds nothing, because the only chair behind the spawner is now taken.
        Assert.Null(OfficeChair.FindBehind(spawner.Transform));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.35f)]
    [InlineData(-0.35f)]
    public void AHeroSitsInTheMiddleOfAWaitingChair(float x)
    {
        var chair = EngineObject.Instantiate(Assets.Find<GameObject>("waiting-chair")!, new(0, 0, 1.6f), Quaternion.Euler(0, 180, 0))
            .RequireComponent<OfficeChair>();
        var figure = Figures.Spawn(x);
        var (hero, puppet) = (figure.RequireComponent<CharacterMovement>(), figure.Lead());
        _stage.Run(0.3f);

        PressUse(puppet);
        _stage.Run(2.5f);
        Assert.InRange(Vector3.Distance(hero.Torso.Position, chair.ButtPosition), 0, 0.25f);

        // The same key that seated the hero makes it stand up.
        PressUse(puppet);
        _stage.Run(2);
        Assert.Equal(0, hero.Torso.Position.Z, 0.03);
    }

    [Theory]
    [InlineData("Sit", 2.5f)]
    [InlineData("Sit Briefly", 0.2f)]
    public void TheUseKeySeatsAHeroAndBringsTheHeroBackIntoTheLane(string state, float seconds)
    {
        var chair = AddWorkplace(x: 0);
        chair.Author("_overrideMovementState", Assets.Find<CharacterMovementState>(state)!);
        var figure = Figures.Spawn(0.3f);
        var (hero, puppet) = (figure.RequireComponent<CharacterMovement>(), figure.Lead());
        _stage.Run(0.3f);

        PressUse(puppet);
        _stage.Run(seconds);
        Assert.Same(chair, hero.SittingOnChair);
        // Checked in the first row only. After 0.2 seconds the hero already holds the chair but is
        // still on the way down.
        if (seconds > 1) Assert.InRange(Vector3.Distance(hero.Torso.Position, chair.ButtPosition), 0, 0.2f);

        // In the second row this press comes about a quarter of a second after the first one, so
        // it also covers getting up before the hero has properly sat down.
        PressUse(puppet);
        _stage.Run(1.5f);
        Assert.Null(hero.SittingOnChair);
        Assert.True(hero.IsIdle() && figure.IsUpright());
        Assert.Equal(0, hero.Torso.Position.Z, 0.03);
    }

    /// <summary>
    /// The clip sends a message for each stage of sitting down. The number of physics steps between two messages depends on the frame
    /// rate.
    /// </summary>
    [Theory]
    [InlineData("workplace", 2.2f, 0)]
    [InlineData("office-chair", 1.4f, 0)]
    [InlineData("toilet", 1.6f, 180)]
    [InlineData("waiting-chair", 1.6f, 180)]
    [InlineData("union-chair", 1.3f, 180)]
    public void ASeatCanBeTakenFromBothSidesAtEveryFrameRate(string kind, float depth, float turn)
    {
        // Each row tries four frame rates with four starting places, 16 sittings in all. Each one
        // gets its own seat and hero, and both are destroyed at the end, because the stage stays
        // the same.
        foreach (var rate in new[] { 30, 60, 144, 240 })
            foreach (var x in new[] { -0.45f, -0.1f, 0.2f, 0.55f })
            {
                var furniture = EngineObject.Instantiate(Assets.Find<GameObject>(kind)!, new(0, 0, depth), Quaternion.Euler(0, turn, 0));
                var chair = furniture.RequireComponentInChildren<OfficeChair>();
                var hero = Figures.Spawn(x).RequireComponent<CharacterMovement>();
                // Names the round in the failure message, since the test's own parameters show
                // neither rate nor place.
                var place = $"{rate} frames per second, from {x}";
                (_stage.Rate, _stage.Unevenness) = (rate, 0.0005f);
                _stage.Run(0.3f);

                hero.SitOnChair(chair);
                _stage.Run(2);
                Assert.True(hero.SittingOnChair == chair && Vector3.Distance(hero.Torso.Position, chair.ButtPosition) < 0.2f, place);

                hero.CurrentMovementState!.ExitChair(hero, hero.CharacterPhysics, hero.CurrentMovementStateTimer);
                _stage.Run(2);
                // Up.Y is the cosine of the tilt, so 0.95 allows the chair to lean by about 18
                // degrees.
                Assert.True(hero.SittingOnChair == null && chair.Transform.Up.Y > 0.95f, place);
                EngineObject.Destroy(furniture);
                EngineObject.Destroy(hero.GameObject);
            }
    }

    /// <summary>The hero needs 0.2 seconds to get up, and the second press comes in this time.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TheFirstHitKeyMakesAHeroGetUpAndTheSecondStrikes(int presses)
    {
        Figures.Invite(1);
        _stage.Frame();
        var chair = AddWorkplace(x: 0);
        var hero = Figures.Spawn(0.3f).RequireComponent<CharacterMovement>();
        // Connects the hero to the player's own input, because this test presses real keys and
        // uses no puppet.
        hero.InitialiseWithInput(PlayerManager.Main!.Input);
        _stage.Run(0.3f);
        hero.SitOnChair(chair);
        _stage.Run(2.5f);

        for (var i = 0; i < presses; i++)
        {
            // One press takes 0.1 seconds, half down and half up. The second therefore starts 0.1
            // seconds after the first, while the hero is still getting up.
            _stage.Hands.Hold(Key.J);
            _stage.Run(0.05f);
            _stage.Hands.Release(Key.J);
            _stage.Run(0.05f);
        }
        _stage.Run(1);
        Assert.Null(hero.SittingOnChair);
        // One press must only end the sitting, so no attack may have been recorded. Two presses
        // must leave an attack time.
        Assert.Equal(presses > 1, hero.LastAttackTime > 0);
    }

    [Fact]
    public void ADeskChairCanBeSatOnAgainAndAgain()
    {
        var chair = AddWorkplace(x: 0);
        var figure = Figures.Spawn(0.3f);
        var (hero, puppet) = (figure.RequireComponent<CharacterMovement>(), figure.Lead());
        _stage.Run(0.3f);
        // Chair and hero are kept from round to round, so a chair that shifts or tips a little
        // each time would show up in a later round.
        for (var sitting = 0; sitting < 6; sitting++)
        {
            PressUse(puppet);
            _stage.Run(2.5f);
            Assert.True(hero.SittingOnChair == chair && Vector3.Distance(hero.Torso.Position, chair.ButtPosition) < 0.25f, $"{sitting}");
            PressUse(puppet);
            _stage.Run(2);
        }
    }

    /// <summary>A hero who has just got up is still being pulled to the lane for up to a second.</summary>
    [Theory]
    [InlineData("workplace", 2.2f, 0)]
    [InlineData("waiting-chair", 1.6f, 180)]
    [InlineData("union-chair", 1.3f, 180)]
    public void AHeroWhoSitsDownAgainAtOnceEndsOnTheSeat(string kind, float depth, float turn)
    {
        var chair = EngineObject.Instantiate(Assets.Find<GameObject>(kind)!, new(0, 0, depth), Quaternion.Euler(0, turn, 0))
            .RequireComponentInChildren<OfficeChair>();
        var hero = Figures.Spawn(0).RequireComponent<CharacterMovement>();
        _stage.Run(0.3f);
        foreach (var pause in new[] { 0, 0.1f, 0.2f, 0.3f, 0.4f, 0.5f, 0.7f })
        {
            hero.SitOnChair(chair);
            _stage.Run(2.5f);
            var distance = Vector3.Distance(hero.Torso.Position, chair.ButtPosition);
            // The message names the pause that comes next. A failure "before 0.1" thus happened
            // after the pause of 0.
            Assert.True(hero.SittingOnChair == chair && distance < 0.25f, $"before {pause}");
            hero.CurrentMovementState!.ExitChair(hero, hero.CharacterPhysics, hero.CurrentMovementStateTimer);
            // The pause is counted from the moment the sitting state ends, not from the call of
            // ExitChair.
            _stage.WaitFor(() => hero.CurrentMovementState is not SitOnChairMovementState, 2);
            _stage.Run(pause);
        }
    }

    [Theory]
    [InlineData(80)]
    [InlineData(-80)]
    public void NobodySitsDownOnADeskChairThatLiesOnItsSide(float roll)
    {
        var chair = AddWorkplace(x: 0);
        // Lifted first, so that the chair does not turn into the floor. It then has a second to
        // drop and come to rest.
        chair.Transform.Position += Vector3.Up * 0.5f;
        chair.Transform.Rotation *= Quaternion.Euler(0, 0, roll);
        var figure = Figures.Spawn(0.3f);
        var (hero, puppet) = (figure.RequireComponent<CharacterMovement>(), figure.Lead());
        _stage.Run(1);

        PressUse(puppet);

        // Makes sure that the chair really lies, at least 60 degrees from upright. If it had
        // righted itself, an empty seat would prove nothing about the rule.
        Assert.InRange(chair.Transform.Up.Y, -0.5f, 0.5f);
        Assert.Null(hero.SittingOnChair);
    }

    [Theory]
    [InlineData("intern")]
    [InlineData("clerk")]
    [InlineData("accountant")]
    [InlineData("manager")]
    public void StaffOfEveryBuildStayOnTheirSeatsAndGetUp(string template)
    {
        var chair = AddWorkplace(x: 0);
        var worker = Figures.Spawn(0.1f, 0, template).RequireComponent<CharacterMovement>();
        worker.AI!.Enabled = false;
        // No chair is handed over here. Playing the state has to bring the worker onto the one at
        // hand.
        worker.PlayMovementState(Assets.Find<CharacterMovementState>("Sit At Work"), forceInterrupt: true);
        _stage.Run(3);
        Assert.InRange(Vector3.Distance(worker.Torso.Position, chair.ButtPosition), 0, 0.25f);
        Assert.True(chair.CanSitByTable() && chair.Transform.Up.Y > 0.98f);

        worker.CurrentMovementState!.ExitChair(worker, worker.CharacterPhysics, worker.CurrentMovementStateTimer);
        // The torso must not swing past the lane by more than 0.6 at any time in these 1.5
        // seconds. False means that it did not, and the worker has then had time to come to rest.
        Assert.False(_stage.RunUntil(() => worker.Torso.Position.Z < -0.6f, 1.5f));
        Assert.True(worker.IsIdle());
        Assert.Equal(0, worker.Torso.Position.Z, 0.03);
    }

    [Fact]
    public void InTopDownLevelsAHeroStaysNearTheChairAfterALongSit()
    {
        // The room receives the stage's Run, so that it can let time pass while it sets itself up.
        AbilityRoom.Begin(_stage.Run);
        var hero = AbilityRoom.HeroUnit.Movement;
        hero.SitOnChair(EngineObject.Instantiate(Assets.Find<OfficeChair>("waiting-chair")!, new(0, 0, -0.6f), Quaternion.Identity));
        _stage.Run(3);
        Assert.True(hero.IsBusyWorking());

        hero.CurrentMovementState!.ExitChair(hero, hero.CharacterPhysics, hero.CurrentMovementStateTimer);
        _stage.Run(1);

        Assert.False(hero.IsBusyWorking());
        // Height is left out. The hero may be anywhere within 2 of the origin, since no lane is
        // expected here.
        Assert.InRange(hero.Position.WithY(0).Magnitude, 0, 2);
    }

    [Fact]
    public void TheUseKeyDoesNotMakeAHeroLeaveAShopsTable()
    {
        var chair = AddWorkplace(x: 0);
        chair.Author("_shopTable", true);
        var figure = Figures.Spawn(0.3f);
        var (hero, puppet) = (figure.RequireComponent<CharacterMovement>(), figure.Lead());
        _stage.Run(0.3f);
        hero.SitOnChair(chair);
        _stage.Run(1.5f);

        PressUse(puppet);

        Assert.Same(chair, hero.SittingOnChair);
    }

    [Fact]
    public void TakingASecondChairFreesTheFirst()
    {
        var (first, second) = (AddWorkplace(x: 0), AddWorkplace(x: 5));
        var hero = Figures.Spawn(0).RequireComponent<CharacterMovement>();

        // Assigns the property without any sitting down, so the test covers only who holds which
        // chair.
        hero.SittingOnChair = first;
        hero.SittingOnChair = second;

        // The chairs are 5 apart and the reach is 1, so each search can only meet the chair at its
        // own position.
        Assert.Same(first, OfficeChair.FindFree(first.ButtPosition, 1, LayerMasks.Solid));
        Assert.Null(OfficeChair.FindFree(second.ButtPosition, 1, LayerMasks.Solid));
    }

    [Theory]
    [InlineData(true, 7)]
    [InlineData(false, 5)]
    public void AToiletHealsOnlyAHeroWhoHasDrunk(bool hasDrunk, float health)
    {
        var toilet = EngineObject.Instantiate(Assets.Find<OfficeChair>("toilet")!, new(0, 0, 1.6f), Quaternion.Euler(0, 180, 0));
        var figure = Figures.Spawn(0.2f);
        var (hero, puppet) = (figure.RequireComponent<CharacterMovement>(), figure.Lead());
        hero.SetCanPee(hasDrunk);
        _stage.Run(0.2f);
        hero.Health.SetCurrentHealth(5);

        PressUse(puppet);
        _stage.Run(6);

        // Multiplies the share by the maximum to get points. From 5 the health rises to 7, or
        // stays at 5 for a hero who has not drunk.
        Assert.Equal(health, hero.Health.NormalizedHealth * hero.Health.MaxHealth, 0.01);
        // Holds in both rows: a hero who has not drunk may sit down too, but gains nothing.
        Assert.InRange(Vector3.Distance(hero.Torso.Position, toilet.ButtPosition), 0, 0.25f);

        PressUse(puppet);
        _stage.Run(3);
        Assert.Null(hero.SittingOnChair);
    }

    [Fact]
    public void AnOccupiedToiletSeatsNobodyElse()
    {
        var toilet = EngineObject.Instantiate(Assets.Find<OfficeChair>("toilet")!, new(0, 0, 1.6f), Quaternion.Euler(0, 180, 0));
        var (first, second) = (Figures.Spawn(0.3f), Figures.Spawn(-0.6f));
        var hero = first.RequireComponent<CharacterMovement>();
        hero.SetCanPee(true);
        _stage.Run(0.2f);

        first.Lead().Use = true;
        // The second hero presses only after the first has the seat, so it is certain who came
        // first.
        _stage.WaitFor(() => hero.SittingOnChair == toilet, 0.2f);
        second.Lead().Use = true;
        _stage.Run(0.3f);

        Assert.Null(second.RequireComponent<CharacterMovement>().SittingOnChair);
    }

    [Fact]
    public void AHeroWhoWaitsAtAToiletCanUseItNext()
    {
        var toilet = EngineObject.Instantiate(Assets.Find<OfficeChair>("toilet")!, new(0, 0, 1.6f), Quaternion.Euler(0, 180, 0));
        GameObject[] figures = [Figures.Spawn(0.3f), Figures.Spawn(-0.6f)];
        // Both are ready from the start, so the second hero's turn depends only on the toilet
        // being free.
        foreach (var figure in figures) figure.RequireComponent<CharacterMovement>().SetCanPee(true);
        _stage.Run(0.2f);

        foreach (var figure in figures)
        {
            var (hero, puppet) = (figure.RequireComponent<CharacterMovement>(), figure.Lead());
            PressUse(puppet);
            _stage.Run(3);
            // Sitting there has used up the need, which is why CanPee must be false by now.
            Assert.Equal((toilet, false), (hero.SittingOnChair, hero.CanPee));
            // Gets up again, or the next hero in the loop would find the seat taken.
            PressUse(puppet);
            _stage.Run(1);
        }
    }

    [Fact]
    public void AToiletFallsSilentWhenItsUserIsDestroyed()
    {
        EngineObject.Instantiate(Assets.Find<OfficeChair>("toilet")!, new(0, 0, 1.6f), Quaternion.Euler(0, 180, 0));
        new GameObject("Ears").AddComponent<AudioListener>();
        var figure = Figures.Spawn(0.2f);
        figure.RequireComponent<CharacterMovement>().SetCanPee(true);
        var heard = new Recording();
        _stage.Run(0.2f);
        PressUse(figure.Lead());
        _stage.Run(2);
        // Proves that the toilet can be heard at all. Without this, the silence below would mean
        // nothing.
        Assert.True(Listen() > 0.001f);

        // The user vanishes while seated and never leaves the chair in the normal way, so the
        // sound has to end without that step.
        EngineObject.Destroy(figure);
        _stage.Run(2);
        Assert.Equal(0, Listen(), 0.0001f);

        float Listen()
        {
            // Drops what was recorded before, so that the result covers only the next 0.3 seconds.
            heard.Clear();
            _stage.Run(0.3f);
            return heard.LoudestMoment;
        }
    }

    /// <summary>
    /// Puts the desk 2.2 behind the lane and returns the chair inside it, not the whole workplace.
    /// </summary>
    private static OfficeChair AddWorkplace(float x) =>
        EngineObject.Instantiate(Assets.Find<GameObject>("workplace")!, new(x, 0, 2.2f), Quaternion.Identity)
            .RequireComponentInChildren<OfficeChair>();

    private void PressUse(Puppet puppet)
    {
        puppet.Use = true;
        _stage.Run(0.05f);
        // The release takes effect only when the stage runs again. A caller has to let time pass
        // before the next press, or the two would look like one long press.
        puppet.Use = false;
    }
}
