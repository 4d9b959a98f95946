namespace CornerOffice.Abilities;

/// <summary>An ability without actions. It changes its hero once, when the hero gets it.</summary>
public sealed class ActivePassiveIncreaseStats : ActivePassiveData
{
    public int increaseMaxHealth;

    /// <summary>
    /// Whether explosions that the hero causes make people nearby vomit. Despite its name, this field doesn't affect farts.
    /// </summary>
    public bool stinkyFarts;

    // These fields do nothing here. They only work in a PassiveData, which has fields of the same names.
    public int increasePain = 1;
    public int hospitalMealsLevel;
    public bool gainHealthWithXP;
    public bool decreaseCoolDownTimeWithXP;
    public bool decreaseCoolDownWithDamage;
    public bool moreXPFromNearbyDeath;
    public float moreXpFromNearbyDeathRange = 1.5f;
    public CharacterMovementState? replaceHeroRunState;

    public override void InitialSetup(Unit unit)
    {
        unit.Health.OwnExtraHealth += increaseMaxHealth;
        PassiveManager.Current.CalculateHeroMaxHealth(showDamageNumbers: true);
    }

    public override void ExitPassiveAction()
    {
        if (Owner is { } hero) hero.Health.OwnExtraHealth -= increaseMaxHealth;
    }
}
