namespace CornerOffice.Flow;

/// <summary>A player's place in the town: what to press to take it, or to give it up.</summary>
public sealed class PlayerJoinTag : Behaviour
{
    public CanvasGroup TagGroup = null!;
    public ScaleSpringBounce bounceSpring = null!;
    public List<TextMeshSpriteSheetSwitcher> spriteSwitchers = [];

    [Authored] private GameObject _text = null!;
    [Authored] private GameObject _dropOutText = null!;

    /// <summary>For a newcomer where more players have to be booked.</summary>
    [Authored] private GameObject _bookingText = null!;

    /// <summary>For the only player, who is needed.</summary>
    [Authored] private GameObject _aloneText = null!;

    private IEnumerator? _visibilityRoutine;

    protected override void OnCreate() => Show(_text);

    protected override void OnFrame() => HudSeats.PlaceInMiddle((RectTransform)Transform);

    public void SetJoinText() => Change(_text);
    public void SetBookingText() => Change(_bookingText);
    public void SetDropOutText() => Change(_dropOutText);
    public void SetAloneText() => Change(_aloneText);

    /// <summary>The player whose keys and buttons its texts show.</summary>
    public void SetOverrideControlSet(PlayerControlSet setToUse)
    {
        foreach (var switcher in spriteSwitchers) switcher.SetOverrideControlSet(setToUse);
    }

    public void SetVisible(bool visible)
    {
        StopRoutine(_visibilityRoutine);
        if (visible)
        {
            TagGroup.Alpha = 1;
            bounceSpring.SetTargetScale(1);
        }
        else if (TagGroup.Alpha > 0) StartRoutine(_visibilityRoutine = Hide());
    }

    private void Change(GameObject shown)
    {
        if (!shown.ActiveSelf) bounceSpring.Bounce(xM: 1.1f, xSpeed: -15, yM: 1.1f, ySpeed: -25);
        Show(shown);
    }

    private void Show(GameObject shown)
    {
        foreach (var text in (ReadOnlySpan<GameObject>)[_text, _bookingText, _dropOutText, _aloneText]) text.SetActive(text == shown);
    }

    private IEnumerator Hide()
    {
        bounceSpring.Bounce(xM: 1.004f, xSpeed: -1, yM: 0.5f, ySpeed: 35);
        yield return Wait.Seconds(0.5f);
        bounceSpring.SetTargetScale(0);
        yield return Wait.Seconds(2);
        TagGroup.Alpha = 0;
    }
}
