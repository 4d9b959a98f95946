namespace CornerOffice.Weapons;

/// <summary>
/// A meteor that falls from high above, at an angle, on the place that is marked on the floor. It disappears when it touches something.
/// </summary>
public sealed class ProjectlieMeteor : SummonedAttack
{
    private const float FallSeconds = 2.2f;

    private static readonly Vector3 _fallVelocity = new(-6, -35, -6);

    /// <summary>Has no effect: the explosion is requested, but never created.</summary>
    [Authored, Template] private Explosion? _explosionPrefab;

    protected override void OnCreate() => Transform.Position = new(0, 20, 0);

    protected override void OnContactBegin(Contact contact)
    {
        RequestExplosion(_explosionPrefab, TargetPosition);
        _explosionPrefab = null;
        Destroy(GameObject);
    }

    public override void AssignPosition()
    {
        base.AssignPosition();
        Transform.Position = TargetPosition - _fallVelocity * FallSeconds;
        RequireComponent<Rigidbody>().Velocity = _fallVelocity;
    }
}
