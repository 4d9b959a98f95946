namespace CornerOffice.Presentation;

/// <summary>Makes the button on its object bounce and play sounds when players select or click it.</summary>
public sealed class MenuButton : UIComponent, IMultiplePlayerCursorHandler
{
    private static readonly Vector2 _selectFactor = new(0.8f, 1.2f);
    private static readonly Vector2 _selectSpeed = new(1, 5);
    private static readonly Vector2 _clickFactor = new(0.6f, 1.4f);
    private static readonly Vector2 _clickSpeed = new(4, 8);

    /// <summary>The rectangle that the cursor frames. If it is null, the button's own rectangle is used.</summary>
    public RectTransform? buttonRect;

    public ScaleSpringBounce? scaleBounce;

    /// <summary>Elements that are moved in front of their siblings when the button is selected.</summary>
    public List<Transform> alwaysOnTop = [];

    public EffectSoundBank? highlightSound;
    public EffectSoundBank? clickSound;

    /// <summary>Whether the pointing hand is shown beside the button when it is selected.</summary>
    public bool shouldShowThumby = true;
    public Vector3 thumbyOffset;

    public Button ThisButton => RequireComponent<Button>();

    public void OnSelect(Player player)
    {
        if (shouldShowThumby) RectToFill().ShowThumby(thumbyOffset);
        if (scaleBounce != null) scaleBounce.Bounce(_selectFactor, _selectSpeed, _selectFactor, _selectSpeed);
        foreach (var element in alwaysOnTop) element.SiblingIndex = element.Parent!.ChildCount - 1;
        highlightSound.Play();
    }

    public void OnDeselect(Player player) { }

    public void OnClick(Player player)
    {
        if (scaleBounce != null) scaleBounce.Bounce(_clickFactor, _clickSpeed, _clickFactor, _clickSpeed);
        ThisButton.Click();
        clickSound.Play();
    }

    public RectTransform RectToFill() => buttonRect != null ? buttonRect : RectTransform;
}
