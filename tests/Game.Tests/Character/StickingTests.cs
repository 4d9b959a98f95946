/*
 * Throws figures at a wall to test glue, and puts a foe into a hero's hand to test grabbing. Both
 * tests switch off the brain of a worker and take its lead, so that it doesn't act by itself.
 * Throw prepares a flying figure, and the tests then wait for contacts to form and to end.
 */
namespace CornerOffice.Tests.Character;

/// <summary>Tests of glue, with which figures stick to walls, and of hands that hold on to somebody.</summary>
public sealed class StickingTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData("intern", true, true)]
    [InlineData("intern", false, false)]
    [InlineData("hero", true, false)]
    public void AGluedWorkerSticksToAWallByTwoPartsUntilItDies(string template, bool isGlued, bool sticks)
    {
        Figures.LayFloor();
        Figures.Build(new(3, 5), new(1, 10, 4));
        var figure = Throw(template, isGlued);
        // The same call covers both outcomes: an unglued worker and a glued hero must go the full
        // 1.5 s without two parts sticking.
        Assert.Equal(sticks, _stage.RunUntil(() => figure.StickingBodyPartCount == 2, 1.5f));
        if (!sticks) return;

        Assert.True(figure.Torso.Position.Y > 0.5f);
        Assert.False(figure.AI!.CanClimbLadders);
        foreach (var part in figure.GetComponentsInChildren<ConsiderStickingBodyPart>()) part.BecomeLessSticky(reduceSpeed: 1000);
        Assert.True(figure.AI.CanClimbLadders);

        figure.Health.TakeDamage(new(null, 100, DamageType.OutOfBounds, null));
        Assert.Equal(0, figure.StickingBodyPartCount);
        _stage.WaitFor(() => figure.Torso.Position.Y < 0.4f, 1);
    }

    [Fact]
    public void AHandHoldsItsFoeForAWhile()
    {
        Figures.LayFloor();
        var (hero, foe) = (Spawn("hero", 0), Spawn("intern", 0.55f));
        foe.AI!.Enabled = false;
        foe.GameObject.Lead();
        _stage.Run(0.5f);
        var hand = hero.RightHand.RequireComponent<HandGrabber>();
        // The difference is the way from the foe's torso to the end of the hand, so the teleport
        // puts the torso right there.
        foe.CharacterPhysics.TeleportPosition(hero.RightHandEnd.Position - foe.Torso.Position, true);
        hand.TryGrab(0.5f);
        _stage.WaitFor(() => hand.GrabbedCharacter == foe, 0.3f);
        Assert.Contains(hero, foe.CurrentEnemiesgrabbing);
        _stage.WaitFor(() => !hand.HasGrabbed, 0.6f);
        // The foe's list of grabbers must be cleared along with the hand, not only the hand
        // itself.
        Assert.Empty(foe.CurrentEnemiesgrabbing);
    }

    private CharacterMovement Throw(string template, bool isGlued)
    {
        var figure = Spawn(template, 1);
        if (figure.AI is { } brain) brain.Enabled = false;
        figure.GameObject.Lead();
        _stage.Run(0.2f);
        figure.SetStunTime(1);
        figure.TumbleOutOfAir();
        figure.AddVelocityToAllBodies(new(10, 6));
        // At speed 10 the figure covers about 0.8 of the 1.5 to the wall, so the glue is applied
        // before the impact.
        _stage.Run(0.08f);
        if (isGlued)
            foreach (var part in figure.GetComponentsInChildren<ConsiderStickingBodyPart>()) part.GuaranteeSticking();
        return figure;
    }

    private static CharacterMovement Spawn(string template, float x) => Figures.Spawn(x, 0, template).RequireComponent<CharacterMovement>();
}
