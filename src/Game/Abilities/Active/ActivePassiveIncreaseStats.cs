namespace CornerOffice.Abilities;

/// <summary>An ability that never acts: it changes its hero once.</summary>
public sealed class ActivePassiveIncreaseStats : ActivePassiveData
{
    public int increaseMaxHealth;

    /// <summary>The hero's explosions make people sick.</summary>
    public bool stinkyFarts;

    // These act only on a PassiveData, which has fields of the same names.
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
