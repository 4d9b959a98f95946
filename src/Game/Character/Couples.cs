namespace CornerOffice.Character;

public static class Couples
{
    /// <summary>
    /// Pushes at a point of the body's own space, and as hard the other way at the opposite point: it turns the body
    /// toward the impulse and does not move it.
    /// </summary>
    public static void AddCouple(this Rigidbody body, Vector3 impulse, Vector3 offset)
    {
        body.AddForceAtPosition(impulse, body.Transform.TransformPoint(offset), ForceMode.Impulse);
        body.AddForceAtPosition(-impulse, body.Transform.TransformPoint(-offset), ForceMode.Impulse);
    }
}
