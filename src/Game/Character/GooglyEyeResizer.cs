namespace CornerOffice.Character;

/// <summary>The eyes of a head, which show how its owner feels.</summary>
public sealed class GooglyEyeResizer : Behaviour
{
    /// <summary>Where tears come from.</summary>
    public IReadOnlyList<Transform> Eyes => throw new NotImplementedException();

    public void Blink() => throw new NotImplementedException();
    public void BecomeHurt() => throw new NotImplementedException();
    public void BecomeHealthy() => throw new NotImplementedException();
    public void BecomeSleepy() => throw new NotImplementedException();
}
