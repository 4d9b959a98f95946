namespace CornerOffice.Abilities;

/// <summary>The special ability, which fills up while the heroes fight.</summary>
public sealed class SpecialAbilities : SingletonBehaviour<SpecialAbilities>
{
    public void UpdateAbilityBar(float increase) => throw new NotImplementedException();
}
