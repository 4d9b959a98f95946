namespace CornerOffice.Character;

/// <summary>Tells whether a foot stands on something, and kicks small loose things away.</summary>
public sealed class CharacterFoot : Behaviour
{
    private const float LightMass = 0.2f;
    private const float KickTime = 0.2f;
    private const float KickStrength = 3;

    private Rigidbody _rigidbody = null!;
    private Vector3 _lastVelocity;
    private bool _isOnGround;
    private bool _wasOnGround;
    private float _lastOnGroundTime = float.NegativeInfinity;

    /// <summary>
    /// Whether the foot stands on something. Contacts are reported after <see cref="OnPhysicsStep"/>, so those of the last step count,
    /// too.
    /// </summary>
    public bool IsOnGround => _isOnGround || _wasOnGround;
    public bool RecentlyTouchedGround => Time.Now - _lastOnGroundTime < 0.1f;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        _lastVelocity = _rigidbody.Velocity;
        if (_isOnGround) _lastOnGroundTime = Time.Now;
        (_wasOnGround, _isOnGround) = (_isOnGround, false);
    }

    protected override void OnContactBegin(Contact contact)
    {
        OnContactStay(contact);
        var body = contact.OtherBody;
        if (contact.Other.GameObject.Layer is LayerNumbers.Ground or LayerNumbers.Default && body != null && body.Mass < LightMass)
            AddForceForTime.AddForce(body.GameObject, _lastVelocity * KickStrength, KickTime, useVelocityChange: true);
    }

    protected override void OnContactStay(Contact contact) =>
        _isOnGround |= contact.Other.GameObject.Layer is LayerNumbers.Ground or LayerNumbers.OneWayPlatform
            or LayerNumbers.Player or LayerNumbers.Enemy;
}
