namespace CornerOffice.Abilities;

/// <summary>Counts the experience of a run, and promotes.</summary>
public sealed class ExperienceUI : SingletonBehaviour<ExperienceUI>
{
    public void AddExperience(int points) => throw new NotImplementedException();
}
