/*
 * Checks three kinds of singleton component: one that is added by hand, one that creates its own
 * object on first use, and one that is copied from a template in the content. Each test runs on
 * its own stage, whose frames must advance before a deferred destruction becomes visible.
 */
namespace CornerOffice.Framework.Tests;

public sealed class SingletonTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ASecondManagerDestroysItsOwnObject()
    {
        Assert.False(Manager.HasInstance);
        var first = new GameObject().AddComponent<Manager>();
        var second = new GameObject();
        second.AddComponent<Manager>();
        // OnCreate runs during AddComponent even for the surplus manager, so both are counted
        // before either is removed.
        Assert.Equal(2, Manager.Created);
        _stage.Frame();
        Assert.True(second == null);
        Assert.Same(first, Manager.Instance);

        EngineObject.DestroyImmediate(first.GameObject);
        Assert.False(Manager.HasInstance);
        var third = new GameObject().AddComponent<Manager>();
        Assert.Same(third, Manager.Instance);
    }

    [Fact]
    public void AutomaticManagersAreCreatedOnFirstUse()
    {
        Assert.False(MadeWhenNeeded.HasInstance);
        var pool = MadeWhenNeeded.Instance;
        Assert.Same(pool, MadeWhenNeeded.Instance);
        Assert.Equal("Made When Needed", pool.GameObject.Name);

        // Destroying just the component must also get rid of the object that was made for it, or
        // the scene would keep an empty root object.
        EngineObject.Destroy(pool);
        _stage.Frame();
        _stage.Frame();
        Assert.Empty(Scenes.Active.RootObjects);
        Assert.NotSame(pool, MadeWhenNeeded.Instance);
    }

    [Fact]
    public void AManagerWithATemplateIsCopiedFromIt()
    {
        using (new TestContent(("templates/announcer.yaml", "Announcer: { words: Mind the gap }")))
        {
            Assert.Equal("Mind the gap", Announcer.Instance!.words);
            Assert.Equal("Announcer", Announcer.Instance.GameObject.Name);
        }
        // The old instance has to go first. Otherwise Instance would return it and never look for
        // the missing template.
        EngineObject.DestroyImmediate(Announcer.Instance);
        using (new TestContent()) Assert.Null(Announcer.Instance);
        Assert.StartsWith("Could not load AutoSingletonPrefab: Announcer", Assert.Single(_stage.Errors));
    }

    private sealed class Manager : SingletonBehaviour<Manager>
    {
        [PerRun] public static int Created;

        protected override void OnCreate()
        {
            base.OnCreate();
            Created++;
        }
    }

    private sealed class MadeWhenNeeded : AutoSingletonBehaviour<MadeWhenNeeded>;
}

public sealed class Announcer : AutoSingletonPrefab<Announcer>
{
    public string words = "";
}
