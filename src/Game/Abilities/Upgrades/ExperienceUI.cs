namespace CornerOffice.Abilities;

/// <summary>Counts the experience of a run, and promotes.</summary>
public abstract class ExperienceUI : SingletonBehaviour<ExperienceUI>
{
    public abstract bool AnyPromotionDoorsActive { get; }
    public abstract int PromotionDoorFloor { get; }

    /// <summary>Where a level's exit leads.</summary>
    public abstract SceneReference? NextScene { get; }

    public abstract void AddExperience(int points);
    public abstract void DoubleExperienceFor(int numberOfDeaths);
    public abstract void CloseActivePromotionDoors();
    public abstract void RegisterElevator(Elevator elevator);
}
