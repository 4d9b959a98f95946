/*
 * Tests small props and triggers, each built from bare objects and the component under test, with
 * private fields filled in through `With`. The shared `_ring` supplies the hero and the staff, and
 * moves time on. Components act only in its frames, so each test first sets everything up, then
 * runs the ring and then looks at the result.
 */
namespace CornerOffice.Tests.Props;

public sealed class SmallPropTests : IDisposable
{
    private readonly Ring _ring = new();

    public void Dispose() => _ring.Dispose();

    /// <summary>
    /// Each prop adds its chance to a common sum. At 1, a prop shows the next easier object, and at -1 the next harder one. The first three
    /// props reach 1, but the easiest object is already shown. The last two reach -1, so the last one shows a harder object.
    /// </summary>
    [Fact]
    public void PropsShowAHarderObjectWhenChancesAddUpToMinusOne()
    {
        var shown = new List<int>();
        // The first three add up to 1.002. The sum must then start over, because 1.002 - 1.2 would
        // be about -0.2 and never reach -1.
        foreach (var chance in (float[])[0.334f, 0.334f, 0.334f, -0.6f, -0.6f])
        {
            GameObject[] choices = [new(), new(), new()];
            new GameObject().AddComponent<ActivateBasedOnDifficulty>().With("chanceToLowerDifficulty", chance)
                .With("difficulty0", choices[0]).With("difficulty1", choices[1]).With("difficulty2", choices[2]);
            // All three choices are active when created. The component needs this frame to leave
            // just one of them on.
            _ring.Frame();
            shown.Add(Array.IndexOf(choices, Assert.Single(choices, static choice => choice.ActiveSelf)));
        }

        Assert.Equal([0, 0, 0, 0, 1], shown);
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(9, true)]
    public void AHardKnockLoosensAFixedProp(float speed, bool isLoosened)
    {
        var body = PropKit.Throw(new(6, 5), speed: 0);
        // A kinematic body is not moved by a collision, so the prop stays fixed until its
        // component releases it.
        body.IsKinematic = true;
        var loose = body.GameObject.AddComponent<BecomeLoose>();

        PropKit.Throw(new(5, 5), speed);
        _ring.Run(0.4f);

        Assert.Equal(isLoosened, body.Velocity.X > 1);
        // The component must remove itself once it has done its work, and stay in place after a
        // knock that is too weak.
        Assert.Equal(isLoosened, loose == null);
    }

    /// <summary>The component is slightly lower than its storey, which begins at a height of 8.</summary>
    [Fact]
    public void ObjectsWaitUntilTheHeroIsOnTheirStorey()
    {
        var (hidden, waiting) = (new GameObject(), new GameObject());
        waiting.Transform.Position = Vector3.Up * 7.95f;
        waiting.AddComponent<DisableUntilPlayerArrives>().With("disabledObjects", new[] { hidden });

        // The lower height comes first, because both steps use the same object, which must be
        // hidden before it is shown.
        foreach (var (y, isShown) in ((float, bool)[])[(5, false), (9, true)])
        {
            TowerRun.Put(_ring.Hero.Movement, Vector3.Up * y);
            _ring.Run(0.2f);
            Assert.Equal(isShown, hidden.ActiveSelf);
        }
    }

    [Fact]
    public void AThingSpawnerAimsBetterEachTimeAndThenActivatesAnObject()
    {
        var spawner = new GameObject().AddComponent<ThingSpawner>().With("thing", Assets.Find<GameObject>("sticky-note")!);
        spawner.Transform.Position = new(30, 6);
        (spawner.Load = new()).SetActive(false);

        _ring.Run(15.5f);
        // The object must still be off after 15.5 s and on a second later, when at least eight
        // things have been dropped.
        Assert.False(spawner.Load.ActiveSelf);
        _ring.Run(1);

        var places = spawner.Transform.Children.Select(static thing => thing.Position.X).ToList();
        Assert.True(spawner.Load.ActiveSelf);
        // The first thing may land up to 9 to either side of the spawner, which is at 30. The
        // eighth must come down within 0.3 of the hero.
        Assert.InRange(places[0], 21, 39);
        Assert.Equal(_ring.Hero.X, places[7], 0.3f);
    }

