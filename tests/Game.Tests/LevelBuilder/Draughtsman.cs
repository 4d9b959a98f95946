/*
 * Turns positions in grid squares into pixels and plays them as mouse or finger input, so that
 * tests reach the drawing board as a player does. The constructor loads the persistent scene and
 * then the builder, so `Board` and `Level` can be read once an instance exists. `Press`, `Click`
 * and `Draw` all end in `Drag`, which runs the stage long enough for the board to react.
 * `DrawOffice` and `DrawSideView` are fixed scripts: tests rely on their positions and counts, so
 * a changed stroke there changes expected results elsewhere.
 */
namespace CornerOffice.Tests;

/// <summary>Uses the drawing board with the mouse or a finger, and types names on the keyboard.</summary>
internal sealed class Draughtsman
{
    private readonly Stage _stage;
    private readonly bool _usesFinger;

    public Draughtsman(Stage stage, bool usesFinger = false)
    {
        _stage = stage;
        _usesFinger = usesFinger;
        Scenes.Load("persistent");
        stage.Run(0.1f);
        SceneController.LoadScene("builder");
        stage.Run(0.5f);
    }

    public static DrawingBoard Board => Scenes.FindFirst<DrawingBoard>()!;
    public static LevelBuilderLevelObject Level => Board.Builder.CurrentLevel;

    /// <summary>
    /// `across` and `along` count squares and are scaled by the grid unit, but `height` is added
    /// unscaled. In a side view, `along` is the vertical axis.
    /// </summary>
    public static Vector2 PixelOf(float across, float along, float height = 0)
    {
        var point = Level.LevelBuilderType == ELevelBuilderMode.XY ? new Vector3(across, along, 0) : new(across, 0, along);
        return Camera.Main!.WorldToScreenPoint(point * Board.Builder.GridUnit + Vector3.Up * height);
    }

    public void Press(params string[] buttons)
    {
        foreach (var name in buttons)
        {
            // The last match wins when several active controls share a name. Controls that are not
            // interactable are passed over here, and left to `MenuHands.Find`.
            var button = Selectable.Active.LastOrDefault(control => control.Name == name && control.IsInteractable)
                ?? MenuHands.Find(name) ?? throw new InvalidOperationException($"There is no button {name}");
            Drag(button.RectTransform.ScreenRect.Center, button.RectTransform.ScreenRect.Center);
        }
    }

    public void Click(float x, float z, float height = 0) => Drag(PixelOf(x, z, height), PixelOf(x, z, height));
    public void Draw(float x, float z, float toX, float toZ) => Drag(PixelOf(x, z), PixelOf(toX, toZ));

    public void Hover(float x, float z, float height = 0) => MoveTo(PixelOf(x, z, height));

    public void WriteName(string name)
    {
        Press("Name Field");
        Scenes.FindFirst<TextField>()!.Value = "";
        _stage.Hands.Type(name);
        _stage.Frame();
    }

    /// <summary>Draws a level that is seen from above, with at least one part of each kind.</summary>
    public void DrawOffice()
    {
        Press("New Top Down", "Area", "Navy");
        Draw(-12, -7, 12, 7);
        Press("Floor", "Rust");
        Draw(3, -4, 9, 2);
        Press("Four Walls");
        Click(6, -1);
        Press("Wall");
        Draw(-12, 1, -6, 1.3f);
        Draw(-4, 1, -4, 7);
        // Lengthens the first wall from x = -6 to x = -4, where it meets the second one.
        Press("Wall End");
        Draw(-6, 1, -4, 1);
        Press("Doorway");
        Click(-7.5f, 1);
        Click(5.5f, -4);
        Press("Fitting");
        foreach (var x in (int[])[-8, -1, 3]) Click(x, 7);
        Press("Lockers");
        Click(8, 7);
        Press("Prop", "workplace");
        Click(-8, 5);
        Click(1, 5);
        Press("plant", "Turn");
        Click(-10, -5);
        Press("Unit", "invigilator");
        Click(6, -1);
        Press("Spawner");
        Click(-5, -4);
    }

    /// <summary>Draws a side-view level of two storeys with a ledge, a step and a single block.</summary>
    public void DrawSideView()
    {
        Press("New Side View", "Fill");
        // Cells have their middles at halves. Filling to 13.5 and emptying to 11.5 leaves a frame
        // two cells thick, whose inner floor is at height -6, where the clerk is put.
        Draw(-13.5f, -7.5f, 13.5f, 7.5f);
        Press("Empty");
        Draw(-11.5f, -5.5f, 11.5f, 5.5f);
        Press("Fill");
        Draw(-11.5f, -0.5f, -0.5f, -0.5f);
        Draw(8.5f, -5.5f, 11.5f, -3.5f);
        Click(4.5f, -1.5f);
        Press("Prop", "desk");
        Click(-7, 0);
        Press("Unit", "clerk");
        Click(-2, -6);
    }

    private void MoveTo(Vector2 pixel)
    {
        if (_usesFinger) _stage.Hands.Touch(0, pixel);
        else _stage.Hands.PointAt(pixel);
        _stage.Frame();
    }

    /// <summary>
    /// A finger presses as soon as `MoveTo` touches the screen, so only the mouse needs a separate
    /// hold. Equal ends make a click.
    /// </summary>
    private void Drag(Vector2 from, Vector2 to)
    {
        MoveTo(from);
        if (!_usesFinger) _stage.Hands.Hold(MouseControl.LeftButton);
        _stage.Frame();
        MoveTo(to);
        if (_usesFinger) _stage.Hands.Lift(0);
        else _stage.Hands.Release(MouseControl.LeftButton);
        _stage.Run(0.05f);
        // A question is not answered here, only awaited, so that the caller can press "Yes" or
        // "No" next.
        if (AreYouSurePanel.Instance.IsShowing) _stage.RunUntil(() => MenuHands.Find("Yes") != null, 2);
    }
}
