namespace CornerOffice.Abilities;

/// <summary>Methods for units, which several abilities use.</summary>
internal static class AbilityExtensions
{
    /// <summary>Returns the direction from one unit to another along the floor, with a length of 1.</summary>
    public static Vector3 FlatDirectionTo(this Unit from, Unit to) => (to.Position - from.Position).WithY(0).Normalized;

    /// <summary>Returns whether the character is in the air, or still tumbles on the ground. False if it has been destroyed.</summary>
    public static bool IsAirborne(this Health health) =>
        health != null && health.Unit.HasBody && (!health.Unit.Movement.IsNearGround(0.9f) || health.Unit.Movement.IsFalling());

    /// <summary>Pushes a body for some seconds. The force acts above the body's centre, or below it if the body is upside down.</summary>
    public static void Haul(this Rigidbody body, Vector3 push, float seconds) =>
        AddForceForTime.AddForce(body.GameObject, push, Vector3.Up, seconds, useVelocityChange: true);

    /// <summary>
    /// Pushes a character that is already in the air: <paramref name="force"/> along the direction, and <paramref name="upwardForce"/>
    /// upwards.
    /// </summary>
    public static void Fling(this CharacterMovement body, Vector3 direction, float force, float upwardForce)
    {
        var velocity = (direction * force).WithY(upwardForce);
        body.HeadBecomeFragile(isFragile: true);
        body.CharacterColors.Flash();
        body.Torso.AddForce(velocity, ForceMode.VelocityChange);
        EffectsController.CreateWindParticles(count: 4, body.Position, radius: 0.5f, velocity, explosionForce: 1);
    }
}
