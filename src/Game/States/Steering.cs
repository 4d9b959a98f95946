namespace CornerOffice.States;

/// <summary>How states move a body: each physics step takes away a part of what is missing, or of what is too much.</summary>
internal static class Steering
{
    public static void Brake(this Rigidbody body, float rate) => body.Velocity *= Mathf.Clamp01(1 - rate * Time.Delta);
}
