/*
 * Keeps a tick state that a player's click flips, and shows it with one of two sprites.
 * PlayerUIController calls OnSelect and OnClick for the cursor on the box, and a click on an
 * interactable box leads to OnToggleButtonPressed, which raises both events. Code that fills in
 * the box uses the Initialise methods, which stay silent.
 */
namespace CornerOffice.Presentation;

/// <summary>A check box that the cursor of any player can tick.</summary>
public sealed class CheckBoxWithText : UIComponent, IMultiplePlayerCursorHandler
{
    [Authored] private Text _textLabel = null!;
    [Authored] private Image _checkBoxImage = null!;
    [Authored] private Sprite? _checkedIcon;

    /// <summary>The picture of the box while it is not ticked. If it is null, the box is empty.</summary>
    [Authored] private Sprite? _uncheckedIcon;

    public RectTransform? selectableRect;
    public ScaleSpringBounce? bounce;
    public EffectSoundBank? highlightSound;
    public EffectSoundBank? toggleChangedSound;
    public EffectSoundBank? appearSound;
    public EffectSoundBank? dissapearSound;

    /// <summary>Whether the pointing hand is shown beside the box when it is selected.</summary>
    public bool shouldShowThumby = true;
    public Vector3 thumbyOffset;

    private WorldSpaceSpringReveal? _parentSpringReveal;

    public event Action<bool>? ButtonTickStateChanged;
    /// <summary>
    /// Also passes the box, so one listener can serve a whole list and read ListItemIndex.
    /// </summary>
    public event Action<bool, CheckBoxWithText>? SpecficButtonTickStateChanged;

    public Selectable MainSelectable => RequireComponent<Selectable>();
    public bool IsTicked { get; private set; }
    /// <summary>
    /// Stays -1 until InitialiseAsListItem sets it.
    /// </summary>
    public int ListItemIndex { get; private set; } = -1;

    protected override void OnCreate()
    {
        // Draws the state that is already stored, so a tick set before this call is kept.
        InitialiseCheckBoxState(IsTicked);
        _parentSpringReveal = GetComponentInParent<WorldSpaceSpringReveal>();
        if (_parentSpringReveal != null) _parentSpringReveal.OnVisibleChanged += PlayRevealSound;
    }

    protected override void OnDestroy()
    {
        if (_parentSpringReveal != null) _parentSpringReveal.OnVisibleChanged -= PlayRevealSound;
    }

    /// <summary>Sets whether the box is ticked, without a sound or an event.</summary>
    public void InitialiseCheckBoxState(bool state)
    {
        IsTicked = state;
        _checkBoxImage.Sprite = state ? _checkedIcon : _uncheckedIcon;
        // Set on each change, so the image returns after a state without a sprite.
        _checkBoxImage.Enabled = _checkBoxImage.Sprite != null;
    }

    public void InitialiseAsListItem(bool state, string text, int index)
    {
        InitialiseCheckBoxState(state);
        _textLabel.Value = text;
        ListItemIndex = index;
    }

    public void OnToggleButtonPressed()
    {
        var state = !IsTicked;
        // The state is stored before the events, so listeners that read IsTicked get the new
        // value.
        InitialiseCheckBoxState(state);
        ButtonTickStateChanged?.Invoke(state);
        SpecficButtonTickStateChanged?.Invoke(state, this);
        toggleChangedSound.Play();
    }

    public void OnSelect(Player player)
    {
        if (bounce != null) bounce.Bounce(xM: 1.004f, xSpeed: -1, yM: 0.5f, ySpeed: 2);
        // The hand is placed by the box's own rectangle, even if selectableRect gives the cursor's
        // frame another.
        if (shouldShowThumby) RectTransform.ShowThumby(thumbyOffset);
        highlightSound.Play();
    }

    public void OnDeselect(Player player) { }

    public void OnClick(Player player)
    {
        // PlayerUIController calls this handler without checking IsInteractable, so without this
        // test a disabled box could be ticked.
        if (MainSelectable.IsInteractable) OnToggleButtonPressed();
    }

    public RectTransform? RectToFill() => selectableRect;

    private void PlayRevealSound(bool visible) => (visible ? appearSound : dissapearSound).Play();
}
