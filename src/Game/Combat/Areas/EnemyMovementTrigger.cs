namespace CornerOffice.Combat;

/// <summary>
/// An area that affects the characters inside it, such as a cloud, a fire on the floor, or a line that they trip over. Unless set
/// otherwise, it affects each character only once.
/// </summary>
public sealed partial class EnemyMovementTrigger : Behaviour
{
    private const float ForgetSeconds = 0.6f;
    private const float CheckSeconds = 0.3f;

    /// <summary>
    /// How far below the area the ground is searched for. This is enough even if the area is created by a character who is jumping, or by
    /// one who has grown.
    /// </summary>
    private const float LongestDropToGround = 12;

    [PerRun] private static readonly List<EnemyMovementTrigger> _existingTriggers = [];

    public float range = 0.6f;
    public Vector3 offset;

    /// <summary>Whether only characters whose head is in the area are affected.</summary>
    public bool requireHead = true;

    public bool requireRunning;

    /// <summary>Whether a character that runs through the area is affected again and again.</summary>
    public bool alwaysIfRunning;

    public bool triggerWithPlayerToo;
    public bool friendlyFireMakesPlayersAffected;

    /// <summary>Whether the area can affect the same characters again, once it has affected nobody for a moment.</summary>
    public bool canClearAlreadyHit;

    /// <summary>The unit to which the area belongs. It is never affected itself.</summary>
    [NotAuthored] public Unit? owner;

    /// <summary>Seconds until the area disappears.</summary>
    [Authored] private float _life = 2;

    /// <summary>The area works only while at least this many seconds of its life are left.</summary>
    [Authored] private float _effectTimeM = 1;

    /// <summary>Whether the area is moved to z 0 in levels that are seen from the side, because all fights take place there.</summary>
    [Authored] private bool _zeroZ = true;

    [Authored] private bool _growFromTiny;
    [Authored] private float _growLerpSpeed = 5;
    [Authored] private bool _stickToGround;

    /// <summary>Whether the foam of a fire extinguisher can put the area out.</summary>
    [Authored] private bool _isFire;

    private readonly List<CharacterMovement> _alreadyHitCharacters = [];
    private ShrinkAfterTime? _shrink;
    private Rigidbody? _rigidBody;
    private Vector3 _originalSize;
    private float _startingLife;
    private float _clearCounter;
    private float _checkCounter;

    public bool IsFire => _isFire;

    /// <summary>The unit that is to blame for what the area does: the owner, unless another unit was set.</summary>
    private Unit? Culprit { get => field.OrNull() ?? owner.OrNull(); set; }

    private Vector3 Center => (_zeroZ && !LevelManager.MovingOnXZ ? Transform.Position.WithZ(0) : Transform.Position) + offset;

    protected override void OnCreate()
    {
        _existingTriggers.Add(this);
        _shrink = GetComponent<ShrinkAfterTime>();
        _rigidBody = GetComponent<Rigidbody>();
        _startingLife = _life;
        _originalSize = Transform.LocalScale;
        if (_growFromTiny) Transform.LocalScale = _originalSize / 10;
        if (_stickToGround) DropToGround();
        if (friendlyFireMakesPlayersAffected && LevelManager.FriendlyFire) triggerWithPlayerToo = true;
    }

    // An area with fire damage makes gas clouds near it explode, if a player has the passive for that.
    protected override void OnBegin() => CheckFarts();

    protected override void OnFrame()
    {
        var hasHit = _life >= _effectTimeM && AffectArea();
        if (canClearAlreadyHit) ForgetHits(hasHit);

        _checkCounter += Time.Delta;
        if (_checkCounter > CheckSeconds)
        {
            _checkCounter -= CheckSeconds;
            if (_isFire) FindFireExtinguisherFoamInRange(range);
            CheckFarts();
        }
        if (_growFromTiny && _shrink is not { Enabled: true })
            Transform.LocalScale = Vector3.Lerp(Transform.LocalScale, _originalSize, Mathf.Clamp01(Time.Delta * _growLerpSpeed));

        _life -= Time.Delta;
        if (_life <= 0) End();
    }

    protected override void OnDestroy() => _existingTriggers.Remove(this);

    public static void ClearAllTriggersInScene()
    {
        for (var i = _existingTriggers.Count - 1; i >= 0; i--) Destroy(_existingTriggers[i].GameObject);
        _existingTriggers.Clear();
    }

    public void Setup(Unit? owner, Unit? culprit = null) => (this.owner, Culprit) = (owner, culprit);
    public void SetLife(float life) => _life = life;

    private void DropToGround()
    {
        if (Physics.Raycast(Transform.Position, Vector3.Down, out var hit, LongestDropToGround, LayerMasks.Footing))
            Transform.Position = LevelManager.MovingOnXZ ? hit.Point : hit.Point.WithZ(0);
    }

    private void ForgetHits(bool hasHit)
    {
        if (_alreadyHitCharacters.Count == 0) return;
        _clearCounter = hasHit ? 0 : _clearCounter + Time.Delta;
        if (_clearCounter <= ForgetSeconds) return;
        _alreadyHitCharacters.Clear();
        _clearCounter = 0;
    }

    /// <summary>Destroys the area if the foam of a fire extinguisher is within range.</summary>
    private void FindFireExtinguisherFoamInRange(float foamRange)
    {
        foreach (var collider in Surroundings.InSphere(Center, foamRange, LayerMasks.PlayerProjectile))
            if (collider.GetComponentInParent<DisableFire>() != null) Destroy(GameObject);
    }

    private void End()
    {
        if (_shrink != null) _shrink.Enabled = true;
        else Destroy(GameObject);
    }
}
