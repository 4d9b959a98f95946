/*
 * Checks when a lying thing is picked up: at once if it is near and visible, after a press of Use
 * if it waits for one, or by a direct call that takes all at once. The constructor lays a floor,
 * spawns one figure and runs the stage briefly. Each test then places things with Lay, lets time
 * pass through _stage and looks which of them still exist. The nested Thing destroys its own
 * object when collected and notes in Near which characters it was offered to, so the tests can
 * watch both the offer and the taking.
 */
namespace CornerOffice.Tests.Character;

public sealed class CollectingTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly CharacterMovement _hero;
    private readonly Puppet _puppet;

    public CollectingTests()
    {
        Figures.LayFloor();
        var figure = Figures.Spawn(0);
        _puppet = figure.Lead();
        _hero = figure.RequireComponent<CharacterMovement>();
        _stage.Run(0.2f);
    }

    public void Dispose() => _stage.End();

    /// <summary>The reach from the hero's torso is 1 unit to the sides, and 2.5 units up or down.</summary>
    [Theory]
    [InlineData(0.8f, 1, false, true)]
    [InlineData(1.3f, 1, false, false)]
    [InlineData(0, 3, false, true)]
    [InlineData(0, 3.8f, false, false)]
    [InlineData(0, 3, true, false)]
    public void ThingsWithinReachAndSightAreTaken(float x, float y, bool isBehindCeiling, bool isTaken)
    {
        // The slab is centred at y 2.4 and 0.1 thick, so it fills y 2.35 to 2.45, between the
        // torso and the thing at y 3. The second-last case without it shows that y 3 alone is not
        // the obstacle.
        if (isBehindCeiling) Figures.Build(new(0, 2.4f, 0), new(4, 0.1f, 4));
        var thing = Lay(new(x, y, 0), isTakenOnContact: true);

        _stage.Run(0.1f);

        // The local reference stays set after Destroy, so only the == operator can tell that the
        // object is gone. Assert.Null would look at the reference itself and fail.
        Assert.Equal(isTaken, thing == null);
    }

    [Fact]
    public void CollectingAllTakesEvenDistantThingsButNoneThatNeedAKey()
    {
        Thing[] far = [Lay(new(50, 1, 0), isTakenOnContact: true), Lay(new(0, 90, 0), isTakenOnContact: true)];
        // Much nearer than the other two, at 50 and 90 units, so only its refusal in
        // ImmediatelyCollect can be what spares it.
        var toUse = Lay(new(5, 1, 0), isTakenOnContact: false);

        _hero.TryCollectAllCollectibles();
        _stage.Frame();

        Assert.All(far, thing => Assert.True(thing == null));
        Assert.True(toUse != null);
    }

    [Fact]
    public void OnlyOneThingIsTakenInEachFrame()
    {
        // Both lie at the same place within reach, so distance cannot be why one is left.
        // Assert.Single demands that exactly one survives the frame.
        Thing[] things = [Lay(Vector3.Up, isTakenOnContact: true), Lay(Vector3.Up, isTakenOnContact: true)];

        _stage.Frame();

        Assert.Single(things, thing => thing != null);
    }

    [Fact]
    public void AThingToUseKnowsWhoIsNearAndWaitsForTheKey()
    {
        var thing = Lay(Vector3.Up, isTakenOnContact: false);
        _stage.Run(0.1f);
        Assert.Equal([_hero], thing.Near);

        thing.Transform.Position = new(5, 1, 0);
        _stage.Run(0.1f);
        Assert.False(_hero.Collector.Reaches(thing));
        // The hero is dropped from Near with a delay: Reaches is already false after 0.1 s, but
        // the list need only be empty after 0.6 s in all.
        _stage.Run(0.5f);
        Assert.Empty(thing.Near);

        thing.Transform.Position = Vector3.Up;
        _puppet.Use = true;
        _stage.Run(0.1f);
        Assert.True(thing == null);
    }

    [Fact]
    public void AHeroWhoDriftsJustOutOfReachStillGetsTheOfferedThing()
    {
        var thing = Lay(new(0.9f, 1, 0), isTakenOnContact: false);
        _stage.Run(0.1f);
        // At 1.3 a thing would not be taken on contact, yet one already offered at 0.9 must stay
        // on offer there.
        thing.Transform.Position = new(1.3f, 1, 0);
        _stage.Run(0.5f);
        Assert.Equal([_hero], thing.Near);

        _puppet.Use = true;
        _stage.Run(0.1f);
        Assert.True(thing == null);
    }

    /// <summary>When Use is pressed, the hero has just run past the thing, is about to reach it, or lies on the floor.</summary>
    [Theory]
    [InlineData(0.9f, 5, 0)]
    [InlineData(5, 0.9f, 0)]
    [InlineData(0.9f, 0.9f, 1)]
    public void AQuickPressGetsWhatWasInReachAMomentBeforeOrAfter(float before, float after, float stunSeconds)
    {
        var thing = Lay(new(before, 1, 0), isTakenOnContact: false);
        _stage.Run(0.1f);
        if (stunSeconds > 0) _hero.SetStunTime(stunSeconds);
        // Only the first case moves the thing away here, 0.2 s before the press. In the second it
        // is still at 5 during the press and comes to 0.9 only 0.1 s after the release. In the
        // third it stays put and the stun is what delays the taking.
        if (after > before) thing.Transform.Position = new(after, 1, 0);
        _stage.Run(0.2f);
        _puppet.Use = true;
        _stage.Frame();
        _puppet.Use = false;
        _stage.Run(0.1f);
        // The thing may already be taken, and a destroyed object must not be moved.
        if (thing != null) thing.Transform.Position = new(after, 1, 0);
        _stage.Run(1 + stunSeconds);
        Assert.True(thing == null);
    }

    [Fact]
    public void PickupsWidenTheReachForAWhileWhereTheLevelAllowsIt()
    {
        _hero.AddExtraCollectRange(1);
        Assert.Equal(0, _hero.ExtraCollectRange);

        // The flag is set on a copy, so the level held by LevelManager keeps its own value.
        var level = EngineObject.Instantiate(LevelManager.Level!);
        level.expandCollectionRangeFromPickups = true;
        LevelManager.SetLevelBeingLoaded(level);
        _hero.AddExtraCollectRange(1);
        // 1.8 is beyond the normal reach of 1 but within 1 + 1 = 2.
        var far = Lay(new(1.8f, 1, 0), isTakenOnContact: true);
        _stage.Run(1.9f);
        Assert.True(far == null);
        Assert.Equal(1, _hero.ExtraCollectRange);

        // 1.9 + 1.3 = 3.2 s after the pickup, the extra range must have run out.
        _stage.Run(1.3f);
        Assert.Equal(0, _hero.ExtraCollectRange);
    }

    private static Thing Lay(Vector3 place, bool isTakenOnContact)
    {
        var thing = Figures.Build(place, Vector3.One * 0.2f, LayerNumbers.Collectible).AddComponent<Thing>();
        thing.IsTakenOnContact = isTakenOnContact;
        return thing;
    }

    private sealed class Thing : Behaviour, ICollectible
    {
        public bool IsTakenOnContact { get; set; }
        public List<CharacterMovement> Near { get; } = [];

        public void Collect(CharacterMovement character) => Destroy(GameObject);
        public bool ImmediatelyCollect() => IsTakenOnContact;
        public bool ReadyForCollection() => true;
        /// <summary>
        /// A list keeps duplicates, so comparing Near with a single hero also fails if the hero is
        /// added twice.
        /// </summary>
        public void AddToListOfCollectingCharacters(CharacterMovement character) => Near.Add(character);
        public void RemoveFromListOfCollectingCharacters(CharacterMovement character) => Near.Remove(character);
        public float CollectRange() => 1;
        public Vector3 GetPosition() => Transform.Position;
    }
}
