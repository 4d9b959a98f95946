/*
 * Drives the user interface as a player would, with pointer, wheel and keys from the stage's
 * Hands, and checks which buttons, fields and scene objects respond. AddButton places buttons on
 * one canvas and writes the names of clicked ones to _clicked. Click and Tap let frames pass,
 * because input takes effect only when a frame runs. Positions on the canvas count from its
 * centre, which is pixel (960, 540), and sizes are in pixels.
 */
namespace CornerOffice.Engine.Tests;

public sealed class EventSystemTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Canvas _canvas = new GameObject("Canvas").AddComponent<Canvas>();
    private readonly List<string> _clicked = [];

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void TheTopmostButtonIsClickedUnlessItsGroupForbidsIt()
    {
        var lower = AddButton("lower", new(0, 0));
        var upper = AddButton("upper", new(60, 0));
        // Buttons are 100 wide, so the lower one covers x from 910 to 1010 and the upper one from
        // 970 to 1070. Pixel 1000 lies in both, and the one added later wins.
        Click(new(960 + 40, 540));
        Assert.Equal(["upper"], _clicked);
        Assert.Equal(upper.GameObject, EventSystem.Selected);
        Assert.Equal(upper.GameObject, EventSystem.Hovered);

        var group = upper.GameObject.AddComponent<CanvasGroup>();
        // A button that is not interactable still catches the pointer, so the lower one gets no
        // click either. Only without BlocksPointer does the click pass through.
        group.Interactable = false;
        Click(new(960 + 40, 540));
        Assert.Single(_clicked);
        group.BlocksPointer = false;
        Click(new(960 + 40, 540));
        Assert.Equal(["upper", "lower"], _clicked);

        // A click on an empty place clears the selection.
        Click(new(30, 30));
        Assert.Null(EventSystem.Selected);
        Assert.Equal(2, _clicked.Count);
    }

    [Fact]
    public void AButtonWithoutSizeTakesNoClicks()
    {
        AddButton("lower", new(0, 0));
        // A scale of zero leaves the upper button no area, although its size is still 100 by 40.
        AddButton("upper", new(0, 0)).Transform.LocalScale = Vector3.Zero;
        Click(new(960, 540));
        Assert.Equal(["lower"], _clicked);
    }

    [Theory]
    [InlineData("down", "middle")]
    [InlineData("down down", "bottom")]
    [InlineData("down down down", "bottom")]
    [InlineData("down right", "aside")]
    [InlineData("down right left up", "top")]
    public void DirectionKeysLeadToTheNearestButton(string moves, string expected)
    {
        // From the top, down skips the button at 150, which is nearer but switched off, and
        // reaches the middle. Right then finds the one at x 400 although it is 5 lower. At the
        // bottom, a further down changes nothing.
        var top = AddButton("top", new(0, 200));
        AddButton("middle", new(0, 100));
        AddButton("bottom", new(10, 0));
        AddButton("aside", new(400, 95));
        AddButton("off", new(0, 150)).Interactable = false;
        EventSystem.FirstSelected = top.GameObject;
        // While nothing is selected, any direction selects the first button.
        Tap(Key.Up);
        foreach (var move in moves.Split(' ')) Tap(Enum.Parse<Key>(move, ignoreCase: true));
        // Return clicks the selected button, which shows where the moves have led.
        Tap(Key.Return);
        Assert.Equal([expected], _clicked);
    }

    [Fact]
    public void AuthoredNeighboursComeFirstAndNavigationCanWrap()
    {
        var top = AddButton("top", new(0, 200));
        var middle = AddButton("middle", new(0, 100));
        var bottom = AddButton("bottom", new(0, 0));
        Assert.Null(top.Neighbour(MoveDirection.Up));
        // With nothing above the top button, wrapping leads to the far end of the column.
        top.Navigation.wraps = true;
        Assert.Equal(bottom, top.Neighbour(MoveDirection.Up));
        // The middle button is nearer, but the authored neighbour takes precedence.
        top.Navigation.down = bottom;
        Assert.Equal(bottom, top.Neighbour(MoveDirection.Down));
        // In this mode only authored neighbours count. None is set here, so the bottom button is
        // not found.
        middle.Navigation.mode = NavigationMode.Explicit;
        Assert.Null(middle.Neighbour(MoveDirection.Down));
        // With no navigation, the middle button is also passed over by others, so up from the
        // bottom leads to the top.
        middle.Navigation.mode = NavigationMode.None;
        Assert.Equal(top, bottom.Neighbour(MoveDirection.Up));
    }

    [Fact]
    public void DraggingScrollsAndDoesNotClick()
    {
        var view = Add<ScrollView>(_canvas.Transform, new(0, 0), new(200, 100));
        view.Content = Add<Image>(view.Transform, default, new(200, 500)).RectTransform;
        var button = AddButton("inside", default);
        button.Transform.SetParent(view.Content, keepWorldPose: false);
        _stage.Frame();
        // Starts halfway, so that there is room to scroll both ways.
        view.VerticalPosition = 0.5f;
        _stage.Frame();

        _stage.Hands.PointAt(new(960, 540));
        _stage.Frame();
        _stage.Hands.Hold(MouseControl.LeftButton);
        _stage.Frame();
        _stage.Hands.PointAt(new(960, 580));
        _stage.Frame();
        _stage.Hands.Release(MouseControl.LeftButton);
        _stage.Frame();
        // The content is 500 high in a view of 100, which leaves 400 to scroll. Dragging by 40
        // pixels is a tenth of that, from 0.5 to 0.4.
        Assert.Equal(0.4f, view.VerticalPosition, 0.001f);
        Assert.Empty(_clicked);

        _stage.Hands.TurnWheel(1);
        _stage.Frame();
        Assert.Equal(0.7f, view.VerticalPosition, 0.001f);
        // The view covers y from 490 to 590, so pixel 690 lies outside it.
        Click(new(960, 540 + 150));
        Assert.Empty(_clicked);
    }

    [Fact]
    public void LettersTypedIntoATextFieldTriggerNothingElse()
    {
        using var player = new ActionSet();
        var deed = player.Add("Deed");
        foreach (var key in new[] { Key.P, Key.Space, Key.Backspace, Key.Escape }) deed.Bind(key);
        var field = Add<Image>(_canvas.Transform, default, new(400, 60)).GameObject.AddComponent<TextField>();
        field.Label = Add<Text>(field.Transform, default, new(380, 60));
        field.Select();
        // The operators stop at the first true value, so the assertion passes only after all three
        // keys were tried.
        Assert.False(Does(Key.P) || Does(Key.Space) || Does(Key.Backspace));
        Assert.True(Does(Key.Escape));

        // A key that is still held when the text field is left still belongs to the text, and does not reach the game.
        _stage.Hands.Hold(Key.P);
        _stage.Frame();
        EventSystem.Selected = null;
        _stage.Frame();
        Assert.False(deed.IsHeld);
        _stage.Hands.Release(Key.P);
        _stage.Frame();
        Assert.True(Does(Key.P));

        bool Does(Key key)
        {
            // The result is read after one frame, because WasPressed tells about the current frame
            // only. The second frame lets the tap pass before the next key.
            _stage.Hands.Tap(key);
            _stage.Frame();
            var does = deed.WasPressed;
            _stage.Frame();
            return does;
        }
    }

    [Fact]
    public void ATextFieldTakesTypedAndComposedText()
    {
        var field = Add<Image>(_canvas.Transform, default, new(400, 60)).GameObject.AddComponent<TextField>();
        var label = Add<Text>(field.Transform, default, new(380, 60));
        field.Label = label;
        _stage.Frame();
        var changes = new List<string>();
        field.Changed += changes.Add;
        field.CharacterLimit = 8;

        field.Select();
        _stage.Hands.Type("Bo<b>");
        // The caret moves from behind the > to before it, so that Backspace removes the b and
        // leaves "Bo<>" with the caret at 3.
        TextInput.KeyTyped!(Key.Left);
        TextInput.KeyTyped!(Key.Backspace);
        TextInput.Composing!("lao ban", 7);
        // During composition, Backspace and Return belong to the unfinished text. The field's own
        // text stays "Bo<>", as the list of changes below shows.
        TextInput.KeyTyped!(Key.Backspace);
        _stage.Hands.Tap(Key.Return);
        _stage.Frame();
        Assert.False(Input.WasPressed(Key.Return) || Input.WasReleased(Key.Return), "The game sees a Return that only ends composed text");
        Assert.True(EventSystem.IsTyping && TextInput.Area.HasValue);
        Assert.Equal("Bo<lao ban>", label.Value);

        _stage.Hands.Type("老板老板老板");
        _stage.Frame();
        // Four characters are there and the limit is 8, so only four of the six typed ones fit.
        // The caret moves from 3 to 7.
        Assert.Equal("Bo<老板老板>", field.Value);
        Assert.Equal(7, field.CaretPosition);
        Assert.Equal(["Bo<b>", "Bo<>", "Bo<老板老板>"], changes);

        field.Value = "";
        // Spaces at the start of an empty field are not accepted.
        _stage.Hands.Type("  ");
        Assert.Equal("", field.Value);

        field.GameObject.SetActive(false);
        Assert.False(EventSystem.IsTyping || TextInput.Area.HasValue);
    }

    [Fact]
    public void ObjectsInTheSceneGetPointerEvents()
    {
        var camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new(0, 0, -10);
        var box = new GameObject("Box").AddComponent<BoxCollider>();
        box.Size = Vector3.One;
        var witness = box.GameObject.AddComponent<Witness>();
        _stage.Frame();
        // The camera stands 10 units before the box, so the middle of the screen points at it.
        // Pixel 100 is far to its left.
        _stage.Hands.PointAt(new(960, 540));
        _stage.Frame();
        _stage.Hands.PointAt(new(100, 540));
        _stage.Frame();
        Assert.Equal(["enter", "exit"], witness.Seen);
    }

    private Button AddButton(string name, Vector2 at)
    {
        // The image gives the element its area, and the button on the same object reacts to it.
        var button = Add<Image>(_canvas.Transform, at, new(100, 40)).GameObject.AddComponent<Button>();
        button.Clicked += () => _clicked.Add(name);
        return button;
    }

    private static T Add<T>(Transform parent, Vector2 at, Vector2 size) where T : UIComponent, new()
    {
        var element = new GameObject(typeof(T).Name).AddComponent<T>();
        element.Transform.SetParent(parent, keepWorldPose: false);
        (element.RectTransform.AnchoredPosition, element.RectTransform.SizeDelta) = (at, size);
        return element;
    }

    private void Tap(Key key)
    {
        _stage.Hands.Tap(key);
        _stage.Frame();
        _stage.Frame();
    }

    private void Click(Vector2 pixel)
    {
        // The pointer gets a frame of its own, so that what lies below it is known before the
        // button is pressed.
        _stage.Hands.PointAt(pixel);
        _stage.Frame();
        _stage.Hands.Tap(MouseControl.LeftButton);
        _stage.Frame();
        _stage.Frame();
    }

    private sealed class Witness : Behaviour, IPointerEnterHandler, IPointerExitHandler
    {
        public readonly List<string> Seen = [];
        public void OnPointerEnter(PointerEvent pointer) => Seen.Add("enter");
        public void OnPointerExit(PointerEvent pointer) => Seen.Add("exit");
    }
}
