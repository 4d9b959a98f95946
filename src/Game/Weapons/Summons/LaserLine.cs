namespace CornerOffice.Weapons;

/// <summary>A laser from its owner's head. It flickers on, moves to the nearest enemy in front, burns it, and flickers out.</summary>
public sealed class LaserLine : Behaviour
{
    private const float LingerOnKillSeconds = 0.3f;
    private const float GlowOutlivesSeconds = 2;
    private const float WidestStraightDegrees = 5;

    /// <summary>The textures of the line: some for the start, one for burning, and some for the end.</summary>
    public Texture[] laserTextures = [];

    /// <summary>The effect at the point that the laser hits.</summary>
    public ParticleSystem? laserSpawnEffect;

    public DamageData? damage;

    /// <summary>The damage of harmless hits. <see cref="_damageChance"/> decides how many hits do <see cref="damage"/> instead.</summary>
    public DamageData? damageHarmless;

    /// <summary>The fraction of hits that do <see cref="damage"/>. The others do <see cref="damageHarmless"/>.</summary>
    [Authored] private float _damageChance = 0.4f;

    /// <summary>Seconds between two hits.</summary>
    [Authored] private float _damageRate = 0.2f;

    /// <summary>The index of the texture for burning.</summary>
    [Authored] private int _damageFromFrame = 9;

    /// <summary>Seconds for each texture.</summary>
    [Authored] private float _frameRate = 0.033f;

    /// <summary>The speed that a hit gives to its victim.</summary>
    [Authored] private float _force = 3;

    /// <summary>How fast the laser moves to its target.</summary>
    [Authored] private float _lerpM = 30;

    [Authored] private EffectSoundBank? _fireEffect;
    [Authored] private EffectSoundBank? _fireLoop;

    private LineRenderer _lineRenderer = null!;
    private Unit _owner = null!;
    private Transform _headTransform = null!;
    private LaserLine? _masterLine;
    private EffectSoundInstance? _soundInstance;
    private Vector3 _localOriginOffset;
    private Vector3 _holdLookAtPoint;
    private float _targettingCone;
    private float _targettingOffset;
    private float _minRange;
    private float _secondsLeft;
    private float _holdDirectionTime;
    private float _accumulatedDamageChance;
    private float _lastDealtDamageTime = float.NegativeInfinity;
    private float _frameCounter = 0.01f;
    private int _frame;

    public Vector3 CurrentDirection { get; private set; }

    private float Reach => _minRange + _owner.Movement.ExtraCollectRange;

    protected override void OnCreate()
    {
        _lineRenderer = RequireComponent<LineRenderer>();
        _lineRenderer.PositionCount = 2;
        if (laserSpawnEffect == null) return;
        laserSpawnEffect.Transform.SetParent(null);
        laserSpawnEffect.Transform.Rotation = Quaternion.Identity;
    }

    protected override void OnFrame()
    {
        if (_owner == null)
        {
            Destroy(GameObject);
            return;
        }
        var origin = _owner.Movement.Head.Transform.TransformPoint(_localOriginOffset);
        var aim = Quaternion.Euler(0, _targettingOffset, 0) * _owner.Movement.XZFacingDirection;
        if (_frame < _damageFromFrame) StartUp(origin, aim);
        else if (_secondsLeft > 0) Burn(origin, aim);
        else PlayOut(origin);
    }

    protected override void OnDestroy()
    {
        if (_soundInstance != null) _soundInstance.StopAndDestroy();
        if (laserSpawnEffect == null) return;
        laserSpawnEffect.Stop();
        Destroy(laserSpawnEffect.GameObject, GlowOutlivesSeconds);
    }

    /// <summary>
    /// Sets up the laser. <paramref name="targettingOffset"/> is the angle between straight ahead and the laser's aim.
    /// <paramref name="targettingCone"/> is the greatest angle between the aim and an enemy that it finds. Both are in degrees. The
    /// laser's range is <paramref name="minRange"/> plus the owner's <c>ExtraCollectRange</c>.
    /// </summary>
    public void Setup(Unit owner, Transform headTransform, Vector3 originOffset, float targettingCone, float targettingOffset,
        float duration, float minRange)
    {
        (_owner, _headTransform, _localOriginOffset) = (owner, headTransform, originOffset);
        (_targettingCone, _targettingOffset) = (targettingCone, targettingOffset);
        (_secondsLeft, _minRange) = (duration, minRange);
        CurrentDirection = (owner.Movement.XZFacingDirection + 2 * Vector3.Down).Normalized;
        ShowFrame();
        _lineRenderer.Material.TextureOffset = new(Random.Value * 100, 0);
        _accumulatedDamageChance = Random.Value;
        _fireEffect.Play(headTransform.Position);
        if (MathF.Abs(targettingOffset) > WidestStraightDegrees) _lerpM *= Random.Range(0.3f, 1);
    }

