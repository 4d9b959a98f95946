namespace CornerOffice.Engine;

public enum CanvasMode
{
    /// <summary>Over the finished picture; world units are pixels of the window.</summary>
    Overlay,

    /// <summary>In front of a camera, filling its view.</summary>
    Camera,

    /// <summary>A thing in the world like others.</summary>
    World,
}

/// <summary>A sheet of UI elements, drawn in the order of the tree. Laid out for 1920 × 1080 and scaled to the window.</summary>
public sealed class Canvas : UIComponent
{
    public static readonly Vector2 DesignSize = new(1920, 1080);

    [Authored] private CanvasMode _mode;
    [Authored] private int _order;
    [Authored] private float _planeDistance = 10;

    public CanvasMode Mode { get => _mode; set => _mode = value; }

    /// <summary>Canvases with a higher number are drawn over others.</summary>
    public int Order { get => _order; set => _order = value; }

    /// <summary>How far before its camera a camera canvas stands.</summary>
    public float PlaneDistance { get => _planeDistance; set => _planeDistance = value; }

    /// <summary>Brings all canvases up to date at once: what was changed has its final place and size afterwards.</summary>
    public static void UpdateAll() => throw new NotImplementedException();
}

/// <summary>Fades or switches off all elements below as one.</summary>
public sealed class CanvasGroup : UIComponent
{
    [Authored] private float _alpha = 1;
    [Authored] private bool _interactable = true;
    [Authored] private bool _blocksPointer = true;

    /// <summary>Multiplies the opacity of all below.</summary>
    public float Alpha { get => _alpha; set => _alpha = value; }

    /// <summary>False keeps all controls below from being used.</summary>
    public bool Interactable { get => _interactable; set => _interactable = value; }

    /// <summary>False lets the pointer through to what lies behind.</summary>
    public bool BlocksPointer { get => _blocksPointer; set => _blocksPointer = value; }
}
