namespace CornerOffice.Tests;

public enum FounderDevice
{
    Keyboard,
    Pad,
    Mouse,
    Finger,
}

/// <summary>
/// Works the screens on which players make custom games, with the given input device. Throws an exception where a player would be stuck.
/// </summary>
internal sealed class Founder(Stage stage, FounderDevice device)
{
    private const int MaxSteps = 60;

    private static readonly string[] _tabs = ["Rules", "Moves", "Passives", "Floors", "Looks", "Play"];

    private readonly Gamepad? _pad = device == FounderDevice.Pad ? stage.Hands.Attach() : null;
    private int _tab;

    public static CustomGameData Game => CustomGameSetupUI.Instance.CurrentScreen.CustomGameData;

    private bool UsesPointer => device is FounderDevice.Mouse or FounderDevice.Finger;

    /// <summary>Saves a game and selects it, so that the scene for custom games plays it.</summary>
    public static void Choose(CustomGameData game)
    {
        CustomGameManager.SaveCustomGameData(game);
        CustomGameManager.saveToLoad = game.saveName;
    }

    /// <summary>Saves a game, starts it, and waits until the heroes stand in its lobby. The persistent scene must be loaded.</summary>
    public static void Begin(Stage stage, CustomGameData game)
    {
        Choose(game);
        SceneController.LoadScene("startup");
        stage.Run(1.8f);
    }

    /// <summary>Returns a game with one floor of each given type, and the roof.</summary>
    public static CustomGameData Plan(params CustomFloorData.ECustomFloorType[] types) => new()
    {
        saveName = "test",
        playerMoves = ["Kick"],
        floors = [.. types.Select(static type => new CustomFloorData { floorType = type }), new()],
    };

    /// <summary>
    /// Returns the active object whose own name is the last one in this path. The other names must be among those of its parents.
    /// </summary>
    public static RectTransform Find(string path)
    {
        var names = path.Split('/');
        var all = CustomGameSetupUI.Instance.GetComponentsInChildren<RectTransform>();
        return all.FirstOrDefault(one => one.Name == names[^1] && !names.Except(MenuHands.PathOf(one).Split('/')).Any())
            ?? throw new InvalidOperationException($"There is no {path}");
    }

    public void AwaitScreens()
    {
        stage.Run(0.2f);
        if (!stage.RunUntil(() => CustomGameSetupUI.HasInstance, 8)) throw new InvalidOperationException("The setup screens do not open");
        stage.Run(1);
        _tab = 0;
    }

    public void Click(string path)
    {
        if (UsesPointer) PointAndClick(Find(path));
        else
        {
            GoTo(Find(path).RequireComponent<Selectable>());
            Press(Key.Return, GamepadControl.South);
        }
        stage.Run(0.3f);
    }

    /// <summary>
    /// Clicks a button outside the setup screens, where players have cursors. With keys or a gamepad, it ignores the name, and presses
    /// the button under the cursor.
    /// </summary>
    public void ClickInGame(string name)
    {
        if (UsesPointer) PointAndClick(MenuHands.Find(name)!.RectTransform);
        else Press(Key.Space, GamepadControl.South);
    }

    /// <summary>Clicks a small button, or presses its shortcut on the card to which it belongs.</summary>
    public void Use(string path, Key key, GamepadControl button)
    {
        var target = Find(path);
        if (UsesPointer) PointAndClick(target);
        else
        {
            var card = target.GetComponentInParent<Selectable>() ?? target.GetComponentInParent<CustomGameFloorCard>()?.AddNewWaveButton;
            if (card != null) GoTo(card);
            Press(key, button);
        }
        stage.Run(0.1f);
    }

    public void Back() => Use("Screens/Back", Key.Escape, GamepadControl.East);

    public void TurnTo(string tab)
    {
        var wanted = Array.IndexOf(_tabs, tab);
        while (_tab != wanted)
        {
            if (wanted > _tab) Use($"{tab} Tab", Key.E, GamepadControl.RightShoulder);
            else Use($"{tab} Tab", Key.Q, GamepadControl.LeftShoulder);
            _tab = UsesPointer ? wanted : _tab + Math.Sign(wanted - _tab);
            stage.Run(0.25f);
        }
    }

    /// <summary>Creates a company with the given name, or with the suggested one if the name is null.</summary>
    public void Found(string? name)
    {
        Click("Menu/Found");
        if (name is null) Use("Name Form/Suggest", Key.Tab, GamepadControl.North);
        else stage.Hands.Type(name);
        Use("Sign Here", Key.Return, GamepadControl.South);
    }

    /// <summary>Clicks a button of the menu, such as Edit or Play, and then the first company in the list.</summary>
    public void Open(string button)
    {
        Click($"Menu/{button}");
        Click($"Companies/{Find("Companies").GetChild(0).Name}");
    }

    public void AddWave(int floor, string enemy)
    {
        Click($"Floor {floor} Card/Add Wave");
        Click($"Hiring/{enemy}");
    }

    private void GoTo(Selectable control)
    {
        for (var i = 0; i < MaxSteps && EventSystem.Selected != control.GameObject; i++)
        {
            var step = MenuHands.FindFirstStep(EventSystem.Selected!.RequireComponent<Selectable>(), control)
                ?? throw new InvalidOperationException($"No way leads from {EventSystem.Selected.Name} to {MenuHands.PathOf(control)}");
            Press(Enum.Parse<Key>($"{step}"), Enum.Parse<GamepadControl>($"DPad{step}"));
        }
        if (EventSystem.Selected != control.GameObject) throw new InvalidOperationException($"Stuck before {MenuHands.PathOf(control)}");
    }

    private void Press(Key key, GamepadControl button)
    {
        if (_pad is null) stage.Hands.Tap(key);
        else stage.Hands.Tap(_pad, button);
        stage.Run(0.06f);
    }

    private void PointAndClick(RectTransform target)
    {
        var view = target.GetComponentInParent<ScrollView>()?.RectTransform.ScreenRect;
        for (var i = 0; i < MaxSteps && view?.Contains(target.ScreenRect.Center) == false; i++)
            Scroll(view.Value.Center, target.ScreenRect.Center.Y > view.Value.Center.Y ? 1 : -1);

        // In the middle of a wave's card, there is one of its small buttons. So the label is clicked instead.
        var caption = target.GetComponent<CustomGameEnemyCard>()?.RequireComponentInChildren<Text>().RectTransform;
        var place = (caption ?? target).ScreenRect.Center;
        if (device == FounderDevice.Finger) new Thumbs(stage).TapAt(place);
        else
        {
            stage.Hands.PointAt(place);
            stage.Frame();
            stage.Hands.Tap(MouseControl.LeftButton);
        }
    }

    private void Scroll(Vector2 place, int upward)
    {
        if (device == FounderDevice.Mouse)
        {
            stage.Hands.PointAt(place);
            stage.Hands.TurnWheel(upward);
        }
        else
        {
            for (var i = 0; i < 4; i++)
            {
                stage.Hands.Touch(1, place + Vector2.Down * (upward * 40 * i));
                stage.Frame();
            }
            stage.Hands.Lift(1);
        }
        stage.Run(0.05f);
    }
}
