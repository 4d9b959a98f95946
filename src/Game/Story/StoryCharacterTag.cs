namespace CornerOffice.Story;

/// <summary>Marks a character, or a prop that talks or moves, so that the actions of the story can find it.</summary>
public sealed class StoryCharacterTag : Behaviour
{
    public EStoryCharacterTag assignedTag;

    public TalkingHead? AssociatedTalkingHead => Find(ref field);
    public Animator? AssociatedAnimator => Find(ref field);
    public CharacterMovement? AssociatedCharacter => Find(ref field);

    private T? Find<T>(ref T? known) where T : Component => known = known.OrNull() ?? GetComponentInChildren<T>(true);
}
