namespace CornerOffice.Flow;

/// <summary>The sign for one player's place in the town. It shows what to press to join or to leave.</summary>
public sealed class PlayerJoinTag : Behaviour
{
    public CanvasGroup TagGroup = null!;
    public ScaleSpringBounce bounceSpring = null!;
    public List<TextMeshSpriteSheetSwitcher> spriteSwitchers = [];

    [Authored] private GameObject _text = null!;
    [Authored] private GameObject _dropOutText = null!;

    /// <summary>The text for a new player when all places are taken. It says how to add places in the pause menu.</summary>
    [Authored] private GameObject _bookingText = null!;

    /// <summary>The text for a player who is alone, and can't leave.</summary>
    [Authored] private GameObject _aloneText = null!;

    private IEnumerator? _visibilityRoutine;

    protected override void OnCreate() => Show(_text);

    protected override void OnFrame() => HudSeats.PlaceInMiddle((RectTransform)Transform);

    public void SetJoinText() => Change(_text);
    public void SetBookingText() => Change(_bookingText);
    public void SetDropOutText() => Change(_dropOutText);
    public void SetAloneText() => Change(_aloneText);

    /// <summary>Sets the controls whose keys and buttons the texts show.</summary>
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
