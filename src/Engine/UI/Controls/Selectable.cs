namespace CornerOffice.Engine;

/// <summary>A control that can be selected and used.</summary>
public class Selectable : UIComponent
{
    [Authored] private bool _interactable = true;
    [Authored] private Navigation _navigation = new();
    [Authored] private SelectableColors _colors = SelectableColors.Default;
    [Authored] private Graphic? _target;

    /// <summary>Whether it may be used, apart from what the groups above it say.</summary>
    public bool Interactable { get => _interactable; set => _interactable = value; }

    public Navigation Navigation { get => _navigation; set => _navigation = value; }
    public SelectableColors Colors { get => _colors; set => _colors = value; }

    /// <summary>What shows the colours; the graphic beside it unless set.</summary>
    public Graphic? Target { get => _target; set => _target = value; }

    /// <summary>Whether it can be used now: switched on, itself and by all groups above it.</summary>
    public bool IsInteractable => throw new NotImplementedException();

    /// <summary>The control to which a direction leads from here.</summary>
    public Selectable? Neighbour(MoveDirection direction) => throw new NotImplementedException();

    /// <summary>Makes it the event system's selection.</summary>
    public void Select() => EventSystem.Selected = GameObject;
}

public enum MoveDirection
{
    Up,
    Down,
    Left,
    Right,
}

public enum NavigationMode
{
    /// <summary>By position, where no neighbour is set.</summary>
    Automatic,

    /// <summary>Only to the neighbours that are set.</summary>
    Explicit,
}

/// <summary>Where the directions lead from a control.</summary>
public sealed class Navigation
{
    public NavigationMode mode;

    /// <summary>Whether a direction without a neighbour leads round to the far end.</summary>
    public bool wraps;

    public Selectable? up;
    public Selectable? down;
    public Selectable? left;
    public Selectable? right;
}

/// <summary>How a control is tinted in each of its states.</summary>
public struct SelectableColors
{
    public static readonly SelectableColors Default = new()
    {
        normal = Color.White,
        highlighted = new(0.96f, 0.96f, 0.96f),
        pressed = new(0.78f, 0.78f, 0.78f),
        selected = new(0.96f, 0.96f, 0.96f),
        disabled = new(0.78f, 0.78f, 0.78f, 0.5f),
        multiplier = 1,
        fadeDuration = 0.1f,
    };

    public Color normal;
    public Color highlighted;
    public Color pressed;
    public Color selected;
    public Color disabled;

    /// <summary>Applied to all of them.</summary>
    public float multiplier;

    /// <summary>Real seconds from one to the next.</summary>
    public float fadeDuration;
}
