using System.Globalization;

namespace CornerOffice.Enemies;

/// <summary>A pickup that hovers, counts down and disappears, unless a hero comes near and gets what is in it.</summary>
public sealed partial class BonusPresent : Behaviour, ICollectible
{
    private const float FullHealing = 5;

    private const int BonusWaveSize = 5;
    private const float CountdownFromSeconds = 11;
    private const float DisappearParticleSeconds = 4;
    private const float GlowParticleSeconds = 3;

    /// <summary>Seconds until the present can be collected.</summary>
    public float delay = 0.3f;

    // What the present grants. Only the first one that is set counts.
    [Authored] private bool _receivePromotion = true;
    [Authored] private bool _receiveHealth;
    [Authored] private bool _receiveOneHealth;
    [Authored] private bool _receiveAmmo;
    [Authored] private bool _receiveOneAmmo;
    [Authored] private bool _receiveEnemies;
    [Authored] private bool _receiveBonusXP;
    [Authored] private bool _receiveDollars;

    [Authored] private int _xpAmount = 10;
    [Authored] private int _dollarsToReceive = 5;

    /// <summary>The state that a hero plays when collecting the present.</summary>
    [Authored] private CharacterMovementState? _movementState;

    /// <summary>Despite its name, this only makes the present show one of its random meshes.</summary>
    [Authored] private bool _receiveCurrency;
    [Authored] private Renderer[] _randomMeshes = [];

    /// <summary>The distance within which a hero collects the present.</summary>
    [Authored] private float _collectRange = 1;

    /// <summary>The point from which the collect range is measured, relative to the present.</summary>
    [Authored] private Vector3 _collectOffset;
    [Authored] private EffectSoundBank? _sound;

    /// <summary>The note that says what the hero got. It is for contents that no menu or counter shows at once.</summary>
    [Authored] private PickUpNote? _note;

    /// <summary>
    /// The note that is shown when a fallen player gets the ammunition, because the collector needs none. {0} stands for the fallen
    /// player's number.
    /// </summary>
    [Authored] private PickUpNote? _noteForFallen;

    [Authored] private bool _hasTimer = true;

    /// <summary>Seconds until the present disappears.</summary>
    [Authored] private float _timeRemaining = 25;

    /// <summary>The picture on the present until the countdown appears.</summary>
    [Authored] private Sprite? _starPresentSprite;

    /// <summary>The picture on the present behind the countdown.</summary>
    [Authored] private Sprite? _blankPresentSprite;

    [Authored] private ParticleSystem? _glowParticles;
    [Authored] private ParticleSystem? _disappearParticles;
    [Authored] private EffectSoundBank? _countDownSound;
    [Authored] private EffectSoundBank? _disappearSound;

    private TextMesh? _text;
    private SpriteRenderer? _renderer;
    private Rigidbody _rigidbody = null!;
    private FloorHolder? _floorHolder;
    private EffectSoundInstance? _disappearSoundInstance;
    private float _startDelay;
    private int _countDownNumber;
    private bool _isSpent;

    public bool IsPromotion => _receivePromotion;
    public bool GoesToNearest => true;