    /// <summary>Makes the laser point in the same direction as another one.</summary>
    public void SetMasterLine(LaserLine masterLine) => _masterLine = masterLine;

    public void ShootBeam(bool dealDamage, Vector3 origin, Vector3 direction)
    {
        CurrentDirection = _masterLine != null
            ? _masterLine.CurrentDirection
            : Vector3.Slerp(CurrentDirection, direction.Normalized, Time.Delta * _lerpM);
        var hasHit = Physics.SphereCast(origin, 0.02f, CurrentDirection, out var hit, Reach, LayerMasks.Ground | LayerMasks.Enemy);
        var end = hasHit ? hit.SeenPoint : origin + CurrentDirection * Reach;
        _lineRenderer.SetPosition(0, origin);
        _lineRenderer.SetPosition(1, end);
        if (laserSpawnEffect != null) MoveGlow(laserSpawnEffect, end, hasHit, dealDamage);

        if (!hasHit || !dealDamage || Time.Now - _lastDealtDamageTime <= _damageRate) return;
        if (hit.Collider.GetComponentInParent<Health>() is { Unit.Faction: not FactionType.Hero } health)
            TryDealDamage(hit, CurrentDirection, health);
    }

    public void TryDealDamage(RaycastHit hit, Vector3 direction, Health h)
    {
        _accumulatedDamageChance += _damageChance;
        var isReal = _accumulatedDamageChance >= 1;
        if (isReal) _accumulatedDamageChance--;
        if ((isReal ? damage : damageHarmless) is { } data)
            h.TakeDamage(data.GetDamageObject(_owner.Hero, hit.Point, direction.Normalized * _force, h));
        _owner.Movement.HasDealtDamageTo(h);
        _lastDealtDamageTime = Time.Now;
    }

    private void StartUp(Vector3 origin, Vector3 aim)
    {
        AdvanceFrame();
        ShootBeam(dealDamage: false, origin, aim);
        if (_frame == _damageFromFrame) _soundInstance = _fireLoop.Play(_headTransform)?.SetLooping(true);
    }

    private void Burn(Vector3 origin, Vector3 aim)
    {
        _secondsLeft -= Time.Delta;
        if (UnitManager.Instance.FindNearestLivingInSight(_owner, aim, _targettingCone, Reach) is { } target)
        {
            ShootBeam(dealDamage: true, origin, target.HeadPosition - origin);
            if (!target.Health.IsAlive) (_holdDirectionTime, _holdLookAtPoint) = (LingerOnKillSeconds, target.HeadPosition);
            return;
        }
        ShootBeam(dealDamage: true, origin, _holdDirectionTime > 0 ? _holdLookAtPoint - origin : aim);
        _holdDirectionTime -= Time.Delta;
    }

    private void PlayOut(Vector3 origin)
    {
        if (_frame >= laserTextures.Length)
        {
            Destroy(GameObject);
            return;
        }
        if (_soundInstance != null)
        {
            _soundInstance.VolumeMultiplier *= 1 - 2 * Time.Delta;
            _soundInstance.PitchMultiplier += 12 * Time.Delta;
        }
        AdvanceFrame();
        ShootBeam(dealDamage: false, origin, _owner.Movement.XZFacingDirection);
    }

    private void AdvanceFrame()
    {
        _frameCounter += Time.Delta;
        if (_frameCounter < _frameRate) return;
        _frameCounter -= _frameRate;
        _frame++;
        ShowFrame();
    }

    private void ShowFrame()
    {
        if (_frame < laserTextures.Length) _lineRenderer.Material.texture = laserTextures[_frame];
    }

    private static void MoveGlow(ParticleSystem glow, Vector3 point, bool hasHit, bool isBurning)
    {
        glow.Transform.Position = point;
        if (!hasHit) glow.Stop();
        else if (isBurning && !glow.IsPlaying) glow.Play();
    }
}
