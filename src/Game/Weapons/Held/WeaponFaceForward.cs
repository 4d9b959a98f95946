namespace CornerOffice.Weapons;

/// <summary>Turns a weapon that has a body of its own in the direction that its wielder's <c>Torso</c> faces.</summary>
public sealed class WeaponFaceForward : Behaviour
{
    [Authored] private float _forwardForce = 40;

    /// <summary>A vector that is added to the wielder's forward direction.</summary>
    [Authored] private Vector3 _modifierForce;

    /// <summary>An additional turn in degrees.</summary>
    [Authored] private float _yRotateAmount;

    private Weapon _weapon = null!;
    private Rigidbody _rigidbody = null!;

    protected override void OnCreate()
    {
        _weapon = RequireComponent<Weapon>();
        _rigidbody = RequireComponent<Rigidbody>();
    }

    protected override void OnPhysicsStep()
    {
        if (_weapon.Character is not { IsStunned: false, Health.IsAlive: true } wielder) return;
        var direction = Quaternion.Euler(0, _yRotateAmount, 0) * (wielder.Torso.Transform.Forward + _modifierForce);
        _rigidbody.AddCouple(direction * (_forwardForce * Time.Delta), Vector3.Forward);
    }
}
