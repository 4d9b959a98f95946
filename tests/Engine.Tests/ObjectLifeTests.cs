/*
 * Checks when a behaviour's callbacks run, from creation to destruction, and how parents move
 * their children. Witness writes each callback into a list, which the tests compare after running
 * single frames of the stage. Some callbacks run at once, inside AddComponent or when a state is
 * set, while others wait for the next frame. The tests clear the list in between so that only new
 * entries count.
 */
namespace CornerOffice.Engine.Tests;

public sealed class ObjectLifeTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void CallbacksRunInTheDocumentedOrder()
    {
        var witness = new GameObject().AddComponent<Witness>();
        // AddComponent has already run the first two callbacks, so they cannot see this value.
        // OnBegin waits for the first frame and can.
        witness.word = "set up";
        Assert.Equal(["create", "enable"], witness.Seen);

        _stage.Frame();
        Assert.Equal(["create", "enable", "begin set up", "step", "frame", "late"], witness.Seen);

        witness.Enabled = false;
        _stage.Frame();
        // Drops the "disable" entry, and also lets Once record the frame callbacks anew.
        witness.Seen.Clear();
        witness.GameObject.SetActive(false);
        // Enabling a behaviour on an inactive object has no effect yet. The callback comes when
        // the object becomes active, without a second "create".
        witness.Enabled = true;
        Assert.Empty(witness.Seen);
        witness.GameObject.SetActive(true);
        Assert.Equal(["enable"], witness.Seen);
    }

    [Fact]
    public void ASuspendedBehaviourGetsNoFramesEvenIfEnabled()
    {
        var witness = new GameObject().AddComponent<Witness>();
        _stage.Frame();
        witness.Seen.Clear();
        witness.IsSuspended = true;
        _stage.Frame();
        // Enabling and disabling still run their callbacks during suspension, but must not bring
        // back the frames.
        witness.Enabled = false;
        witness.Enabled = true;
        _stage.Frame();
        Assert.Equal(["disable", "enable"], witness.Seen);

        witness.IsSuspended = false;
        _stage.Frame();
        Assert.Single(witness.Seen, "frame");
    }

    [Fact]
    public void DestroyedObjectsEqualNullAndLeaveAtTheEndOfTheFrame()
    {
        var parent = new GameObject("Parent");
        var child = new GameObject("Child");
        child.Transform.SetParent(parent.Transform);
        var witness = child.AddComponent<Witness>();
        EngineObject.Destroy(parent);
        // Destroy only marks the object. Until the frame ends it still compares as alive.
        Assert.True(witness != null);

        _stage.Frame();
        // The reference itself remains, so the list can be read although the comparison with null
        // below is true.
        Assert.Equal(["disable", "destroy"], witness!.Seen[^2..]);
        Assert.True(witness == null && child == null && parent == null && parent!.Transform == null);
        // A cast to object bypasses the overloaded operator, so IsAlive has to recognise the
        // destroyed object by itself.
        Assert.False(((object?)witness).IsAlive());
        // The child must go with its parent and not stay behind as a root.
        Assert.Empty(Scenes.Active.RootObjects);
    }

    [Fact]
    public void ObjectsCreatedDuringAFrameStartInTheNextFrame()
    {
        var maker = new GameObject().AddComponent<Maker>();
        _stage.Frame();
        Assert.Equal(0, maker.Made!.Frames);
        _stage.Frame();
        Assert.Equal(1, maker.Made.Frames);
        // It was created and destroyed within the same frame, so it never got one of its own.
        Assert.Equal(0, maker.Removed.Frames);
    }

    [Fact]
    public void AnExceptionInACallbackIsLoggedAndStopsNoOtherCallback()
    {
        // Added before the witness, so an exception that ended the round of callbacks would keep
        // the witness from its frame.
        new GameObject().AddComponent<Thrower>();
        var witness = new GameObject().AddComponent<Witness>();
        _stage.Frame();
        Assert.Contains("frame", witness.Seen);
        Assert.Contains("on purpose", Assert.Single(_stage.Errors));
    }

    [Fact]
    public void MovingAnObjectMovesItsChildren()
    {
        var parent = new GameObject().Transform;
        var child = new GameObject().Transform;
        parent.SetPositionAndRotation(new(1, 2, 3), Quaternion.Euler(0, 90, 0));
        parent.LocalScale = new(2, 2, 2);
        child.Position = new(5, 0, 0);
        child.SetParent(parent);
        // SetParent keeps the position in the world unless told otherwise.
        Assert.Equal(new(5, 0, 0), child.Position, Near);

        parent.Position += Vector3.Up;
        parent.Rotate(new(0, 90, 0));
        Assert.Equal(parent.TransformPoint(child.LocalPosition), child.Position, Near);
        // The child is (4, -2, -3) away from its parent. A quarter turn makes this (-3, -2, -4),
        // and the parent is now at (1, 3, 3), which gives (-2, 1, -1).
        Assert.Equal(new(-2, 1, -1), child.Position, Near);
        // The parent's scale of 2 is balanced by a local scale of 0.5 that SetParent gave the
        // child.
        Assert.Equal(Vector3.One, child.LossyScale, Near);
    }

    private static bool Near(Vector3 a, Vector3 b) => (a - b).Magnitude < 0.001f;

    private sealed class Witness : Behaviour
    {
        public string word = "";
        public readonly List<string> Seen = [];

        protected override void OnCreate() => Seen.Add("create");
        protected override void OnEnable() => Seen.Add("enable");
        protected override void OnBegin() => Seen.Add("begin " + word);
        protected override void OnPhysicsStep() => Once("step");
        protected override void OnFrame() => Once("frame");
        protected override void OnLateFrame() => Once("late");
        protected override void OnDisable() => Seen.Add("disable");
        protected override void OnDestroy() => Seen.Add("destroy");

        /// <summary>
        /// Keeps only the first entry of each kind, since these callbacks repeat and the number of
        /// physics steps per frame varies.
        /// </summary>
        private void Once(string what)
        {
            if (!Seen.Contains(what)) Seen.Add(what);
        }
    }

    private sealed class Counter : Behaviour
    {
        public int Frames;
        protected override void OnFrame() => Frames++;
    }

    private sealed class Maker : Behaviour
    {
        public Counter? Made;
        public Counter Removed = null!;

        protected override void OnFrame()
        {
            // Only the first frame creates objects, so both counters have a known age.
            if (Made != null) return;
            Made = new GameObject().AddComponent<Counter>();
            Removed = new GameObject().AddComponent<Counter>();
            Destroy(Removed.GameObject);
        }
    }

    private sealed class Thrower : Behaviour
    {
        protected override void OnFrame() => throw new InvalidOperationException("on purpose");
    }
}
