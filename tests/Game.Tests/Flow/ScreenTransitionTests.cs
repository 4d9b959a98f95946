/*
 * Drives the screen transition overlay frame by frame through a Stage and checks what a player
 * would see. Transitions to black are followed by transitions away from it, and callbacks tell the
 * tests when one has ended or fail the test if one ends that must not. The last test moves an
 * object in front of a camera and reads the place of the highlight's hole.
 */
namespace CornerOffice.Tests.Flow;

public sealed class ScreenTransitionTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly ScreenTransitionOverlay _overlay =
        EngineObject.Instantiate(Assets.Find<GameObject>("screen-transitions")!).RequireComponent<ScreenTransitionOverlay>();

    public void Dispose() => _stage.End();

    public static TheoryData<ETransitionType> AllTypes => [.. Enum.GetValues<ETransitionType>()];

    [Theory, MemberData(nameof(AllTypes))]
    public void AnyTransitionCanTakeTheBlackAway(ETransitionType type)
    {
        // With game time stopped, the callbacks below can arrive only if transitions run on
        // unscaled time.
        Time.Scale = 0;
        foreach (var answer in _overlay.AllTransitions)
        {
            var isDone = false;
            _overlay.Transition(true, type, true, null, () => isDone = true, 0.2f);
            _stage.WaitFor(() => isDone, 3);
            Assert.True(_overlay is { IsBlackScreen: true, IsTransitioning: false });
            Assert.Equal(1, VisibleLayers);

            isDone = false;
            _overlay.Transition(false, answer, true, null, () => isDone = true);
            _stage.Frame();
            Assert.True(_overlay is { IsBlackScreen: false, IsTransitioning: true });
            Assert.Equal(1, VisibleLayers);
            _stage.WaitFor(() => isDone, 25);
            Assert.Equal(0, VisibleLayers);
        }
    }

    [Fact]
    public void ATransitionFromBlackNeedsABlackScreenAndEndsTheOldOne()
    {
        // The screen isn't black yet, so this call must start nothing.
        _overlay.TryRandomTransitionFromBlack(0, null);
        Assert.False(_overlay.IsTransitioning);

        _overlay.Transition(true, ETransitionType.Hole, false, null, () => Assert.Fail("The interrupted transition was finished"));
        _stage.Run(0.5f);
        _overlay.TryRandomTransitionFromBlack(0, null);
        _stage.Run(5);
        Assert.False(_overlay.IsBlackScreen);
    }

    /// <summary>The frame that loads the next scene can take a second. Until it is shown, players see the one before.</summary>
    [Fact]
    public void TheScreenIsCompletelyBlackBeforeTheNextSceneIsLoaded()
    {
        var hasLoaded = false;
        _overlay.Leave(ETransitionType.WipeFromLeft, null, () => hasLoaded = true);
        var panel = (RectTransform)_overlay.Transform.Find("WipeLayer/WipePanel")!;
        Vector2 seen;
        do
        {
            // The position is read before the frame runs, so after the loop it is the one that was
            // on screen just before the load callback came.
            seen = panel.AnchoredPosition;
            _stage.Frame(0.1f);
        }
        while (!hasLoaded);
        Assert.Equal(Vector2.Zero, seen);
    }

    [Fact]
    public void AHighlightFollowsItsObjectAsFarAsTheEdgeOfTheScreen()
    {
        var camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        var thing = new GameObject("Thing").Transform;
        thing.Position = camera.ViewportToWorldPoint(new(0.75f, 0.25f, 10));
        _overlay.SetUIObjectHighlighted(true, 300, false, thing, () => Assert.Fail("The highlight ended"));
        _stage.Run(5);
        var hole = _overlay.GetComponentInChildren<Mask>()!.RectTransform;
        Assert.Equal(300, hole.SizeDelta.X, 0.1f);
        // The viewport point is scaled to 1920 by 1080: 0.75 * 1920 = 1440 and 0.25 * 1080 = 270.
        Assert.Equal(new Vector2(1440, 270), hole.AnchoredPosition);

        // A viewport X of 3 lies far off the screen. It is limited to 1, which gives 1920, while Y
        // stays at 0.5 * 1080 = 540.
        thing.Position = camera.ViewportToWorldPoint(new(3, 0.5f, 10));
        _stage.Frame();
        Assert.Equal(new Vector2(1920, 540), hole.AnchoredPosition);
    }

    private int VisibleLayers => _overlay.GetComponentsInChildren<CanvasGroup>().Count(layer => layer.Alpha > 0);
}
