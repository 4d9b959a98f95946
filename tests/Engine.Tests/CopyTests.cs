/*
 * Checks how EngineObject.Instantiate copies a tree of objects: which references move to the copy,
 * which stay shared, when callbacks run, and how long it takes. Template builds a Figure with a
 * Hand that carries a Limbs, whose fields cover the different kinds of reference. The Limbs also
 * records its callbacks and its position at creation, so that a test can tell what the copy had
 * gone through by then.
 */
using System.Diagnostics;

namespace CornerOffice.Engine.Tests;

public sealed class CopyTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ACopyRefersToItsOwnChildrenAndSharesOtherObjects()
    {
        var stranger = new GameObject("Stranger");
        var (template, limbs) = Template();
        limbs.Next = limbs;
        limbs.outside = stranger;
        limbs.ownTemplate = template;
        limbs.all = [limbs, null!];
        limbs.records = [new Record { target = limbs.Transform, words = { "one" } }];
        limbs.byName["self"] = limbs;
        limbs.anything = new Derived { target = limbs.Transform, more = 3 };
        limbs.pair = new() { target = limbs, number = 2 };

        var copy = EngineObject.Instantiate(limbs);

        Assert.NotSame(limbs, copy);
        Assert.Same(copy, copy.Next);
        Assert.Same(stranger, copy.outside);
        // The field is marked as Template, so it keeps naming the template.
        Assert.Same(template, copy.ownTemplate);
        Assert.Equal([copy, null], copy.all);
        Assert.Same(copy, copy.byName["self"]);
        Assert.Same(copy, copy.pair.target);
        // The field is declared as object. The copy must follow the actual class, or it would lose
        // the derived field.
        Assert.Equal(3, Assert.IsType<Derived>(copy.anything).more);
        Assert.Same(copy.Transform, ((Derived)copy.anything).target);
        // Unlike lists and records, a curve is shared and not copied.
        Assert.Same(limbs.curve, copy.curve);

        var record = Assert.Single(copy.records);
        Assert.Same(copy.Transform, record.target);
        // Adding to the copy's list must not reach the template's, so the list inside each record
        // has to be copied too.
        record.words.Add("two");
        Assert.Equal(["one"], limbs.records[0].words);
    }

    [Fact]
    public void ACopyHasItsPositionWhenItsCallbacksRun()
    {
        var (template, limbs) = Template();
        template.Transform.LocalScale = new(2, 2, 2);
        limbs.GameObject.Layer = 9;
        limbs.GameObject.Tag = "Weapon";
        var parent = new GameObject("Parent").Transform;
        parent.Position = new(0, 5, 0);

        var copy = EngineObject.Instantiate(template, new(1, 2, 3), Quaternion.Euler(0, 90, 0), parent);
        var copied = copy.RequireComponentInChildren<Limbs>();

        Assert.Same(parent, copy.Transform.Parent);
        // The given position is in world space, so the parent's 5 is not added. The hand's (1, 0,
        // 0) is doubled by the scale and turned 90 degrees about y into (0, 0, -2), and (1, 2, 3)
        // plus that is (1, 2, 1).
        Assert.Equal(new Vector3(1, 2, 1), copied.createdAt, (a, b) => (a - b).Magnitude < 0.001f);
        Assert.Equal((9, "Weapon", "Hand"), (copied.GameObject.Layer, copied.Tag, copied.Name));
        // Neither building the template nor copying it runs the template's own callbacks.
        Assert.Empty(limbs.Seen);
        Assert.Equal(["create", "enable"], copied.Seen);
        Assert.Same(Scenes.Active, copied.GameObject.Scene);
        // The copy belongs to the scene through its parent, so it is not one of the scene's roots.
        Assert.DoesNotContain(copy, Scenes.Active.RootObjects);
    }

    [Fact]
    public void InactivePartsOfATemplateAreInactiveInTheCopy()
    {
        var (template, limbs) = Template();
        limbs.GameObject.SetActive(false);
        var copied = EngineObject.Instantiate(template).RequireComponentInChildren<Limbs>();
        // An inactive object gets neither callback. Creation waits until it is first activated.
        Assert.Empty(copied.Seen);
        copied.GameObject.SetActive(true);
        Assert.Equal(["create", "enable"], copied.Seen);
    }

    [Fact]
    public void CopyingAnOfficeWorkerIsFast()
    {
        var template = new GameObject("Worker", null);
        for (var i = 0; i < 35; i++)
        {
            var part = new GameObject("Part " + i, null);
            part.Transform.HangQuietly(template.Transform);
            for (var j = 0; j < 4; j++)
            {
                // 35 parts with 4 of these make 140 components and 280 records. The very first
                // finds no Limbs yet, so its Next is null. The others refer to the first, which
                // the copy has to redirect.
                var limbs = new Limbs { Next = template.GetComponentInChildren<Limbs>(true), records = [new(), new()] };
                part.Attach(limbs);
            }
        }
        // These copies warm up the code, so that its compilation isn't measured below.
        for (var i = 0; i < 50; i++) EngineObject.DestroyImmediate(EngineObject.Instantiate(template));

        // The best of 20 counts, because other work on the machine can only make a copy slower.
        // Destroying the copy is left out of the time.
        var best = TimeSpan.MaxValue;
        for (var i = 0; i < 20; i++)
        {
            var start = Stopwatch.GetTimestamp();
            var copy = EngineObject.Instantiate(template);
            var took = Stopwatch.GetElapsedTime(start);
            if (took < best) best = took;
            EngineObject.DestroyImmediate(copy);
        }
        // A copy takes a third of a millisecond, or ten times as long on a busy machine. If it takes longer, the code that copies a class
        // is probably compiled again for each copy.
        Assert.True(best.TotalMilliseconds < 10, $"{best.TotalMilliseconds} ms");
    }

    /// <summary>
    /// Passing null and hanging the hand quietly keep the template out of play, so its Limbs has
    /// seen no callback when a test starts.
    /// </summary>
    private static (GameObject template, Limbs limbs) Template()
    {
        var template = new GameObject("Figure", null);
        var hand = new GameObject("Hand", null);
        hand.Transform.HangQuietly(template.Transform);
        hand.Transform.LocalPosition = new(1, 0, 0);
        var limbs = new Limbs();
        hand.Attach(limbs);
        return (template, limbs);
    }

    private class Record
    {
        public Transform? target;
        public List<string> words = [];
    }

    private sealed class Derived : Record
    {
        public int more;
    }

    private struct Pair
    {
        public Limbs? target;
        public int number;
    }

    private sealed class Limbs : Behaviour
    {
        /// <summary>
        /// Private, but marked as Authored. The tests reach it through Next to see that such a
        /// field is copied and redirected as well.
        /// </summary>
        [Authored] private Limbs? _next;
        [Template] public GameObject? ownTemplate;
        public GameObject? outside;
        public Limbs?[] all = [];
        public List<Record> records = [];
        public Dictionary<string, Limbs> byName = [];
        public object? anything;
        public Pair pair;
        public AnimationCurve curve = AnimationCurve.Linear(0, 0, 1, 1);
        [NotAuthored] public Vector3 createdAt;

        public readonly List<string> Seen = [];

        public Limbs? Next { get => _next; set => _next = value; }

        protected override void OnCreate()
        {
            // Taken here and not later, as it shows whether the copy was already in place when its
            // first callback ran.
            createdAt = Transform.Position;
            Seen.Add("create");
        }

        protected override void OnEnable() => Seen.Add("enable");
    }
}