    [Fact]
    public void ALabObjectHurtsOneEnemyInEachFlightAndNoHero()
    {
        var staff = _ring.SendSturdy(4, 8);
        var flask = PropKit.Throw(Vector3.Up * 9, speed: 2, layer: LayerNumbers.Default);
        flask.GameObject.AddComponent<ScienceObject>();

        Assert.False(IsHurtByFlask(_ring.Hero));
        Assert.True(IsHurtByFlask(staff[0]));
        // The flask has already hurt the first worker in this flight, so the second one must get
        // away unhurt.
        Assert.False(IsHurtByFlask(staff[1]));
        (flask.Position, flask.Velocity) = (Vector3.Up * 9, Vector3.Zero);
        // Dropped from a height and left alone for 2 s, the flask comes to rest. That ends the
        // flight, and it can hurt somebody again.
        _ring.Run(2);
        Assert.True(IsHurtByFlask(staff[1]));

        bool IsHurtByFlask(Unit unit)
        {
            (flask.Position, flask.Velocity) = (unit.Position + Vector3.Left * 0.8f, Vector3.Right * 14);
            // At a speed of 14, the flask covers 0.84 in this time, just enough for the 0.8 to the
            // unit. The time is short so that it doesn't fly on to others.
            return _ring.RunUntil(() => unit.Health.NormalizedHealth < 1, 0.06f);
        }
    }

    /// <summary>
    /// The player already has the first machine's passive, so that machine gives another one. Each hero can take only one passive, so the
    /// second machine gives none.
    /// </summary>
    [Fact]
    public void TheTenthRepetitionWinsAGymPassive()
    {
        new GameObject().AddComponent<PassiveManager>();
        new GameObject().AddComponent<LevelManager>();
        var (owned, other, third) = (Passive("Legwork"), Passive("Dental Plan"), Passive("Firm Handshake"));
        var player = PlayerManager.Main!;
        player.Abilities.AddPassive(owned, player);
        var gym = new GameObject().AddComponent<GymPassivesChoice>();
        gym.options = [Machine(owned), Machine(third)];
        _ring.Frame();

        // One repetition too few must give nothing yet. The next call adds the missing one.
        Exercise(gym.options[0], GymPassivesChoice.Repetitions - 1);
        Assert.False(player.Abilities.HasPassive(other));
        Exercise(gym.options[0], 1);
        Exercise(gym.options[1], GymPassivesChoice.Repetitions);

        // The first machine gave the alternative, since its own passive was already owned. The
        // full set on the second machine added nothing.
        Assert.Equal([owned, other], player.Abilities.Passives);
        Assert.False(gym.options[0].trigger.ReadyForCollection());

        // Both machines have the same alternative, so the test can tell an alternative from a
        // machine's own passive.
        GymPassivesChoice.GymPassiveOption Machine(PassiveData passive)
        {
            var prompt = PropKit.Place("world-prompt", Vector3.Zero);
            return new()
            {
                trigger = new GameObject().AddComponent<PlayerMovementTrigger>(),
                prompt = prompt.RequireComponent<WorldSpaceSpringReveal>(),
                promptText = prompt.RequireComponentInChildren<TextMesh>(),
                passive = passive,
                alternativePassive = other,
            };
        }
    }

    private static PassiveData Passive(string name) => Assets.Find<PassiveData>(name)!;

    private void Exercise(PassiveOption machine, int repetitions)
    {
        // Reports each repetition straight to the trigger, so the hero doesn't have to play the
        // exercise.
        for (var i = 0; i < repetitions; i++) machine.trigger.Collect(_ring.Hero.Movement);
    }
}
