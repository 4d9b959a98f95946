namespace CornerOffice.Character;

/// <summary>How a body is steered: each physics step takes away a part of what is missing, or of what is too much.</summary>
internal static class RigidbodyExtensions
{
    /// <summary>Brings the speed to the right or left nearer to a wanted one; rate is the part of the way in a second.</summary>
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

    /// <summary>Pushes at a point of the body's own space.</summary>
    public static void PushAt(this Rigidbody body, Vector3 localPoint, Vector3 push, ForceMode mode) =>
        body.AddForceAtPosition(push, body.Transform.TransformPoint(localPoint), mode);

    /// <summary>
    /// Pushes at a point of the body's own space, and as hard the other way at the opposite point: it turns the body
    /// toward the impulse and does not move it.
    /// </summary>
    public static void AddCouple(this Rigidbody body, Vector3 impulse, Vector3 offset)
    {
        body.PushAt(offset, impulse, ForceMode.Impulse);
        body.PushAt(-offset, -impulse, ForceMode.Impulse);
    }

    /// <summary>What is light flies off no faster than a kilogram, or a blast would have it through the ceiling in one step.</summary>
    public static float ShareOfBlast(this Rigidbody body) => MathF.Min(body.Mass, 1);
}
