namespace CornerOffice.Units;

/// <summary>The places below are taken in a new order in each round: a hero who begins between the others falls first.</summary>
public sealed class BrawlPlaces : Behaviour
{
    protected override void OnCreate()
    {
        // Two keep the first places, at either end.
        if (PlayerManager.PlayerCount <= 2) return;
        foreach (var place in GetComponentsInChildren<PlayerVontelSpawner>().Shuffled()) place.Transform.SiblingIndex = 0;
    }
}
