namespace CornerOffice.Presentation;

/// <summary>Makes the button beside it bounce and sound under the players' cursors.</summary>
public sealed class MenuButton : UIComponent, IMultiplePlayerCursorHandler
{
    private static readonly Vector2 _selectFactor = new(0.8f, 1.2f);
    private static readonly Vector2 _selectSpeed = new(1, 5);
    private static readonly Vector2 _clickFactor = new(0.6f, 1.4f);
    private static readonly Vector2 _clickSpeed = new(4, 8);

    /// <summary>What the cursor frames; its own rectangle unless set.</summary>
    public RectTransform? buttonRect;

    public ScaleSpringBounce? scaleBounce;

    /// <summary>Drawn over their siblings once it is chosen.</summary>
    public List<Transform> alwaysOnTop = [];

    public EffectSoundBank? highlightSound;
    public EffectSoundBank? clickSound;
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
