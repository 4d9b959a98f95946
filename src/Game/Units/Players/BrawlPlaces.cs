namespace CornerOffice.Units;

/// <summary>Shuffles its child spawners in each round of a brawl, since a hero who starts between the others falls first.</summary>
public sealed class BrawlPlaces : Behaviour
{
    protected override void OnCreate()
    {
        // Two players keep the first two places, which are at either end.
        if (PlayerManager.PlayerCount <= 2) return;
        foreach (var place in GetComponentsInChildren<PlayerVontelSpawner>().Shuffled()) place.Transform.SiblingIndex = 0;
    }
}
