/*
 * Checks which noises get the attention of a listener, and what a sentry does about them. The
 * constructor adds a noise manager to the ring and gives it its template, and MakeNoise sends
 * noises through that manager. Some tests use a bare ear from AddEar, which isolates hearing from
 * behaviour. Others use a whole sentry, often with a wall at x = 2 that hides the hero, so that
 * the noise alone explains the reaction.
 */
using static CornerOffice.Enemies.AIAttentionAttractor;

namespace CornerOffice.Tests.Enemies;

/// <summary>Tests of noises, and of the sentries who react to them.</summary>
public sealed class AttentionTests : IDisposable
{
    private readonly Ring _ring = new();
    private readonly AIAttentionManager _noises;

    public AttentionTests()
    {
        _noises = new GameObject("Noises").AddComponent<AIAttentionManager>();
        _noises.Author("_attractorPreab", Assets.Find<AIAttentionAttractor>("noise")!);
        // With this much health the hero outlives long bursts of fire. Reset then fills the health
        // up to the new maximum, which the check for a normalized health below 1 needs as its
        // starting point.
        _ring.Hero.Health.SetMaxHealth(1000);
        _ring.Hero.Health.Reset();
    }

    public void Dispose() => _ring.Dispose();

    /// <summary>
    /// Each noise has a priority and an x. The ear is at 0, and hears nothing that is 10 or more away, or behind the wall at -2. The last
    /// number is the x of the noise that gets its attention.
    /// </summary>
    [Theory]
    [InlineData("Alarming 3, Alarming 6", 3)]
    [InlineData("Alarming 6, Alarming 3", 3)]
    [InlineData("Threatening 8, Alarming 2", 2)]
    [InlineData("Alarming 2, Threatening 8", 8)]
    [InlineData("Threatening 8, Alarming 2, Terrifying 9", 9)]
    [InlineData("Terrifying 11, Alarming 5", 5)]
    [InlineData("Terrifying -4, Alarming 5", 5)]
    public void ANewNoiseCountsIfItIsGraverOrNearerThanTheLast(string noises, float x)
    {
        Figures.Build(new(-2, 1, 0), new(0.2f, 4, 4));
        var ear = AddEar();
        // The order in the string is the order of the noises. In "Threatening 8, Alarming 2,
        // Terrifying 9", the second wins because it is nearer, though less grave, and the third
        // wins because it is graver, though farther away.
        foreach (var noise in noises.Split(", ").Select(static noise => noise.Split(' ')))
            MakeNoise(Enum.Parse<AttractionPriority>(noise[0]), float.Parse(noise[1]));
        Assert.True(ear.AttentionIsBeingAttracted(out var first));
        Assert.Equal(x, first.Position.X);
        // Without a new noise, the attention must have lapsed after this time.
        _ring.Run(4.1f);
        Assert.False(ear.AttentionIsBeingAttracted());
    }

    [Fact]
    public void ADisabledEarHearsNoNoise()
    {
        var ear = AddEar();
        ear.Enabled = false;
        // This noise must be lost, not kept until the ear is enabled again. The second noise
        // proves that the ear does work by then, so the first result can't come from an ear that
        // is deaf for another reason.
        MakeNoise(AttractionPriority.Alarming, 1);
        ear.Enabled = true;
        Assert.False(ear.AttentionIsBeingAttracted());
        MakeNoise(AttractionPriority.Alarming, 1);
        Assert.True(ear.AttentionIsBeingAttracted());
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(12, true)]
    public void AChairIsHeardWhenItHitsAWallHard(float speed, bool isHeard)
    {
        Figures.Build(new(4, 1, 0), new(0.2f, 4, 4));
        var ear = AddEar();
        var chair = EngineObject.Instantiate(Assets.Find<GameObject>("office-chair")!, new(3.2f, 0.05f), Quaternion.Identity);
        // Lets the chair drop the last 0.05 to the floor and settle, so that the push starts from
        // rest.
        _ring.Run(0.3f);
        chair.RequireComponent<Rigidbody>().Velocity = new(speed, 0, 0);
        Assert.Equal(isHeard, _ring.RunUntil(ear.AttentionIsBeingAttracted, 0.5f));
    }

    [Fact]
    public void ASentryNoticesAHeroBehindHimOnlyWhenHeTurns()
    {
        var sentry = SendSentry(6);
        _ring.WaitFor(() => sentry.AI!.TargetUnit != null, 5);
        // The hero stands to the left of the sentry, so at the moment of noticing him the sentry
        // must already face left.
        Assert.Equal(-1, sentry.Movement.FacingDirection);
        _ring.WaitFor(() => _ring.Hero.Health.NormalizedHealth < 1, 5);
    }

