namespace CornerOffice.Character;

/// <summary>Something that a hero takes or uses when near. It needs a collider on the Collectible layer.</summary>
public interface ICollectible
{
    void Collect(CharacterMovement character);

    /// <summary>Whether it is taken on contact, without the Use key.</summary>
    bool ImmediatelyCollect();

    /// <summary>Whether the character can use the thing. If not, it stays where it is, for another player or for later.</summary>
    bool IsOfUseTo(CharacterMovement character) => true;

    /// <summary>Whether only the nearest of several heroes in reach takes it.</summary>
    bool GoesToNearest => false;

    /// <summary>Whether the Use key takes this instead of a seat beside it.</summary>
    bool IsOffered => ReadyForCollection();

    /// <summary>Returns whether the Use key may take it now.</summary>
    bool ReadyForCollection();

    /// <summary>Called when a character comes into reach. It is not called for things that are taken on contact.</summary>
    void AddToListOfCollectingCharacters(CharacterMovement character);

    void RemoveFromListOfCollectingCharacters(CharacterMovement character);

    /// <summary>Returns the distance from which it can be taken.</summary>
    float CollectRange();

    /// <summary>Returns the point that a hero must be able to see.</summary>
    Vector3 GetPosition();
}
