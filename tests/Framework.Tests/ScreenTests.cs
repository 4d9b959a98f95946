/*
 * Tests what belongs to the screen and its input, from layout and canvases to keys, pointer and
 * resolutions, and also helpers for preferences, assertions and paths. Layout and input take
 * effect with a frame, so these tests first change something, then run the stage, then check. The
 * numbers rest on the stage's screen of 1920 by 1080 pixels.
 */
namespace CornerOffice.Framework.Tests;

public sealed class ScreenTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ElementsFollowTheirMarginsAndAreFoundOnTheScreen()
    {
        var canvas = new GameObject("Canvas").AddComponent<Canvas>();
        var rect = new GameObject("Element").AddComponent<Image>().RectTransform;
        rect.SetParent(canvas.Transform, false);
        rect.SetAnchors(RectTransformHorizontalAnchor.Stretch, RectTransformVerticalAnchor.Stretch);
        // The order is left, right, top, bottom. The width loses 10 + 20 and the height 30 + 40,
        // and the rectangle on the screen starts at the left margin of 10 and the bottom margin of
        // 40.
        rect.SetMargins(10, 20, 30, 40);
        _stage.Frame();
        Assert.True(rect.GetMargins() == new Vector4(10, 20, 30, 40) && rect.IsStretchedHorizontally());
        Assert.Equal((1920 - 30, 1080 - 70), (rect.GetLocalWidth(), rect.GetLocalHeight()));
        Assert.Equal(new Rect(10, 40, 1890, 1010), rect.GetScreenSpaceRect(canvas));
        Assert.True(rect.ContainsScreenSpacePoint(canvas, new(11, 41)) && !rect.ContainsScreenSpacePoint(canvas, new(9, 41)));

        // Both anchors now lie on the left edge, so the width is a size of its own and no longer
        // follows from the canvas.
        rect.SetHorizontalAnchor(RectTransformHorizontalAnchor.Left);
        rect.SetLocalWidth(100);
        rect.SetLocalOffsetX(60);
        Assert.Equal((100, 60, 0), (rect.GetLocalWidth(), rect.GetLocalOffsetX(), rect.GetHorizontalAnchor().Max));
    }

    [Theory]
    [InlineData(nameof(RectTransformExtensions.SetLocalWidth))]
    [InlineData(nameof(RectTransformExtensions.SetLeftMargin))]
    [InlineData(nameof(RectTransformExtensions.SetLocalHeight))]
    [InlineData(nameof(RectTransformExtensions.SetTopMargin))]
    public void ATextWithAFixedWidthOrHeightStillGrowsInTheOther(string operation)
    {
        var text = new GameObject("Text").AddComponent<Text>();
        var rect = text.RectTransform;
        rect.SetParent(new GameObject("Canvas").AddComponent<Canvas>().Transform, false);
        text.Value = "A";
        _stage.Frame();
        // The getter's name comes from the setter's, so each method in the test data needs a
        // counterpart that starts with "Get". The methods are static, hence the null target.
        var present = typeof(RectTransformExtensions).GetMethod(operation.Replace("Set", "Get"))!.Invoke(null, [rect]);
        // Writing back the present value doesn't change the layout, but it fixes this direction.
        // The longer text with two lines would otherwise grow in both.
        typeof(RectTransformExtensions).GetMethod(operation)!.Invoke(null, [rect, present]);
        _stage.Frame();
        var before = rect.GetLocalDimensions();
        text.Value = "AAA\nA";
        _stage.Frame();

        var isWidthOwn = operation is nameof(RectTransformExtensions.SetLocalWidth) or nameof(RectTransformExtensions.SetLeftMargin);
        var after = rect.GetLocalDimensions();
        Assert.Equal((!isWidthOwn, isWidthOwn), (after.X > before.X, after.Y > before.Y));
    }

    [Fact]
    public void ACanvasInTheWorldConvertsBetweenPixelsAndUnits()
    {
        var camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new(1, 2, -10);
        var canvas = new GameObject("Canvas").AddComponent<Canvas>();
        canvas.Mode = CanvasMode.World;
        canvas.RectTransform.SizeDelta = new(200, 100);
        (canvas.Transform.Position, canvas.Transform.LocalScale) = (new(0, 1, 5), Vector3.One * 0.02f);

        // The canvas measures 200 * 0.02 = 4 by 100 * 0.02 = 2 units around (0, 1, 5), so this is
        // its upper right corner.
        Vector3 corner = new(2, 2, 5);
        var pixel = canvas.WorldSpaceToScreenSpace(corner);
        Assert.Equal(corner, canvas.ScreenSpaceToWorldSpace(pixel), (a, b) => (a - b).Magnitude < 0.001f);
        // The upper left corner is at X = -2, so this is the canvas's whole width in pixels, equal
        // to 4 world units or 200 canvas units.
        var wide = (pixel - canvas.WorldSpaceToScreenSpace(new(-2, 2, 5))).X;
        Assert.Equal([4, 200], [canvas.PixelsToWorldUnits(wide), canvas.PixelsToCanvasUnits(wide)], AreAlike);
        Assert.Equal([wide, wide], [canvas.WorldUnitsToPixels(4), canvas.CanvasUnitsToPixels(200)], AreAlike);

        // On a turned canvas, depth changes from side to side. The way back from a pixel must
        // therefore find the canvas's plane and can't use one fixed distance.
        canvas.Transform.Rotation = Quaternion.Euler(0, 40, 0);
        Vector3 aside = canvas.Transform.TransformPoint(new(80, 30, 0));
        Assert.Equal(aside, canvas.ScreenSpaceToWorldSpace(canvas.WorldSpaceToScreenSpace(aside)), (a, b) => (a - b).Magnitude < 0.001f);

        // The tolerance is relative, as the compared numbers range from 4 to hundreds.
        static bool AreAlike(float a, float b) => MathF.Abs(a / b - 1) < 0.001f;
    }

    [Fact]
    public void ARectangleIsDividedAndContainsSmallerRectangles()
    {
        var rect = new Rect(0, 0, 100, 10);
        Assert.Equal([(0, 30), (40, 70)], rect.DivideHorizontallyWithSpacing(10, 30, 0).Select(part => (part.X, part.Width)));
        // Three gaps of 4 leave 88 for four parts, so each is 22 wide and starts 26 after the
        // previous one.
        Assert.Equal([0, 26, 52, 78], rect.DivideHorizontallyEqually(4, 4).Select(part => part.X));
        Assert.True(rect.Contains(rect.WithSize(5, 5), false) && !rect.Contains(rect.WithX(1), false));
    }

    [Fact]
    public void AnimatedNumbersReachTheirFinalValue()
    {
        var text = new GameObject().AddComponent<Text>();
        var (heard, isOver) = (new List<int>(), false);
        text.StartRoutine(RoutineUtils.TickTextNumberValue(text, 0, 10, 40, 0, null, heard.Add, () => isOver = true, "$", "k"));
        while (!isOver) _stage.Frame(0.1f);
        // At 40 per second, a frame of 0.1 seconds adds 4. The third step would reach 12 and is
        // held at the final 10.
        Assert.Equal([4, 8, 10], heard[^3..]);
        Assert.Equal("$10k", text.Value);

        text.StartRoutine(RoutineUtils.TickTextNumberValue(text, 5, 5, 1, 0, null, heard.Add));
        // With equal start and end, the text is set without waiting for a frame, and the callback
        // isn't called, so the last number heard is still 10.
        Assert.Equal(("5", 10), (text.Value, heard[^1]));
    }

    [Fact]
    public void ShortcutsNeedTheirModifierKeys()
    {
        Press(Key.RightShift, Key.A);
        Assert.True(Keyboard.GetModifier(ModifierKey.Shift) && Keyboard.GetCombinationDown(ModifierKey.Shift, Key.A)
            && Keyboard.GetAnyModifier());
        Assert.False(Keyboard.GetModifier(ModifierKey.ControlOrCommand));
        // Releasing only the modifier ends the combination, although A is still held.
        Engine.Input.Write(Key.RightShift, false);
        _stage.Frame();
        Assert.True(Keyboard.GetCombinationUp(ModifierKey.Shift, Key.A) && !Keyboard.GetCombination(ModifierKey.Shift, Key.A));
        Assert.Throws<ArgumentOutOfRangeException>("modifier", () => Keyboard.GetModifier((ModifierKey)6));

        // All keys are written before the frame, so they go down together.
        void Press(params Key[] keys)
        {
            foreach (var key in keys) Engine.Input.Write(key, true);
            _stage.Frame();
        }
    }

    [Fact]
    public void ThePointerHitsTriggersOnlyOnRequest()
    {
        var camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new(0, 0, -10);
        // The camera looks along Z from -10, so the trigger stands in front of the wall and hides
        // it once triggers are seen.
        var (trigger, wall) = (Add(-2), Add(2));
        trigger.IsTrigger = true;
        _stage.Hands.PointAt(new(960, 540));
        _stage.Frame();
        Assert.True(Mouse.Raycast(out var hit, LayerMask.Everything) && hit.Collider == wall);
        Assert.True(Mouse.Raycast(out hit, 50, LayerMask.Everything, seesTriggers: true) && hit.Collider == trigger);
        // The trigger's front face is 7.5 units from the camera, beyond the limit of 5.
        Assert.False(Mouse.Raycast(out hit, 5, LayerMask.Everything, seesTriggers: true));

        // A pixel gives only a ray without a depth. This point lies at Z = 0, and WorldPosition
        // has to return it even from a moved and tilted camera.
        var place = new Vector3(3, -2, 0);
        (camera.Transform.Position, camera.Transform.Rotation) = (new(1, 2, -10), Quaternion.Euler(10, 20, 0));
        _stage.Hands.PointAt(camera.WorldToScreenPoint(place));
        _stage.Frame();
        Assert.Equal(place, Mouse.WorldPosition, (a, b) => (a - b).Magnitude < 0.001f);

        static BoxCollider Add(float z)
        {
            var box = new GameObject().AddComponent<BoxCollider>();
            (box.Size, box.Transform.Position) = (Vector3.One, new(0, 0, z));
            return box;
        }
    }

    [Fact]
    public void ResolutionsRoundTheirRefreshRateAndCompareBySize()
    {
        // This isn't rounding to the nearest multiple of five, as 61 becomes 62 and not 60.
        Assert.Equal([60, 120, 75, 165, 62, 60], new[] { 59, 119, 74, 165, 61, 60 }.Select(ResolutionOption.GetRoundedRefreshRate));
        var option = ResolutionOption.GetFromString("1280 x 720 (59Hz)");
        Assert.Equal("1280 x 720 (60Hz)", option.ToString());
        // Both have the same number of pixels, so the greater width decides.
        Assert.True(new ResolutionOption(new(1600, 1200, 60)) > new ResolutionOption(new(1200, 1600, 60)));
        Assert.Equal(ResolutionOption.GetCurrentResolution(), ResolutionOption.GetNearestSupportedResolution(option));
        Assert.True(ResolutionOption.GetLargestSupportedResolution().IsSupported());
        // The hash must stay the same in each process, so it can't come from HashCode, which is
        // seeded at random.
        Assert.Equal(202025388, option.GetHashCode());
    }

    [Fact]
    public void EditorPreferencesReturnDefaultsAndLogEachRequest()
    {
        Assert.Equal((5, Key.B), (EditorPrefsUtils.GetInt("volume", 5), EditorPrefsUtils.GetEnum("key", Key.B)));
        // Each logged message ends with ": " and the requested name.
        Assert.Equal(["volume", "key"], _stage.Errors.Select(error => error.Split(": ")[^1]));

        // The full key is the project's folder name, a space and the given name, which the asset
        // path confirms.
        var folder = EditorPrefsUtils.GetKey("volume").RemoveFromEnd(" volume");
        Assert.EndsWith($"/{folder}/assets", AssetFolder.Path);
    }

    [Fact]
    public void AssertionsSayWhatFailed()
    {
        // The upper limit belongs to the range. A message of the caller's own replaces the report
        // of the value.
        DebugUtils.AssertInRange(5, 0, 5);
        Assert.Equal("Assert failed, value not in range: 6",
            Assert.Throws<InvalidOperationException>(() => DebugUtils.AssertInRange(6, 0, 5)).Message);
        Assert.Equal("Assert failed: too big",
            Assert.Throws<InvalidOperationException>(() => DebugUtils.AssertInRange(6, 0, 5, "too big")).Message);
        Assert.Equal("Assert failed, value not normalized: -0.5",
            Assert.Throws<InvalidOperationException>(() => DebugUtils.AssertNormalized(-0.5f)).Message);
    }

    /// <summary>
    /// Backslashes count as slashes, and outer slashes are dropped. A dot in a folder starts no
    /// extension, and a path without slashes is its own folder path.
    /// </summary>
    [Theory]
    [InlineData("\\a\\b.c/file.txt/", "file", "a/b.c", "txt")]
    [InlineData("a.b/file", "file", "a.b", "")]
    [InlineData(".hidden", ".hidden", ".hidden", "hidden")]
    public void PathsAreSplitIntoParts(string path, string name, string folder, string extension) =>
        Assert.Equal((name, folder, extension),
            (FileUtils.GetFileName(path), FileUtils.GetFolderPath(path), FileUtils.GetFileExtension(path)));

    /// <summary>
    /// The result is the part after the Resources folder, without the extension.
    /// </summary>
    [Fact]
    public void AssetPathsBecomeNames() =>
        Assert.Equal("Sounds/hit", FileUtils.GetResourcePath("C:/Project/Assets/Resources/Sounds/hit.wav"));
}
