/*
 * Tests when coroutines run and when they stop. Callbacks write to the shared list _seen, so its
 * order shows the order in which the waits ended. The stage moves time on, and nothing that waits
 * can finish until it runs.
 */
namespace CornerOffice.Framework.Tests;

public sealed class RoutineUtilsTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly List<string> _seen = [];

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void RoutinesOfCoroutineUtilsOutliveTheScene()
    {
        var open = false;
        CoroutineUtils.StartCoroutine(CoroutineUtils.WhenTrue(() => open, () => _seen.Add("open")));
        CoroutineUtils.StartCoroutine(CoroutineUtils.AfterRealSeconds(0, () => _seen.Add("at once")));
        CoroutineUtils.StartCoroutine(CoroutineUtils.AfterSeconds(0.1f, () => _seen.Add("scaled")));
        CoroutineUtils.StartCoroutine(CoroutineUtils.AfterRealSeconds(0.2f, () => _seen.Add("real")));
        // A wait of zero real seconds ends inside StartCoroutine, before a frame has passed.
        Assert.Equal(["at once"], _seen);

        foreach (var root in Scenes.Active.RootObjects.ToArray()) EngineObject.DestroyImmediate(root);
        Scenes.Active = Scenes.CreateEmpty("Next");
        // While time stands still, only the real wait of 0.2 seconds can end. The scaled one needs
        // 0.1 seconds of the second run, so "open" comes before it.
        Time.Scale = 0;
        _stage.Run(0.3f);
        Time.Scale = 1;
        open = true;
        _stage.Run(0.2f);
        Assert.Equal(["at once", "real", "open", "scaled"], _seen);
    }

    [Fact]
    public void AssigningARoutineStopsThePreviousOne()
    {
        var host = new GameObject().AddComponent<Host>();
        IEnumerator? field = null;
        host.StartRoutine(RoutineUtils.Assign(host, ref field, CoroutineUtils.OnNextFrame(() => _seen.Add("first"))));
        // The field still holds the first routine, so Assign can stop it before its next frame
        // comes.
        host.StartRoutine(RoutineUtils.Assign(host, ref field, CoroutineUtils.OnNextFrame(() => _seen.Add("second"))));
        _stage.Run(0.1f);
        Assert.Equal(["second"], _seen);
        Assert.Null(RoutineUtils.Assign(null, ref field, null));
    }

    private sealed class Host : Behaviour;
}
