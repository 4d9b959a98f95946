namespace CornerOffice.Abilities;

/// <summary>What several abilities ask of a unit, or do to one.</summary>
internal static class AbilityExtensions
{
    /// <summary>Along the floor, and of length 1.</summary>
    public static Vector3 FlatDirectionTo(this Unit from, Unit to) => (to.Position - from.Position).WithY(0).Normalized;

    /// <summary>False for one that is gone.</summary>
    public static bool IsAirborne(this Health health) =>
        health != null && health.Unit.HasBody && (!health.Unit.Movement.IsNearGround(0.9f) || health.Unit.Movement.IsFalling());

    /// <summary>Drags a body on for some seconds, from a point above it.</summary>
    public static void Haul(this Rigidbody body, Vector3 push, float seconds) =>
        AddForceForTime.AddForce(body.GameObject, push, Vector3.Up, seconds, useVelocityChange: true);

    /// <summary>Pushes on somebody who is in the air already.</summary>
    public static void Fling(this CharacterMovement body, Vector3 direction, float force, float upwardForce)
    {
        var velocity = (direction * force).WithY(upwardForce);
        body.HeadBecomeFragile(isFragile: true);
        body.CharacterColors.Flash();
        body.Torso.AddForce(velocity, ForceMode.VelocityChange);
        EffectsController.CreateWindParticles(count: 4, body.Position, radius: 0.5f, velocity, explosionForce: 1);
    }
}
