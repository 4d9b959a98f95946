namespace CornerOffice.Tower;

/// <summary>A pane that breaks into shards when it is hit, or when it is pushed so hard that its joint breaks.</summary>
public sealed class GlassShatter : Behaviour, IDamageableProp
{
    private const float GraceAfterLoadSeconds = 0.6f;

    /// <summary>The greatest hit speed that counts. Faster shards would fly through the ceiling to the next floor.</summary>
    private const float FastestBlow = 8;

    /// <summary>The parent of the shards. Each shard has its own body.</summary>
    public GameObject piecesObject = null!;

    /// <summary>The joint that holds the pane in its frame. Its break force is the force that the pane can take.</summary>
    public ConfigurableJoint hinge = null!;

    /// <summary>How far around a hit the shards are pushed away, as a factor.</summary>
    [Authored] private float _shardsAffectDistM = 1;

    /// <summary>How fast the shards spin, as a factor.</summary>
    [Authored] private float _shardsSpinM = 1;

    /// <summary>How strongly the pane's own movement pushes the shards, as a factor.</summary>
    [Authored] private float _randomForceM = 1;

    /// <summary>Seconds at the start in which the joint can't break, so that the pane can settle.</summary>
    [Authored] private float _jointDelay = 0.3f;

    /// <summary>Whether the whole object is destroyed when the pane breaks. If not, only its renderer is.</summary>
    [Authored] private bool _destroyObjectWhenBreaking = true;

    [Authored] private EffectSoundBank? _shatterSound;

    private Rigidbody _rigidbody = null!;
    private Transform? _shardsParent;
    private Vector3? _collisionPoint;
    private Vector3 _collisionVelocity;
    private float _jointStrength;
    private bool _isTorn;
    private bool _hasShattered;

    protected override void OnCreate()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        _shardsParent = (hinge.ConnectedBody == null ? Transform : hinge.ConnectedBody.Transform).Parent;
        _jointStrength = hinge.BreakForce;
        if (_jointDelay > 0) hinge.BreakForce = float.PositiveInfinity;
        foreach (var shard in piecesObject.Transform.Children) shard.GameObject.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (_isTorn) Shatter();
        if (_jointDelay <= 0) return;
        _rigidbody.Velocity = Vector3.Zero;
        _jointDelay -= Time.CappedDelta;
        if (_jointDelay <= 0) hinge.BreakForce = _jointStrength;
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.OtherBody is not { } other || Time.SinceSceneLoad <= GraceAfterLoadSeconds || _jointDelay > 0) return;
        (_collisionPoint, _collisionVelocity) = (contact.Points[0].Point, contact.RelativeVelocity);
        if (other.GameObject.Layer == LayerNumbers.Ground) _rigidbody.Velocity += contact.RelativeVelocity * 0.3f;
    }

    /// <summary>
    /// Breaks the pane in the next frame. The contact that broke the joint is reported only after this call, and its speed is needed for
    /// the shards.
    /// </summary>
    protected override void OnJointBreak(ConfigurableJoint joint) => _isTorn = true;

    public void TakeDamage(Damage damage)
    {
        (_collisionPoint, _collisionVelocity) = (damage.damagePoint, damage.damageVelocity);
        if (damage.damageType == DamageType.Bullet) (_randomForceM, _shardsAffectDistM, _shardsSpinM) = (0.2f, 0.45f, 0.17f);
        else _rigidbody.Velocity = (damage.damageVelocity * 0.1f).WithY(0);
        Shatter();
    }

    private void Shatter()
    {
        if (_hasShattered) return;
        _hasShattered = true;
        _collisionVelocity = Vector3.ClampMagnitude(_collisionVelocity, FastestBlow);
        _shatterSound.Play(Transform.Position);
        foreach (var shard in piecesObject.Transform.Children.ToList()) Release(shard);
        RequireComponent<BoxCollider>().Enabled = false;
        Destroy(_destroyObjectWhenBreaking ? GameObject : GetComponent<Renderer>());
    }

    private void Release(Transform shard)
    {
        shard.SetParent(_shardsParent);
        shard.GameObject.SetActive(true);
        var body = shard.RequireComponent<Rigidbody>();
        body.IsKinematic = false;
        body.UseGravity = true;

        var hitSpeed = _collisionVelocity.Magnitude > 0 ? _collisionVelocity.Magnitude : 1;
        body.AddForce(Vector3.ClampMagnitude(_rigidbody.Velocity, 1) * (_randomForceM * Random.Range(16, 21)), ForceMode.Force);
        body.AngularVelocity = Random.OnUnitSphere * (_shardsSpinM * 8 * hitSpeed);
        if (_collisionPoint is not { } point) return;

        var offset = shard.Position - point;
        var share = Mathf.Clamp01(_shardsAffectDistM * (hitSpeed / 10 + 0.5f) - offset.Magnitude);
        body.AddForce((offset.Normalized * hitSpeed + _collisionVelocity) * share, ForceMode.VelocityChange);
    }
}
