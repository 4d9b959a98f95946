namespace CornerOffice.Tower;

/// <summary>
/// A spot that heroes can use. It plays a state on the hero, counts the uses, and passes each use on to an <see cref="IUsable"/>, such as
/// a water cooler or a chest.
/// </summary>
public sealed class PlayerMovementTrigger : Behaviour, ICollectible
{
    private const int MaxDigits = 3;

    /// <summary>The text after the number on the counter.</summary>
    public string textSuffix = "";

    /// <summary>The number of digits on the counter, which is filled with zeros. At most 3.</summary>
    public int digits = MaxDigits;

    /// <summary>The movement state of a hero who uses the spot.</summary>
    [Authored] private CharacterMovementState? _movementState;

    /// <summary>Whether <c>_movementState</c> interrupts whatever the hero is doing.</summary>
    [Authored] private bool _forceInterrupt = true;
    [Authored] private WorldSpaceSpringReveal? _pressKeyObject;

    /// <summary>Shown instead of the prompt when the Use key doesn't work any more, to say why.</summary>
    [Authored] private WorldSpaceSpringReveal? _usedUpObject;

    [Authored] private bool _repeatable = true;

    /// <summary>Whether the spot is used on contact, without the Use key.</summary>
    [Authored] private bool _automatic;

    [Authored] private TextMesh? _counterText;

    /// <summary>The distance from which a hero can use the spot.</summary>
    [Authored] private float _range = 1.2f;

    /// <summary>How far a hero is moved to the right when they use the spot, in units. Negative values move them to the left.</summary>
    [Authored] private float _teleportCharacterXDist;
    [Authored] private GameObject? _activateObject;

    /// <summary>The number of uses after which <c>_activateObject</c> is activated.</summary>
    [Authored] private int _usesToActivate;

    [Authored] private EffectSoundBank? _triggerSound;

    /// <summary>The object with the <see cref="IUsable"/> that the spot operates.</summary>
    [Authored] private GameObject? _usableGameObject;

    private readonly List<CharacterMovement> _charactersTryingToCollect = [];
    private readonly List<ActionSet> _readers = [];
    private readonly TouchOffer _touchUse = new(MobileButton.MyEnum.Use);
    private IUsable? _usable;

    public event Action<PlayerMovementTrigger, CharacterMovement>? OnHeroUsedTriggerEvent;
    public event Action<PlayerMovementTrigger, CharacterMovement>? OnHeroEnteredTriggerEvent;

    /// <summary>The number of times that the spot has been used.</summary>
    public int TriggerCount { get; set; }

    /// <summary>
    /// The heroes who can use the spot. A hero who has only just left is included, since the player may still press the key that they
    /// saw.
    /// </summary>
    public IReadOnlyList<CharacterMovement> CharactersTryingToCollect => _charactersTryingToCollect;

    protected override void OnBegin() => _usable = _usableGameObject?.GetComponent<IUsable>();

    protected override void OnFrame()
    {
        _charactersTryingToCollect.RemoveAll(static character => character == null || !character.Health.IsAlive);
        // Outside the tower, the touch screen shows a Use button only while something offers it.
        _touchUse.Set(_charactersTryingToCollect.Count > 0 && ReadyForCollection());
    }

    protected override void OnDisable() => _touchUse.Set(isOffered: false);

    public void Collect(CharacterMovement character)
    {
        var succeeds = _movementState == null || character.PlayMovementState(_movementState, _forceInterrupt);
        if (succeeds) CountUse(character);
        if (_teleportCharacterXDist != 0) Teleport(character);
        if (_activateObject != null && TriggerCount >= _usesToActivate) _activateObject.SetActive(true);
        if (succeeds && _pressKeyObject != null) _pressKeyObject.SetVisible(false);
        if (succeeds && !_repeatable) GameObject.SetActive(false);
        if (succeeds) _triggerSound.Play(Transform.Position);
        OnHeroUsedTriggerEvent?.Invoke(this, character);
    }

    /// <summary>
    /// Returns whether the spot is used without the Use key. This is called in every frame with a hero within reach, so it also keeps the
    /// prompt visible.
    /// </summary>
    public bool ImmediatelyCollect()
    {
        if (!ReadyForCollection())
        {
            if (_usedUpObject != null) _usedUpObject.Prompt(character: null);
            return false;
        }
        if (_automatic) return true;
        if (_pressKeyObject != null) PromptHeroesInReach(_pressKeyObject);
        return false;
    }

    public bool ReadyForCollection() => Enabled && (_usable?.CanUse() ?? true);
    public float CollectRange() => _range;
    public Vector3 GetPosition() => Transform.Position;

    public void AddToListOfCollectingCharacters(CharacterMovement character)
    {
        if (_charactersTryingToCollect.Contains(character)) return;
        _charactersTryingToCollect.Add(character);
        OnHeroEnteredTriggerEvent?.Invoke(this, character);
    }

    public void RemoveFromListOfCollectingCharacters(CharacterMovement character) => _charactersTryingToCollect.Remove(character);

    /// <summary>
    /// Shows a prompt while heroes are within reach, with the keys of their players and of nobody else, in the same order as on signs. Must
    /// be called in every frame.
    /// </summary>
    /// <param name="prompt">The prompt to show.</param>
    /// <param name="except">The heroes who can't use the spot any more.</param>
    public void PromptHeroesInReach(WorldSpaceSpringReveal prompt, List<CharacterMovement>? except = null)
    {
        CharacterMovement? first = null;
        _readers.Clear();
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (!player.HasLivingHero) continue;
            var hero = player.VontelHero!.Movement;
            if (!_charactersTryingToCollect.Contains(hero) || !hero.Collector.Reaches(this) || except?.Contains(hero) == true) continue;
            first ??= hero;
            _readers.Add(player.Input.ControlSet);
        }
        if (first == null) return;
        if (_readers.Count > 1) prompt.RequireComponentInChildren<TextMesh>().Readers = _readers;
        prompt.Prompt(_readers.Count > 1 ? null : first);
    }

    private void CountUse(CharacterMovement character)
    {
        TriggerCount++;
        if (_counterText != null) _counterText.Text = $"{TriggerCount}".PadLeft(Math.Clamp(digits, 1, MaxDigits), '0') + textSuffix;
        _usable?.Use(character);
    }

    private void Teleport(CharacterMovement character)
    {
        character.Health.RemoveEmbeddedObjects();
        character.CharacterPhysics.TeleportPosition(Vector3.Right * _teleportCharacterXDist, stopMotion: false);
    }
}
