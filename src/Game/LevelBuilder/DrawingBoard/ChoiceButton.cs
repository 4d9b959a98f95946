namespace CornerOffice.LevelBuilder;

/// <summary>An option of a tool, or one of the saved levels. Its button gets the same name.</summary>
public readonly record struct Choice(string Name, string Caption, Action Choose, bool IsChosen = false, Color? Swatch = null);

/// <summary>A button of the drawing board, which is marked while its option is chosen.</summary>
public sealed class ChoiceButton : Behaviour
{
    [Authored] private Text _label = null!;
    [Authored] private Image _icon = null!;
    [Authored] private Color _chosenColor;
    [Authored] private Color _plainColor;

    public static void RemoveAll(Transform list)
    {
        foreach (var button in list.Children) button.GameObject.SetActive(false);
        list.DestroyChildren();
    }

    public void SetUp(Choice choice)
    {
        Name = choice.Name;
        _label.IsPlain = true;
        _label.Value = choice.Caption;
        _icon.Color = choice.Swatch ?? Color.Clear;
        ShowChosen(choice.IsChosen);
        RequireComponent<Button>().Clicked = choice.Choose;
    }

    public void ShowChosen(bool isChosen) => RequireComponent<Image>().Color = isChosen ? _chosenColor : _plainColor;
}
