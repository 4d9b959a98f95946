namespace CornerOffice.Tests;

/// <summary>The device with which a scripted player uses menus.</summary>
public enum MenuDevice
{
    Keyboard,
    Pad,
    Mouse,
}

/// <summary>Uses menus as the main player, with only one device. It throws an exception where a person could not continue.</summary>
internal sealed class MenuHands
{
    private const float PatienceSeconds = 5;
    private const int MaxSteps = 60;

    private readonly Stage _stage;
    private readonly MenuDevice _device;
    private readonly Gamepad? _pad;

    public MenuHands(Stage stage, MenuDevice device)
    {
        _stage = stage;
        _device = device;
        if (device == MenuDevice.Pad) _pad = stage.Hands.Attach();
        stage.Frame();
    }

    /// <summary>The control under the main player's cursor; null if there is no cursor.</summary>
    public static Selectable? Selection => PlayerManager.Main?.UIController.CurrentSelection;

    /// <summary>Waits for a usable control that has this name, or is inside an object with this name, and clicks it.</summary>
    public void Click(string name) => Click(WaitFor(name));

    /// <summary>Selects and presses a control. Waits first until the page listens.</summary>
    public void Click(Selectable control)
    {
        GoTo(control);
        _stage.RunUntil(static () => PlayerManager.Main!.UIController.IsHeard, PatienceSeconds);
        if (_device != MenuDevice.Mouse) Press(EControl.Submit);
        else _stage.Hands.Tap(MouseControl.LeftButton);
        _stage.Run(0.05f);
    }

    public void GoTo(Selectable control)
    {
        WaitForCursor();
        if (_device == MenuDevice.Mouse) PointAt(control);
        else
            for (var i = 0; i < MaxSteps && Selection != control; i++) StepToward(control);
        if (Selection != control) throw new InvalidOperationException($"The {_device} does not reach {PathOf(control)}");
    }

    /// <summary>
    /// Taps the first key or button that is bound to one of the main player's controls, such as <c>Submit</c>. A player with a mouse uses
    /// the keyboard for this.
    /// </summary>
    public void Press(EControl control)
    {
        if (_pad is not null) _stage.Hands.Tap(_pad, GameSettings.InputSettings.XboneGamePad.For(control)[0]);
        else _stage.Hands.Tap(PlayerManager.Main!.Input.ControlSet.CurrentKeyboardMapping!.For(control)[0]);
        _stage.Run(0.05f);
    }

    /// <summary>Waits until the main player's cursor is on a control that can be used, and returns it.</summary>
    public Selectable WaitForCursor() =>
        _stage.RunUntil(() => Selection is { IsActiveAndEnabled: true }, PatienceSeconds)
            ? Selection!
            : throw new InvalidOperationException("The main player has no cursor");

    /// <summary>Waits for a usable control that has this name, or is inside an object with this name, and returns it.</summary>
    public Selectable WaitFor(string name) =>
        _stage.RunUntil(() => Selection != null && Find(name) != null, PatienceSeconds)
            ? Find(name)!
            : throw new InvalidOperationException($"No {name} among {string.Join(", ", Usable().Select(PathOf))}");

    /// <summary>Returns the controls that a player could choose now.</summary>
    public static IEnumerable<Selectable> Usable() =>
        Selectable.Active.Where(static control => control.IsInteractable && Page.Of(control) == Page.Top);

    public static Selectable? Find(string name) => Usable().FirstOrDefault(control => PathOf(control).Split('/').Contains(name));

    public static string PathOf(Component thing) => thing.Transform.Parent is { } above ? $"{PathOf(above)}/{thing.Name}" : thing.Name;

    /// <summary>
    /// Points the mouse at a control, and scrolls if the control is out of view. Controls move while they appear, so this is repeated
    /// until the cursor is on the control, each time from the corner of the screen.
    /// </summary>
    private void PointAt(Selectable control)
    {
        _stage.Run(0.3f);
        for (var i = 0; i < MaxSteps && (i == 0 || Selection != control); i++)
        {
            var place = control.RectTransform.ScreenRect.Center;
            _stage.Hands.PointAt(i % 2 == 0 ? place : Vector2.One);
            _stage.Run(0.05f);
            if (i % 2 == 0) TurnWheelToward(control, place);
        }
    }

    private void TurnWheelToward(Selectable control, Vector2 place)
    {
        if (control.GetComponentInParent<ScrollView>()?.RectTransform.ScreenRect is not { } view || view.Contains(place)) return;
        _stage.Hands.PointAt(view.Center);
        _stage.Hands.TurnWheel(place.Y > view.Center.Y ? 1 : -1);
        _stage.Run(0.05f);
    }

    private void StepToward(Selectable control) => Press(FindFirstStep(Selection!, control)
        ?? throw new InvalidOperationException($"No way leads from {PathOf(Selection!)} to {PathOf(control)}"));

    /// <summary>Returns the first press on the shortest way from one control to another; null if there is no way.</summary>
    public static EControl? FindFirstStep(Selectable from, Selectable to)
    {
        var firstSteps = new Dictionary<Selectable, MoveDirection?> { [from] = null };
        for (var open = new Queue<Selectable>([from]); open.TryDequeue(out var at);)
            foreach (var direction in Enum.GetValues<MoveDirection>())
                if (at.Neighbour(direction) is { } next && firstSteps.TryAdd(next, firstSteps[at] ?? direction)) open.Enqueue(next);
        return firstSteps.GetValueOrDefault(to) is { } step ? Enum.Parse<EControl>(step.ToString()) : null;
    }
}
