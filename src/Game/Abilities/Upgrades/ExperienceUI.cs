namespace CornerOffice.Abilities;

/// <summary>Counts the experience of a run, and promotes.</summary>
public abstract class ExperienceUI : SingletonBehaviour<ExperienceUI>
{
    public abstract void AddExperience(int points);
}
