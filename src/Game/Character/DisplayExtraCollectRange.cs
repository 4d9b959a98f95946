namespace CornerOffice.Character;

/// <summary>The ring around a hero seen from above: how far away it picks things up.</summary>
public sealed class DisplayExtraCollectRange : Behaviour
{
    public void Reset() => throw new NotImplementedException();
    public void Disable() => throw new NotImplementedException();
}
