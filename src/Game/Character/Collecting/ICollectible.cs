namespace CornerOffice.Character;

/// <summary>Something that a hero takes or uses when near. It needs a collider on the Collectible layer.</summary>
public interface ICollectible
{
    void Collect(CharacterMovement character);

    /// <summary>Returns whether the thing is taken as soon as it is in reach, without the Use key.</summary>
    bool ImmediatelyCollect();

    /// <summary>Whether the character can use the thing. If not, it stays where it is, for another player or for later.</summary>
    bool IsOfUseTo(CharacterMovement character) => true;

    /// <summary>Whether only the nearest of several heroes in reach takes the thing.</summary>
    bool GoesToNearest => false;

    /// <summary>
    /// Whether the Use key is meant for the thing while it is in reach, even if the thing can't be taken yet. The key then doesn't make
    /// the hero sit down on a chair.
    /// </summary>
    bool IsOffered => ReadyForCollection();

    /// <summary>Returns whether the Use key may take the thing now.</summary>
    bool ReadyForCollection();

    /// <summary>Called when a character comes into reach. It is not called for things that are taken without the Use key.</summary>
    void AddToListOfCollectingCharacters(CharacterMovement character);

    void RemoveFromListOfCollectingCharacters(CharacterMovement character);

    /// <summary>Returns the distance from which the thing can be taken.</summary>
    float CollectRange();

    /// <summary>Returns a point of the thing. To take the thing, a hero must see this point or the collider.</summary>
    Vector3 GetPosition();
}
