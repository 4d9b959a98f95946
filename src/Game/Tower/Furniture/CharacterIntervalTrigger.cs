namespace CornerOffice.Tower;

/// <summary>
/// A zone that looks for heroes a few times per second. While a living hero is near, it shows a prompt. When a hero presses Use, the
/// zone's action starts, and lasts until the last hero has left. Without a prompt, the action starts at once.
/// </summary>
public class CharacterIntervalTrigger : Behaviour
{
    public List<Transform> triggerPoints = [];

    /// <summary>The distance from a trigger point within which a hero is near.</summary>
    public float triggerRadius = 1;

    [Authored] protected WorldSpaceSpringReveal? _prompt;

    /// <summary>Seconds between two searches for heroes.</summary>
    [Authored] private float _triggerInterval = 0.2f;

    protected readonly List<CharacterMovement> _charactersNearby = [];

    private readonly TouchOffer _touchUse = new(MobileButton.MyEnum.Use);
    private float _triggerCounter;
    private bool _showingPrompt;
    private bool _performingAction;

    protected override void OnBegin()
    {
        _triggerCounter = _triggerInterval;
        if (_prompt != null) _prompt.SetVisible(false, forceVisibility: true, quiet: true);
    }

    protected override void OnFrame()
    {
        _triggerCounter -= Time.Delta;
        if (_triggerCounter <= 0) Scan();
        if (!_showingPrompt || !NearbyPlayerPressedMelee()) return;
        OnShowPrompt(isVisible: false);
        OnPerformAction(isActive: true);
    }

    public virtual void OnTriggered(bool foundPlayers)
    {
        OfferTouchButton(foundPlayers);
        if (!foundPlayers)
        {
            OnShowPrompt(isVisible: false);
            OnPerformAction(isActive: false);
        }
        else if (_performingAction || _showingPrompt) return;
        else if (_prompt != null) OnShowPrompt(isVisible: true);
        else OnPerformAction(isActive: true);
    }

    public virtual void OnShowPrompt(bool isVisible)
    {
        if (_prompt == null) return;
        _prompt.SetVisible(isVisible, character: _charactersNearby.Count > 0 ? _charactersNearby[0] : null);
        _showingPrompt = isVisible;
    }

    public virtual void OnPerformAction(bool isActive) => _performingAction = isActive;

    /// <summary>Despite its name, returns whether a hero in the zone has pressed Use.</summary>
    public bool NearbyPlayerPressedMelee() =>
        !PauseMenu.IsPaused && _charactersNearby.Exists(static character => character != null && character.Input.PressUse());

    /// <summary>Shows or hides the touch button for Use. Logs 1 when the button appears, and 2 when it disappears.</summary>
    private void OfferTouchButton(bool isOffered)
    {
        if (isOffered != _touchUse.IsOffered && JoyManager.instance != null) Log.Info(isOffered ? "1" : "2");
        _touchUse.Set(isOffered);
    }

    private void Scan()
    {
        _charactersNearby.Clear();
        foreach (var point in triggerPoints)
            foreach (var collider in Surroundings.InSphere(point.Position, triggerRadius, LayerMasks.Player))
                if (collider.GetComponentInParent<CharacterMovement>() is { } character) _charactersNearby.AddIfNotContained(character);
        OnTriggered(_charactersNearby.Exists(static character => character.Unit.Health.IsAlive));
        _triggerCounter = _triggerInterval;
    }
}
