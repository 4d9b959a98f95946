namespace CornerOffice.Character;

/// <summary>
/// Methods that steer, brake and push a body. Each call of a method with a rate removes a fraction of the difference between the body's
/// speed and the wanted one.
/// </summary>
internal static class RigidbodyExtensions
{
    /// <summary>
    /// Brings the body's speed along one axis closer to the wanted speed. The rate says how fast the difference shrinks: with 10, most of
    /// it is gone after a fifth of a second.
    /// </summary>
    public static void EaseX(this Rigidbody body, float speed, float rate) =>
        body.Velocity = body.Velocity.WithX(Mathf.Lerp(body.Velocity.X, speed, rate * Time.Delta));

    /// <inheritdoc cref="EaseX"/>
    public static void EaseY(this Rigidbody body, float speed, float rate) =>
        body.Velocity = body.Velocity.WithY(Mathf.Lerp(body.Velocity.Y, speed, rate * Time.Delta));

    /// <inheritdoc cref="EaseX"/>
    public static void EaseZ(this Rigidbody body, float speed, float rate) =>
        body.Velocity = body.Velocity.WithZ(Mathf.Lerp(body.Velocity.Z, speed, rate * Time.Delta));

    public static void Ease(this Rigidbody body, Vector3 velocity, float rate) =>
        body.Velocity = Vector3.Lerp(body.Velocity, velocity, rate * Time.Delta);

    public static void Brake(this Rigidbody body, float rate) => body.Velocity *= Mathf.Clamp01(1 - rate * Time.Delta);
    public static void BrakeSpin(this Rigidbody body, float rate) => body.AngularVelocity *= Mathf.Clamp01(1 - rate * Time.Delta);

    /// <summary>Pushes a body at a point in its own space.</summary>
    public static void PushAt(this Rigidbody body, Vector3 localPoint, Vector3 push, ForceMode mode) =>
        body.AddForceAtPosition(push, body.Transform.TransformPoint(localPoint), mode);

    /// <summary>
    /// Pushes a body at a point in its own space, and equally hard in the other direction at the opposite point. This turns the body
    /// toward the impulse without moving it.
    /// </summary>
    public static void AddCouple(this Rigidbody body, Vector3 impulse, Vector3 offset)
    {
        body.PushAt(offset, impulse, ForceMode.Impulse);
        body.PushAt(-offset, -impulse, ForceMode.Impulse);
    }

    /// <summary>
    /// Returns the factor for the force of a blast on this body. It keeps light bodies as slow as a body of one kilogram, so that a blast
    /// doesn't push them through the ceiling in one step.
    /// </summary>
    public static float ShareOfBlast(this Rigidbody body) => MathF.Min(body.Mass, 1);
}
