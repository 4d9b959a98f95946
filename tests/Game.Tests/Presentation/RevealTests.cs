/*
 * Tests how parts of the interface appear, fade, shake, take the selection and disappear. A test
 * builds its objects from templates or from scratch, lets the stage run for a set time, and then
 * reads the scale, alpha, sprite, position or selection. xUnit creates a new instance of the class
 * for each test case, so each starts with its own stage, which Dispose ends.
 */
namespace CornerOffice.Tests;

public sealed class RevealTests : IDisposable
{
    private readonly Stage _stage = new();

    /// <summary>
    /// Field initialisers run before this body, so the stage already exists when the level manager
    /// is created.
    /// </summary>
    public RevealTests() => new GameObject().AddComponent<LevelManager>();

    public void Dispose() => _stage.End();

    [Fact]
    public void HiddenContentIsSwitchedOffAfterTwoSeconds()
    {
        var reveal = Make<WorldSpaceSpringReveal>("world-prompt");
        var changes = new List<bool>();
        reveal.OnVisibleChanged += changes.Add;

        reveal.SetVisible(true);
        // The repeated call must not raise the event again: the list at the end holds one true for
        // both calls.
        reveal.SetVisible(true);
        Assert.True(
            _stage.RunUntil(() => reveal.objectToReveal.Transform.LocalScale.X > 1.05f, 0.5f),
            "The object never swings past its full size");
        reveal.SetVisible(false);
        // Watching for 1.5 s stays below the two seconds after which the content is switched off,
        // so the next SetVisible(true) reverses a hide that is still under way.
        Assert.False(
            _stage.RunUntil(() => reveal.objectToReveal.Transform.LocalScale.X < 0, 1.5f), "The object shrinks below 0, which mirrors it");
        reveal.SetVisible(true);
        _stage.Run(1.5f);
        // The comparison is exact, so the spring has to settle on full size and not just come
        // close.
        Assert.Equal(Vector3.One, reveal.objectToReveal.Transform.LocalScale);

        // Code may hide a prompt again and again while it is already disappearing. That must not delay it.
        _stage.WaitFor(() => HideAndAsk(reveal), 2.1f);
        Assert.Equal([true, false, true, false], changes);

        static bool HideAndAsk(WorldSpaceSpringReveal reveal)
        {
            reveal.SetVisible(false);
            return !reveal.objectToReveal.ActiveSelf;
        }
    }

    /// <summary>
    /// In this state the flag alone decides whether SetVisible(true) switches the object on, so it
    /// doubles as the expected value.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AHiddenHudShowsOnlyPromptsThatAreAlwaysVisible(bool isAlwaysVisible)
    {
        MakeHud<HideUI>();
        HideUI.SetUIState(EUIState.MovesOnly);
        var reveal = Make<WorldSpaceSpringReveal>("world-prompt");
        reveal.alwaysVisibleUI = isAlwaysVisible;

        reveal.SetVisible(true);

        Assert.Equal(isAlwaysVisible, reveal.objectToReveal.ActiveSelf);
    }

    /// <summary>A new group is fully visible, so a fade to 1 ends at once. A negative duration stands for the usual 0.3 s.</summary>
    [Theory]
    [InlineData(1, 5, 0)]
    [InlineData(0, 0, 0)]
    [InlineData(0, -1, 0.3f)]
    [InlineData(0.5f, 1, 1)]
    public void AFadeEndsOnTimeWhileTheGameIsPaused(float alpha, float duration, float seconds)
    {
        Time.Scale = 0;
        var group = new GameObject().AddComponent<CanvasGroup>();
        // If the callback never runs, end stays NaN and matches no expected time. Real time is
        // measured because game time stands still at scale 0.
        var (start, end) = (Time.RealNow, float.NaN);

        group.StartRoutine(MiscUtils.Fade(group, alpha, duration, () => end = Time.RealNow));
        _stage.Run(1.1f);

        Assert.Equal(alpha, group.Alpha);
        Assert.Equal(seconds, end - start, tolerance: 0.02f);
    }

