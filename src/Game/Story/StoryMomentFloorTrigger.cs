namespace CornerOffice.Story;

/// <summary>On the root of a floor: starts a story when a hero first reaches it.</summary>
public sealed class StoryMomentFloorTrigger : Behaviour
{
    /// <summary>Played whatever its conditions are, also when it has been watched.</summary>
    [Authored] private StoryMomentSequence? _storySequence;

    /// <summary>Without a sequence these are reported, and the story picks one.</summary>
    [Authored] private List<StoryMomentConditionType> _storyConditionsToTrigger = [];

    private FloorHolder _holder = null!;

    protected override void OnBegin()
    {
        _holder = RequireComponent<FloorHolder>();
        CharacterMovement.OnHeroFloorChanged += CheckIfOnThisFloor;
    }

    protected override void OnDisable() => CharacterMovement.OnHeroFloorChanged -= CheckIfOnThisFloor;

    public void CheckIfOnThisFloor(int floor)
    {
        if (floor != _holder.FloorNumber) return;
        Log.Info($"Reached floor!!  {floor}");
        CharacterMovement.OnHeroFloorChanged -= CheckIfOnThisFloor;
        if (!StoryMomentController.HasInstance) return;
        if (_storySequence != null) StoryMomentController.Instance.PlayStorySequence(_storySequence, savePreviousSequence: true);
        else StoryMomentController.Instance.TryPlayStorySequence(_storyConditionsToTrigger, savePreviousSequence: true);
    }
}
