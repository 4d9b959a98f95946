namespace CornerOffice.Tower;

/// <summary>A door or a spot that is used without the Use key, in every frame in which a hero is within reach.</summary>
public abstract class WalkInCollectible : Behaviour, ICollectible
{
    public abstract void Collect(CharacterMovement character);
    public abstract float CollectRange();
    public bool ImmediatelyCollect() => true;
    public bool ReadyForCollection() => true;
    public Vector3 GetPosition() => Transform.Position;

    // The collector calls these only for things that need the Use key.
    public void AddToListOfCollectingCharacters(CharacterMovement character) => throw new NotSupportedException();
    public void RemoveFromListOfCollectingCharacters(CharacterMovement character) => throw new NotSupportedException();
}