    /// <summary>If the sentry sees the hero just before the wall appears, one more burst comes first.</summary>
    [Fact]
    public void ASentryWhoHasLostSightFiresTwiceAtNobodyAndGivesUp()
    {
        var sentry = SendSentry(6);
        _ring.WaitFor(() => sentry.AI!.IsAgressive, 6);
        Figures.Build(new(2, 2, 0), new(0.4f, 4, 4));
        var bursts = 0;
        var wasFiring = false;
        _ring.WaitFor(() =>
        {
            // The condition also serves as a probe that runs while time passes. It counts only
            // changes from not firing to firing, so a burst that lasts many frames counts once.
            var isFiring = sentry.Movement.IsPlayingLastAttackState;
            if (isFiring && !wasFiring) bursts++;
            wasFiring = isFiring;
            return sentry.AI!.TargetUnit == null;
        }, 12);
        Assert.InRange(bursts, 2, 3);
        Assert.True(sentry.TalkingHead!.IsTalking);
    }

    [Theory]
    [InlineData(AttractionPriority.Alarming, -1, false)]
    [InlineData(AttractionPriority.Threatening, -1, true)]
    [InlineData(AttractionPriority.Terrifying, 1, false)]
    public void ASentryTurnsToANoiseFiresAtAThreatAndRunsFromATerror(AttractionPriority priority, int facing, bool fires)
    {
        // The wall keeps the hero out of sight, so a shot or a turn can only be due to the noise.
        Figures.Build(new(2, 2, 0), new(0.4f, 4, 4));
        var sentry = SendSentry(8);
        MakeNoise(priority, 4);
        // A case without fire has to run through the whole 1.3 s before RunUntil returns false,
        // while a case with fire stops at the first projectile.
        Assert.Equal(fires, _ring.RunUntil(static () => Scenes.FindFirst<Projectile>() != null, fires ? 3 : 1.3f));
        Assert.Equal(facing, sentry.Movement.FacingDirection);
        // The noise is at 4 and the sentry at 8, so facing -1 means looking at it and 1 means
        // turning away. Only the sentry who turns away may have passed 10.
        Assert.Equal(facing > 0, sentry.Position.X > 10);
    }

    [Fact]
    public void AfterSomeQuietSecondsASentryStandsGuardAgainAndTurnsAbout()
    {
        Figures.Build(new(2, 2, 0), new(0.4f, 4, 4));
        var sentry = SendSentry(8);
        MakeNoise(AttractionPriority.Alarming, 4);
        _ring.Run(2);
        // The sentry must first face the noise on its left, or the wait for a turn to the right
        // would prove nothing.
        Assert.Equal(-1, sentry.Movement.FacingDirection);
        _ring.WaitFor(() => sentry.Movement.FacingDirection > 0, 12);
    }

    [Fact]
    public void ASentryRunsFromABombThatLandsBesideHim()
    {
        Figures.Build(new(2, 2, 0), new(0.4f, 4, 4));
        var sentry = SendSentry(8);
        var bomb = EngineObject.Instantiate(Assets.Find<Rigidbody>("thrown-mail-bomb")!, new(6, 1.5f, 0), Quaternion.Identity);
        // Thrown down at this speed from a height of 1.5, the bomb lands within about a quarter of
        // a second, 2 to the left of the sentry. That leaves the sentry roughly a second to get
        // past 10 unhurt.
        bomb.Velocity = new(0, -6, 0);
        _ring.WaitFor(() => sentry.Position.X > 10, 1.3f);
        Assert.Equal(sentry.Health.MaxHealth, sentry.Health.CurrentHealth);
    }

    [Fact]
    public void AShotIsHeard()
    {
        var ear = AddEar();
        // The test makes no noise by hand, so whatever the ear hears must come from the sentry's
        // fight with the hero.
        SendSentry(-6);
        _ring.WaitFor(ear.AttentionIsBeingAttracted, 8);
    }

    private AIAttention AddEar()
    {
        var ear = new GameObject("Ear").AddComponent<AIAttention>();
        ear.Transform.Position = Vector3.Up;
        // One frame passes before a caller can make a noise, so the ear is already running and in
        // its place by then.
        _ring.Frame();
        return ear;
    }

    private Unit SendSentry(float x)
    {
        var sentry = Figures.Spawn(x, template: "sentry").RequireComponent<Unit>();
        _ring.Run(0.1f);
        return sentry;
    }

    private void MakeNoise(AttractionPriority priority, float x)
    {
        // The priority is set before the manager receives the noise. The noise is as high as the
        // ear, so their distance is simply the difference in x: a noise at 11 is 11 away and goes
        // unheard.
        var noise = new GameObject("Noise").AddComponent<AIAttentionAttractor>();
        noise.Author("_attractionType", priority);
        _noises.CreateAttractor(noise, new(x, 1), followTransform: null);
    }
}
