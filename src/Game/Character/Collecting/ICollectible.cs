namespace CornerOffice.Character;

/// <summary>Something that a hero takes or uses by coming near. It needs a collider on the Collectible layer.</summary>
public interface ICollectible
{
    void Collect(CharacterMovement character);

    /// <summary>Whether it is taken on contact, without the Use key.</summary>
    bool ImmediatelyCollect();

    /// <summary>What would be wasted on somebody stays where it is, for a partner or for later.</summary>
    bool IsOfUseTo(CharacterMovement character) => true;

    /// <summary>Whether of several heroes in reach only the nearest takes it.</summary>
    bool GoesToNearest => false;

    /// <summary>Whether the Use key is meant for it, and not for a seat beside it.</summary>
    bool IsOffered => ReadyForCollection();

    /// <summary>Whether it may be taken now with the Use key.</summary>
    bool ReadyForCollection();

    /// <summary>A character has come into reach. Things that are taken on contact are not told.</summary>
    void AddToListOfCollectingCharacters(CharacterMovement character);

    void RemoveFromListOfCollectingCharacters(CharacterMovement character);

    /// <summary>From how far it can be taken.</summary>
    float CollectRange();

    /// <summary>The point that a hero must be able to see.</summary>
    Vector3 GetPosition();
}
