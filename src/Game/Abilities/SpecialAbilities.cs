namespace CornerOffice.Abilities;

/// <summary>The special ability, which fills up while the heroes fight.</summary>
public abstract class SpecialAbilities : SingletonBehaviour<SpecialAbilities>
{
    public abstract void UpdateAbilityBar(float increase);
    public abstract void CocaineTimeSlow(float duration);
    public abstract void SetVisible(bool visible);
}
