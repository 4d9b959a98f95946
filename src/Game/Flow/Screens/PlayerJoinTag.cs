namespace CornerOffice.Flow;

/// <summary>A player's place in the town: what to press to take it, or to give it up.</summary>
public sealed class PlayerJoinTag : Behaviour
{
    public CanvasGroup TagGroup = null!;
    public ScaleSpringBounce bounceSpring = null!;
    public List<TextMeshSpriteSheetSwitcher> spriteSwitchers = [];

    [Authored] private GameObject _text = null!;
    [Authored] private GameObject _dropOutText = null!;

    private IEnumerator? _visibilityRoutine;

    protected override void OnCreate() => Show(isJoined: false);

    public void SetJoinText() => Change(isJoined: false);
    public void SetDropOutText() => Change(isJoined: true);

    /// <summary>Whose keys and buttons its texts show.</summary>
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

    private void Change(bool isJoined)
    {
        if (isJoined != _dropOutText.ActiveSelf) bounceSpring.Bounce(1.1f, -15, 1.1f, -25);
        Show(isJoined);
    }

    private void Show(bool isJoined)
    {
        _text.SetActive(!isJoined);
        _dropOutText.SetActive(isJoined);
    }

    private IEnumerator Hide()
    {
        bounceSpring.Bounce(1.004f, -1, 0.5f, 35);
        yield return Wait.Seconds(0.5f);
        bounceSpring.SetTargetScale(0);
        yield return Wait.Seconds(2);
        TagGroup.Alpha = 0;
    }
}