    [Fact]
    public void BothHudFadesRunTogetherAndAReplacedFadeStillReportsItsEnd()
    {
        var hud = MakeHud<MainUICanvas>();
        var ended = new List<string>();

        // This fade is replaced by the next call and reports its end before the others, which
        // finish after 0.2 s and 0.5 s. The run of 1.5 s outlasts its own 1 s, so a second, late
        // report would show up in the list.
        hud.FadeHud(hide: true, 1, () => ended.Add("replaced"));
        hud.FadeHud(hide: true, 0.5f, () => ended.Add("main"));
        hud.FadeAbilityHud(hide: true, 0.2f, () => ended.Add("abilities"));
        _stage.Run(1.5f);

        Assert.Equal(["replaced", "abilities", "main"], ended);
        Assert.Equal((0, 0), (hud.mainGroup!.Alpha, hud.abilityHudGroup!.Alpha));
    }

    [Fact]
    public void AFlipbookPausesOnAFrameUntilItIsToldToDisappear()
    {
        var sprites = new[] { "Bolt", "Cup", "Fist", "Heart", "Key" }.Select(name => Assets.Find<Sprite>(name)!).ToArray();
        var thing = new GameObject();
        thing.SetActive(false);
        var image = thing.AddComponent<Image>();
        var book = thing.AddComponent<AnimatedImage>();
        book.Author("_sprites", sprites);
        // Frames count from 0, so the book rests on the fourth sprite, "Heart". Disappear then
        // plays the remaining "Key" and switches the object off.
        book.Author("_pauseOnFrame", 3);

        book.Display();
        _stage.Run(1);
        Assert.Same(sprites[3], image.Sprite);
        book.Disappear();
        _stage.Run(0.1f);

        Assert.Same(sprites[4], image.Sprite);
        Assert.False(thing.ActiveSelf);
    }

    [Fact]
    public void AWeakShakeOfTheHudIsWeakEvenAfterAStrongOne()
    {
        var rect = new GameObject().AddComponent<CanvasGroup>().RectTransform;
        var shake = rect.GameObject.AddComponent<UIShake>();
        _stage.Frame();

        // Operands are evaluated from left to right, so the strong shake comes first. Each shake
        // lasts 0.5 s but is measured for 1 s, so the first is over before the second starts. Any
        // strength left over from it would spoil the tenfold gap.
        Assert.True(Farthest(strength: 100) > 10 * Farthest(strength: 1));

        float Farthest(float strength)
        {
            shake.ShakeY(0.5f, strength);
            var farthest = 0f;
            // The condition is never true, so this measures for a second.
            _stage.RunUntil(() => (farthest = MathF.Max(farthest, rect.AnchoredPosition.Magnitude)) < 0, 1);
            return farthest;
        }
    }

    [Fact]
    public void TheNewestPanelHasTheSelectionUntilItIsHidden()
    {
        new GameObject().AddComponent<UINavigationController>();
        var panels = new[] { Make<Transform>("paper-button"), Make<Transform>("paper-button") };
        foreach (var panel in panels) panel.GameObject.AddComponent<UINavigationArea>();
        _stage.Frame();

        EventSystem.Selected = null;
        _stage.Frame();
        Assert.Same(panels[1], EventSystem.Selected!.Transform.Parent);
        // No frame runs between hiding the panel and the check, so the selection must return to
        // the older panel at once.
        panels[1].GameObject.SetActive(false);
        Assert.Same(panels[0], EventSystem.Selected!.Transform.Parent);
    }

    /// <summary>Creates the HUD, which needs a level.</summary>
    private static T MakeHud<T>() where T : class
    {
        new GameObject().AddComponent<LevelManager>();
        return Make<T>("hud");
    }

    /// <summary>
    /// Returns a component of the new copy instead of its root object, so tests reach the object
    /// through that component.
    /// </summary>
    private static T Make<T>(string template) where T : class =>
        EngineObject.Instantiate(Assets.Find<GameObject>(template)!).RequireComponentInChildren<T>();
}
