namespace CornerOffice.Presentation;

/// <summary>
/// Shows and hides a button, a prompt, a panel or a label with a spring animation, by enabling and disabling <see cref="objectToReveal"/>.
/// If the component's own object is inactive in the hierarchy, <see cref="SetVisible"/> enables or disables that object instead, without a
/// push of the spring and without a sound. If the object becomes active and <c>forceVisibility</c> is true, the push and the sound follow
/// after all.
/// </summary>
public sealed class WorldSpaceSpringReveal : Behaviour
{
    private const float SwitchOffSeconds = 2;
    private const float HideForce = 7;
    private const float PromptLingerSeconds = 0.2f;

    private static readonly Vector2 _randomShowForce = new(15, 35);
    private static readonly Vector2 _randomHideForce = new(7, 15);

    public GameObject objectToReveal = null!;
    public ScaleSpringBounce bounceSpring = null!;

    /// <summary>Whether the content can be shown while the HUD is hidden, as menus must be.</summary>
    public bool alwaysVisibleUI;

    /// <summary>The texts of the content that show keys or buttons.</summary>
    public List<TextMeshSpriteSheetSwitcher> spriteSwitchers = [];

    [Authored] private EffectSoundBank? _appearSound;
    [Authored] private EffectSoundBank? _disappearSound;

    /// <summary>The push that the spring gets when the content appears. The higher it is, the more the content bounces.</summary>
    [Authored] private float _bounceForce = 27;

    /// <summary>The controls of the content. Cursors must not reach them while they disappear.</summary>
    [Authored] private CanvasGroup? _controls;

    private bool _isVisible;
    private CharacterMovement? _prompted;
    private float _promptedUntil = float.PositiveInfinity;
    private IEnumerator? _visibilityRoutine;

    public event Action<bool>? OnVisibleChanged;

    public bool IsVisible => _isVisible;

    protected override void OnCreate() => _isVisible = objectToReveal.ActiveInHierarchy;

    protected override void OnFrame()
    {
        if (_isVisible && Time.Now > _promptedUntil) SetVisible(false);
    }

    /// <summary>
    /// Shows the prompt to one character, or to everybody if <paramref name="character"/> is null. Must be called in every frame. The
    /// prompt disappears soon after the last call.
    /// </summary>
    public void Prompt(CharacterMovement? character)
    {
        _promptedUntil = Time.Now + PromptLingerSeconds;
        if (_prompted != character) AddressPlayerOf(_prompted = character);
        SetVisible(true, character: character);
    }

    /// <summary>
    /// Shows or hides the content. With <paramref name="forceVisibility"/>, the animation is played even if nothing changes. The texts
    /// show the keys or buttons of the character's player.
    /// </summary>
    public void SetVisible(bool visible, bool forceVisibility = false, bool quiet = false, bool randomise = false,
        CharacterMovement? character = null)
    {
        if (visible && !alwaysVisibleUI && !HideUI.ShowingEverything) return;
        if (visible && (forceVisibility || !_isVisible)) AddressPlayerOf(character);
        if (!GameObject.ActiveInHierarchy) ChangeAtOnce(visible);
        if (!GameObject.ActiveInHierarchy || (visible == _isVisible && !forceVisibility)) return;
        StartRoutine(RoutineUtils.Assign(this, ref _visibilityRoutine, ChangeVisibility(visible, quiet, randomise)));
    }

    private void AddressPlayerOf(CharacterMovement? character)
    {
        var player = character != null && character.Unit != null ? character.Unit.ControllingPlayer : null;
        foreach (var switcher in spriteSwitchers)
        {
            if (switcher == null) continue;
            if (player != null) switcher.SetOverridePlayerInput(player.Input);
            else switcher.SetOverrideControlSet(null);
        }
    }

    private void ChangeAtOnce(bool visible)
    {
        GameObject.SetActive(visible);
        SetState(visible);
        if (visible) return;
        bounceSpring.SetCurrentScale(0);
        objectToReveal.Transform.LocalScale = Vector3.Zero;
    }

    private IEnumerator ChangeVisibility(bool visible, bool quiet, bool randomise)
    {
        if (visible) objectToReveal.SetActive(true);
        SetState(visible);
        Kick(visible, randomise);
        if (!quiet) (visible ? _appearSound : _disappearSound).Play();
        OnVisibleChanged?.Invoke(visible);
        if (visible) yield break;

        yield return Wait.Seconds(SwitchOffSeconds);
        objectToReveal.SetActive(false);
    }

    private void SetState(bool visible)
    {
        _isVisible = visible;
        bounceSpring.SetTargetScale(visible ? 1 : 0);
        if (_controls != null) _controls.SetUsable(visible);
    }

    private void Kick(bool visible, bool randomise)
    {
        if (visible && randomise) bounceSpring.BounceX(_randomShowForce);
        else if (visible) bounceSpring.BounceX(_bounceForce);
        else if (randomise) bounceSpring.BounceY(_randomHideForce);
        else bounceSpring.BounceY(HideForce);
    }
}
