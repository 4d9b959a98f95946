namespace CornerOffice.Tower;

/// <summary>A door or spot that acts in every frame in which a hero is in its reach, without the Use key.</summary>
public abstract class WalkInCollectible : Behaviour, ICollectible
{
    public abstract void Collect(CharacterMovement character);
    public abstract float CollectRange();
    public bool ImmediatelyCollect() => true;
    public bool ReadyForCollection() => true;
    public Vector3 GetPosition() => Transform.Position;

    // What is taken on contact is never told who is in reach.
    public void AddToListOfCollectingCharacters(CharacterMovement character) => throw new NotSupportedException();
    public void RemoveFromListOfCollectingCharacters(CharacterMovement character) => throw new NotSupportedException();
}