    protected override void OnCreate()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        _text = GetComponentInChildren<TextMesh>(includeInactive: true);
        _renderer = GetComponentInChildren<SpriteRenderer>();
        ShowWhatIsInIt();
        ChooseRoll();
    }

    protected override void OnBegin()
    {
        _startDelay = delay;
        if (_floorHolder == null && LevelGenerator.HasInstance) _floorHolder = LevelGenerator.Instance.GetFloor(Transform.Position.Y);
        if (_receiveCurrency && _randomMeshes.Length > 0) RandomUtils.Choose(_randomMeshes).GameObject.SetActive(true);
    }

    protected override void OnFrame()
    {
        if (_hasTimer && !_isSuckingTowardsHero) CountDown();
        if (_isSpent) return;
        if (_fadeFromGlowing) FadeGlow();
        if (_isSuckingTowardsHero) FlyToCollector();
        else if (_isAttractedToPlayer) DriftToNearestHero();
        if (delay > 0) delay -= Time.Delta;
        ShowForWhomItIs();
    }

    public void SetFloor(FloorHolder? floor) => _floorHolder = floor;
    public void ChangeXPAmount(int amount) => _xpAmount = amount;
    public void SetVelocity(Vector3 velocity) => _rigidbody.Velocity = velocity;
    public void SetDelay(float seconds) => delay = seconds;

    public void Collect(CharacterMovement character)
    {
        if (_suckTowardsWhenCollected) StartSucking(character);
        else HandOver(character);
    }

    public bool ImmediatelyCollect() => true;
    public bool ReadyForCollection() => true;
    public float CollectRange() => delay <= 0 ? _collectRange : -1;
    public Vector3 GetPosition() => Transform.Position + _collectOffset;

    // Never called for something that is collected on contact.
    public void AddToListOfCollectingCharacters(CharacterMovement character) => throw new NotSupportedException();
    public void RemoveFromListOfCollectingCharacters(CharacterMovement character) => throw new NotSupportedException();

    /// <summary>Grants the content. Further calls are ignored, since two heroes may reach the present in the same frame.</summary>
    public void Use(CharacterMovement character)
    {
        if (_isSpent) return;
        _isSpent = true;
        character.HasStruckThing();
        if (_disappearSoundInstance is { IsPlaying: true }) _disappearSoundInstance.StopAndDestroy();
        if (_movementState != null) character.PlayMovementState(_movementState, forceInterrupt: false);
        if (_receiveAmmo && FindFallenToRefill(character.Unit.ControllingPlayer) is { } fallen) Refill(fallen, character);
        else GiveTo(character);
        Destroy(GameObject);
    }

    private void GiveTo(CharacterMovement character)
    {
        var healthBefore = character.Health.CurrentHealth;
        Grant(character);
        if (_note != null) SayWhatItWas(_note, character, character.Health.CurrentHealth - healthBefore);
    }

    private void Refill(Player fallen, CharacterMovement taker)
    {
        fallen.Abilities.PrimaryMoveList!.ReloadAllMoves();
        if (_noteForFallen != null) _noteForFallen.ShowOver(taker, fallen.Details.ColoredSign);
    }

    private void HandOver(CharacterMovement character)
    {
        if (_isSpent) return;
        Use(character);
        EffectsController.MakeYellowSparks(Transform.Position, Vector3.Zero, speed: 15, count: 15, sizeM: 1);
        _sound.Play(Transform.Position);
    }

    private void Grant(CharacterMovement character)
    {
        var moves = character.Unit.ControllingPlayer?.Abilities.PrimaryMoveList;
        var experience = ExperienceUI.HasInstance ? ExperienceUI.Instance : null;
        if (_receivePromotion) experience?.ReceivePromotion(reduceXP: false);
        else if (_receiveHealth) character.Health.ReceiveHealing(FullHealing, showDamageNumber: true);
        else if (_receiveOneHealth) character.Health.ReceiveHealing(1, showDamageNumber: true);
        else if (_receiveAmmo) moves?.ReloadAllMoves();
        else if (_receiveOneAmmo) moves?.ReloadOneAmmo(ignoreMoveIndex: -1, startingIndex: 0, moves.MovesCount);
        else if (_receiveEnemies) CallInEnemies();
        else if (_receiveBonusXP) experience?.AddExperience(_xpAmount);
        else if (_receiveDollars && CashEarnedController.HasInstance)
            CashEarnedController.Instance.SetCashPickedUp(_dollarsToReceive, character);
    }

    /// <summary>
    /// Shows a note with the content. For health, the note says how much the hero got. That is less than <see cref="FullHealing"/> if the
    /// hero needed less.
    /// </summary>
    private void SayWhatItWas(PickUpNote note, CharacterMovement taker, float healthGained)
    {
        if (_receiveHealth) note.ShowOver(taker, healthGained.ToString("0.#", CultureInfo.InvariantCulture));
        else note.ShowOver(taker);
    }

    private void CallInEnemies()
    {
        if (EnemySpawner.HasInstance) EnemySpawner.Instance.SpawnBonusWave(_floorHolder.OrNull(), BonusWaveSize, extraDelay: 0);
    }

    private void CountDown()
    {
        _timeRemaining -= Time.Delta;
        if (_timeRemaining < CountdownFromSeconds) ShowNumber(Mathf.FloorToInt(_timeRemaining));
        if (_timeRemaining <= 0) Expire();
    }

    /// <summary>Shows the picture without a number. The number would be upside down while the present tumbles to its collector.</summary>
    private void ShowWhatIsInIt()
    {
        if (_text != null) _text.GameObject.SetActive(false);
        if (_renderer != null) _renderer.Sprite = _starPresentSprite;
    }

    private void ShowNumber(int number)
    {
        if (_renderer != null && _blankPresentSprite != null) _renderer.Sprite = _blankPresentSprite;
        if (number < 0 || number == _countDownNumber) return;
        _countDownNumber = number;
        if (_text != null)
        {
            _text.GameObject.SetActive(true);
            _text.Text = $"{number}";
        }
        _countDownSound.Play(Transform.Position);
        if (number == 0) _disappearSoundInstance = _disappearSound.Play(Transform.Position);
    }

    private void Expire()
    {
        _isSpent = true;
        LeaveBehind(_disappearParticles, DisappearParticleSeconds)?.Play();
        LeaveBehind(_glowParticles, GlowParticleSeconds)?.Stop();
        if (Camera.Main is { } camera) EffectsController.CreateSmallWhiteRing(Transform.Position, -camera.Transform.Forward);
        Destroy(GameObject);
    }

    private static ParticleSystem? LeaveBehind(ParticleSystem? particles, float seconds)
    {
        if (particles == null) return null;
        particles.Transform.SetParent(null);
        Destroy(particles.GameObject, seconds);
        return particles;
    }
}
