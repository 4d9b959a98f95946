namespace CornerOffice.Story;

/// <summary>Starts a story when a hero first reaches the floor. It belongs on the root object of the floor.</summary>
public sealed class StoryMomentFloorTrigger : Behaviour
{
    /// <summary>The sequence to play. Its conditions are ignored, and it plays even if it was watched before.</summary>
    [Authored] private StoryMomentSequence? _storySequence;

    /// <summary>The conditions to report if no sequence is set. The story then chooses a sequence that fits.</summary>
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
