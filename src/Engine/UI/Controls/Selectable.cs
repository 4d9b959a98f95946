namespace CornerOffice.Engine;

/// <summary>A control that can be selected and used.</summary>
public class Selectable : UIComponent,
    ISelectHandler, IDeselectHandler, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler
{
    /// <summary>
    /// How many times faster a colour changes at first than in a linear fade. The change slows down toward the end, and little of the old
    /// colour is left after the duration.
    /// </summary>
    private const float FadeSteepness = 4;

    [PerRun] private static readonly List<Selectable> _active = [];

    [Authored] private bool _interactable = true;
    [Authored] private Navigation _navigation = new();
    [Authored] private SelectableColors _colors = SelectableColors.Default;
    [Authored] private Graphic? _target;

    private bool _isSelected;
    private bool _isHovered;
    private bool _isPressed;

    /// <summary>The enabled controls.</summary>
    public static IReadOnlyList<Selectable> Active => _active;

    /// <summary>Whether the control itself may be used. A <see cref="CanvasGroup"/> around it may still disable it.</summary>
    public bool Interactable { get => _interactable; set => _interactable = value; }

    public Navigation Navigation { get => _navigation; set => _navigation = value; }
    public SelectableColors Colors { get => _colors; set => _colors = value; }

    /// <summary>The graphic that shows the colours, which is the one on the same object if no other is set.</summary>
    public Graphic? Target { get => _target != null ? _target : GetComponent<Graphic>(); set => _target = value; }

    /// <summary>Whether the control can be used now: it and all groups around it are interactable.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!_interactable) return false;
            for (var at = Transform; at is not null; at = at.Parent)
                if (at.GameObject.GetComponent<CanvasGroup>() is { Interactable: false }) return false;
            return true;
        }
    }

    /// <summary>Returns the control to which a direction leads from this one, or null.</summary>
    public Selectable? Neighbour(MoveDirection direction)
    {
        var chosen = _navigation[direction];
        if (chosen != null) return chosen;
        return _navigation.mode == NavigationMode.Automatic ? NearestNeighbour.Find(this, direction, _navigation.wraps) : null;
    }

    public void Select() => EventSystem.Selected = GameObject;

    protected override void OnEnable() => _active.Add(this);

    protected override void OnDisable()
    {
        _active.Remove(this);
        (_isHovered, _isPressed) = (false, false);
        if (_isSelected) OnSelected(false);
        if (EventSystem.Selected == GameObject) EventSystem.Selected = null;
    }

    protected override void OnFrame()
    {
        if (Target is not { } target) return;
        var wanted = ColorNow * _colors.multiplier;
        if (target.Tint == wanted) return;
        target.Tint = _colors.fadeDuration > 0
            ? Color.Lerp(target.Tint, wanted, Time.RealDelta / _colors.fadeDuration * FadeSteepness)
            : wanted;
    }

    void ISelectHandler.OnSelect() => OnSelected(true);
    void IDeselectHandler.OnDeselect() => OnSelected(false);
    void IPointerEnterHandler.OnPointerEnter(PointerEvent pointer) => _isHovered = true;
    void IPointerExitHandler.OnPointerExit(PointerEvent pointer) => _isHovered = false;
    void IPointerUpHandler.OnPointerUp(PointerEvent pointer) => _isPressed = false;

    void IPointerDownHandler.OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left || !IsInteractable) return;
        _isPressed = true;
        if (_navigation.mode != NavigationMode.None && GetComponent<IClickInterceptor>() is null) Select();
    }

    private protected virtual void OnSelected(bool selected) => _isSelected = selected;

    private Color ColorNow
    {
        get
        {
            if (!IsInteractable) return _colors.disabled;
            if (_isPressed) return _colors.pressed;
            if (_isSelected) return _colors.selected;
            return _isHovered ? _colors.highlighted : _colors.normal;
        }
    }
}
