namespace CornerOffice.Sound;

/// <summary>The sounds of a foot that steps on a floor, on dirt or on another character.</summary>
public sealed class FootstepSounds : Behaviour
{
    private const float SilentStart = 0.5f;
    private const float ShortestStep = 0.15f;

    public ImpactSoundBank? impactSounds;
    public ImpactSoundBank? dirtImpactSounds;
    public ImpactSoundBank? bodyImpactSounds;

    private Rigidbody _rigidbody = null!;
    private Vector3 _lastVelocity;
    private float _lastFootstepTime;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep() => _lastVelocity = _rigidbody.Velocity;

    protected override void OnContactBegin(Contact contact)
    {
        if (!Enabled || Time.SinceSceneLoad <= SilentStart || Time.Now - _lastFootstepTime <= ShortestStep) return;
        // The up axis of a leg points to its foot.
        var comesDownOnItsSole = !_rigidbody.IsKinematic && Transform.Up.Y < -0.02f && _lastVelocity.Y < -0.05f;
        if (!comesDownOnItsSole) return;

        var bank = BankFor(contact);
        var speed = contact.RelativeVelocity.Magnitude;
        if (bank == null || speed <= bank.VelocityRange.Min) return;
        _lastFootstepTime = Time.Now;
        bank.Play(Transform.Position, speed);
    }

    private ImpactSoundBank? BankFor(Contact contact) => contact.GameObject.Layer switch
    {
        LayerNumbers.Ground or LayerNumbers.OneWayPlatform => contact.GameObject.Tag == Tags.Dirt ? dirtImpactSounds : impactSounds,
        LayerNumbers.Player or LayerNumbers.Enemy when !IsOwnBody(contact) => bodyImpactSounds,
        _ => null,
    };

    /// <summary>Returns whether a contact is with the character's own body. All parts of a body are children of the same object.</summary>
    private bool IsOwnBody(Contact contact) => contact.GameObject.Transform.Parent == Transform.Parent;
}
