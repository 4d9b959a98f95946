namespace CornerOffice.Presentation;

/// <summary>Turns its object at random, and tilts it a little.</summary>
public sealed class RandomRotation : Behaviour
{
    protected override void OnCreate() => Transform.LocalEulerAngles = new(0, Random.Range(0f, 300f), Random.Range(-30f, 30f));
}
