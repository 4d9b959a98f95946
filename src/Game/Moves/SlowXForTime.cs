namespace CornerOffice.Moves;

/// <summary>Brakes a body sideways for a while and removes itself.</summary>
public sealed class SlowXForTime : Behaviour
{
    public static void Slow(GameObject gameObject, float time, float m) => throw new NotImplementedException();
}
